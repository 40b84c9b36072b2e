/*
 * Declares the placement rules for one building at a time. SetContextData copies the sector, id,
 * type and size, and the other methods read that copy, so it must be called again when the
 * building changes or another is picked up.
 */
#pragma once

#include <optional>

#include "model/construction/IMapObjectPlacementService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ICityMap;
class ICitySectorService;
class IGameManager;

class MapObjectPlacementService final : public IMapObjectPlacementService, public Injectable {
public:
    void SetContextData(const IMapObject& building) override;
    Vec2i FindConstructPosition(Vec2i start) override;
    Vec2i FindEnablePosition(Vec2i newPosition, Vec2i oldPosition) const override;
    bool HasConstructionPosition() override;
    bool Constructable(Vec2i position) const override;
    bool Movable(Vec2i position) const override;

private:
    using Test = bool (MapObjectPlacementService::*)(Vec2i) const;

    /// The first position that passes, in ever wider rings around `start`.
    std::optional<Vec2i> FindNearest(Vec2i start, Test test) const;
    // Goes cell by cell, so it can't jump over a barred cell to a free one behind it.
    Vec2i Slide(Vec2i from, Vec2i to) const;
    Vec2i ClampToGrid(Vec2i position) const;

    ICityMap* CityMap() const;
    // Zero by zero when the sector has no map.
    Vec2i GridSize() const;

    Inject<ICitySectorService> jCitySectorService{this};
    Inject<IGameManager> jGameManager{this};

    BusinessSectorsTypes _sector = BusinessSectorsTypes::Unsupported;
    Id_IMapObject _mapId;
    Id_IMapObjectType _type;
    Vec2i _size{0, 0};
};

}  // namespace tarvello
