#pragma once

#include "model/objects/IMapObject.h"

namespace tarvello {

/// Which buildings reach the main road, now that the roads have changed.
struct RoadConnections {
    void Describe(auto& fields) {
        fields("exit_main_road", ExitToMainRoadBuildings)("not_exit_main_road", NotExitToMainRoadBuildings);
    }

    std::vector<Id_IMapObject> ExitToMainRoadBuildings;
    std::vector<Id_IMapObject> NotExitToMainRoadBuildings;
};

struct CreateRoadResponse {
    void Describe(auto& fields) { fields("roads", Roads)("buildings", Buildings); }

    std::vector<Id_IMapObject> Roads;  ///< Of the new pieces.
    RoadConnections Buildings;
};

struct DeleteRoadResponse : RoadConnections {};

struct SyncBuildingResponse {
    void Describe(auto& fields) { fields("model", Building); }
    bool IsStillBuilding() const { return Building && Building->CurrentConstructTime() > 0; }

    MapObjectPtr Building;  ///< The server's copy; null when it sent none.
};

struct MoveMapObjectResponce {
    void Describe(auto& fields) { fields("model", MapObject); }

    MapObjectPtr MapObject;  ///< The server's copy; null when it sent none.
};

}  // namespace tarvello
