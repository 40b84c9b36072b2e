#pragma once

#include "platform/reactive/Random.h"
#include "platform/values/Find.h"
#include "roads/tiles/RoadTileTypes.h"

namespace tarvello {

/// Where the four corners of a graph lie within a tile of one type.
struct RoadTileNodeConfig {
    void Describe(auto& fields) {
        fields("TileType", TileType);
        Offsets.Describe(fields);
    }

    RoadTileType TileType{};
    BySide<Vec3> Offsets;
};

/// The corners of one graph, for every type of tile.
struct RoadTileNodeConfigs {
    void Describe(auto& fields) { fields("Default", Default)("Types", Types); }

    const RoadTileNodeConfig& Of(RoadTileType type) const {
        const RoadTileNodeConfig* own = FindBy(Types, &RoadTileNodeConfig::TileType, type);
        return own ? *own : Default;
    }

    RoadTileNodeConfig Default;
    std::vector<RoadTileNodeConfig> Types;
};

/// The tuning that the traffic of all sectors shares.
struct TrafficConfig {
    void Describe(auto& fields) {
        fields("LocomotorScaleFactor", LocomotorScaleFactor)("CitizenScaleFactor", CitizenScaleFactor);
        fields("StopVehicleGradually", StopVehicleGradually)("MinSpeedLevel", MinSpeedLevel);
        fields("SmoothStoppingLevel", SmoothStoppingLevel)("SmoothRunningLevel", SmoothRunningLevel);
        fields("TurningDistance", TurningDistance)("Lanes", Lanes)("Sidewalks", Sidewalks);
        fields("MinRoutsBeforeExit", MinRoutsBeforeExit)("MaxRoutsBeforeExit", MaxRoutsBeforeExit);
        fields("GreenLightDuration", GreenLightDuration)("PedestrianLightDuration", PedestrianLightDuration);
    }

    int GetRandomRoutsAmount() const { return Random::Range(MinRoutsBeforeExit, MaxRoutsBeforeExit + 1); }

    float LocomotorScaleFactor = 1;
    float CitizenScaleFactor = 1;

    // A level is a hundredth of a vehicle's full speed; the two changes are per frame.
    bool StopVehicleGradually = true;
    float MinSpeedLevel = 4;
    int SmoothStoppingLevel = -3;
    int SmoothRunningLevel = 10;

    float TurningDistance = 0.1f;  ///< The share of an edge, at either end, on which a vehicle is seen turning.
    int MinRoutsBeforeExit = 5;
    int MaxRoutsBeforeExit = 10;
    float GreenLightDuration = 5;
    float PedestrianLightDuration = 3;
    RoadTileNodeConfigs Lanes;
    RoadTileNodeConfigs Sidewalks;
};

}  // namespace tarvello
