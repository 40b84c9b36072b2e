#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// What follows from where the buildings stand: who reaches the main road, who is served, and how happy the city is.
/// It is made anew after a change.
class Survey {
public:
    explicit Survey(const Game& game);

    /// Whether a side of the building touches a road that leads to an entrance.
    bool IsOnRoad(const Building& building) const;

    /// Whether every cell of the building lies in the area of some working building of that kind.
    bool IsServedBy(const Building& building, BuildingKind service) const;
    bool IsPowered(const Building& building) const { return IsServedBy(building, BuildingKind::PowerPlant); }
    /// The map ids of the served buildings that this one's area reaches.
    std::vector<int> ClientsOf(const Building& service) const;

    /// Those who live on a road. Only they pay taxes and have an opinion.
    int Residents() const;
    int Happiness() const;

private:
    struct Reach {
        int MapId;
        BuildingKind Kind;
        SectorId Sector;
        Rect Cells;
    };

    void FloodRoads();
    int ResidentsOf(const Building& building) const;
    int ComfortOf(const Building& dwelling) const;

    const Game& _game;
    std::set<std::pair<SectorId, Cell>> _mainRoad;
    std::vector<Reach> _reaches;
};

}  // namespace tarvello::server
