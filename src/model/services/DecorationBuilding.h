#pragma once

#include "model/buildings/MapBuilding.h"
#include "model/services/ICityAoeService.h"

namespace tarvello {

/// Adds to the city's happiness, and so to its taxes, wherever it stands.
class DecorationBuilding final : public BuildingOfKind<MapObjectintTypes::Decoration, IDecorationMapObject> {
    void BuildFinishVerified(const SyncBuildingResponse& response) override {
        MapBuilding::BuildFinishVerified(response);
        jCityAoeService->LoadAoeData();
    }

    Inject<ICityAoeService> jCityAoeService{this};
};

}  // namespace tarvello
