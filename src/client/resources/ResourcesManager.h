/*
 * Forwards each call unchanged to the injected policy and keeps no state of its own. Null results,
 * logging and the lifetime of returned pointers are therefore the policy's matter.
 */
#pragma once

#include "client/resources/IResourcesManager.h"

namespace tarvello {

/// Hands every question to the build's policy.
class ResourcesManager final : public Injectable, public IResourcesManager {
public:
    const Node* GetBuildingView(MapObjectId id) override { return jResourcesPolicy->GetBuildingView(id); }
    SpriteRef GetBuildingSprite(MapObjectId id) override { return jResourcesPolicy->GetBuildingSprite(id); }
    SpriteRef GetBuildingBody(MapObjectId id) override { return jResourcesPolicy->GetBuildingBody(id); }
    SpriteRef GetProductSprite(Id_Product productId) override { return jResourcesPolicy->GetProductSprite(productId); }
    MeshRef GetBuildingSpriteMesh(MapObjectId id) override { return jResourcesPolicy->GetBuildingSpriteMesh(id); }
    const Node* GetGlobalMap() override { return jResourcesPolicy->GetGlobalMap(); }
    const Node* GetStoryline() override { return jResourcesPolicy->GetStoryline(); }
    // Unloading acts on the shared policy, so it takes the art away from every user of this
    // manager.
    void UnloadBundle(std::string_view bundleName) override { jResourcesPolicy->UnloadBundle(bundleName); }

private:
    // Only the interface is named here, so the choice of policy stays outside this class.
    Inject<IResourcesPolicy> jResourcesPolicy{this};
};

}  // namespace tarvello
