#pragma once

#include "client/resources/BuildingConfigsStorage.h"
#include "client/resources/IResourcesPolicy.h"

namespace tarvello {

struct BundlesLoadingFinishedSignal;
struct GameResourcesLoadedSignal;

/// For development without bundles: the start-up goes on, but there is no art.
class LocalResourcesPolicy final : public Injectable, public IResourcesPolicy {
public:
    const Node* GetBuildingView(MapObjectId id) override { return LoadBuildingConfig(id.Id); }
    SpriteRef GetBuildingSprite(MapObjectId id) override { return LoadBuildingConfig(id.Id); }
    SpriteRef GetBuildingBody(MapObjectId) override { return nullptr; }
    SpriteRef GetProductSprite(Id_Product productId) override;
    MeshRef GetBuildingSpriteMesh(MapObjectId id) override;
    const Node* GetGlobalMap() override { return nullptr; }
    const Node* GetStoryline() override { return nullptr; }
    void UnloadBundle(std::string_view) override {}

    /// For a tool to attach; the game has none.
    std::shared_ptr<IBuildingConfigsStorage> ConfigsStorage;

private:
    void PostConstruct() override;

    /// Logs why there is no config.
    std::nullptr_t LoadBuildingConfig(int buildingId) const;

    Inject<GameResourcesLoadedSignal> jGameResourcesLoadedSignal{this};
    Inject<BundlesLoadingFinishedSignal> jBundlesLoadingFinishedSignal{this};
};

}  // namespace tarvello
