/*
 * Looks up components on a node by type and keeps them in a map, so that repeated requests skip
 * the search. GetCacheComponent tries the map first and falls back to AddCacheComponent, which
 * asks the node and stores what it finds.
 */
#pragma once

#include <unordered_map>

#include "platform/log/Log.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// Remembers the components that one component has looked up on its node. A miss is tried again.
class CacheMonobehavior {
public:
    explicit CacheMonobehavior(const Component& component) : _cachedMono(component) {}

    Node& CachedGameObject() const { return _cachedMono.GetNode(); }
    Node& CachedTransform() const { return CachedGameObject(); }

    template <class T>
    T* GetCacheComponent() {
        Component* cached = _cachedComponents[TypeId::Of<T>()].Get();
        // The cast holds because the entry under a type's id is only ever filled with a pointer to
        // that type.
        return cached ? static_cast<T*>(cached) : AddCacheComponent<T>();
    }

    template <class T>
    T* AddCacheComponent() {
        T* found = CachedGameObject().Get<T>();
        if (!found) return nullptr;

        Ref<Component>& cached = _cachedComponents[TypeId::Of<T>()];
        if (cached) {
            Log::Warning("You can't cached component {} twice!", TypeId::Of<T>().FullName());
        } else {
            cached = found;
        }
        return found;
    }

private:
    // Held by reference, so the cache must not be used after its component is gone.
    const Component& _cachedMono;
    std::unordered_map<TypeId, Ref<Component>> _cachedComponents;
};

}  // namespace tarvello
