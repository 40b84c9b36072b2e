#pragma once

#include <string_view>

#include "core/values/ModelIds.h"
#include "platform/assets/Sprite.h"
#include "platform/log/Log.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// Where the game's art comes from. What is missing, or asked for before `GameResourcesLoadedSignal`, is logged and
/// comes back as null. Templates are dormant, to be instantiated.
class IResourcesPolicy {
public:
    virtual ~IResourcesPolicy() = default;

    /// The view template of one visual level, if it is a `T`.
    template <class T>
    T* GetBuildingPrefab(MapObjectId id) {
        const Node* view = GetBuildingView(id);
        return view ? view->Get<T>() : nullptr;
    }

    virtual const Node* GetBuildingView(MapObjectId id) = 0;
    virtual SpriteRef GetBuildingSprite(MapObjectId id) = 0;

    /// The same without the parts that move; null for a building that has none.
    virtual SpriteRef GetBuildingBody(MapObjectId id) = 0;
    virtual SpriteRef GetProductSprite(Id_Product productId) = 0;

    /// The outline of the building's sprite, for touches.
    virtual MeshRef GetBuildingSpriteMesh(MapObjectId id) = 0;
    virtual const Node* GetGlobalMap() = 0;
    virtual const Node* GetStoryline() = 0;
    virtual void UnloadBundle(std::string_view bundleName) = 0;

protected:
    static void LogMissingMesh(MapObjectId id) {
        Log::Error("Exception while create new sprite mesh. Id: {}. Exception: there is no sprite", id.ToString());
    }
};

}  // namespace tarvello
