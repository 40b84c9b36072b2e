#pragma once

#include "core/values/VectorExtensions.h"
#include "journey/Estate.h"
#include "model/services/IAoeBuilding.h"
#include "platform/math/Rect.h"

namespace tarvello {

class ICityMap;

/// Where things go on the map of one building's sector: streets on a grid, buildings along them, producers within the
/// reach of a power plant, and services where they reach the most.
class TownPlan {
public:
    struct Street {
        BusinessSectorsTypes Sector;
        Vec2i From;
        Vec2i To;
    };

    /// For a building that stands, or for a prototype.
    TownPlan(const Estate& estate, MapObjectPtr building);

    BusinessSectorsTypes Sector() const { return _sector; }

    /// Nothing when the sector has no room for it.
    std::optional<Vec2i> FindSite() const;

    /// Of a service that stands. It is the present one unless another is better.
    AoeLayout BestLayout() const;

    /// The next stretch that can be drawn on from a road.
    std::optional<Street> NextStreet() const;

private:
    bool IsStreet(Vec2i cell) const;
    bool IsRoad(Vec2i cell) const;
    bool IsOwned(Vec2i cell) const;
    bool IsSite(Vec2i cell) const;
    bool IsReached(Vec2i cell) const;

    /// What the service, put there and turned so, would reach that no other of its kind does.
    int Gain(Vec2i cell, AoeLayout layout) const;

    const Estate& _estate;
    MapObjectPtr _building;
    BusinessSectorsTypes _sector;
    ICityMap& _map;
    Vec2i _size;
    std::vector<Rect> _reaches;  // Of the others of its kind; for a producer, of the power plants.
};

}  // namespace tarvello
