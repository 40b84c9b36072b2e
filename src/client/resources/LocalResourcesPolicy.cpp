/*
 * Stands in for the bundle policies when there are none: it passes the finish signal on as the art
 * being ready, and answers each request with null.
 */
#include "client/resources/LocalResourcesPolicy.h"

#include "client/resources/ResourceSignals.h"

namespace tarvello {

void LocalResourcesPolicy::PostConstruct() {
    jBundlesLoadingFinishedSignal->AddOnce(this, [this] { jGameResourcesLoadedSignal->Dispatch(); });
}

SpriteRef LocalResourcesPolicy::GetProductSprite(Id_Product productId) {
    Log::Warning("Sprite for Product Id:{} not found.", productId);
    return nullptr;
}

MeshRef LocalResourcesPolicy::GetBuildingSpriteMesh(MapObjectId id) {
    // Called only for its log, which tells whether the building has a known path.
    LoadBuildingConfig(id.Id);
    LogMissingMesh(id);
    return nullptr;
}

// Returns `nullptr_t` so that getters of nodes and of sprites can both return the result directly.
std::nullptr_t LocalResourcesPolicy::LoadBuildingConfig(int buildingId) const {
    if (const auto path = ConfigsStorage ? ConfigsStorage->GetBuildingConfigPath(buildingId) : std::nullopt) {
        Log::Error("BuildingConfig for id: {} not found in game resources. Path: {}", buildingId, *path);
    } else {
        Log::Error("BuildingConfigPath for id: {} not found.", buildingId);
    }
    return nullptr;
}

}  // namespace tarvello
