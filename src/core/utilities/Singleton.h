#pragma once

#include "platform/log/Log.h"
#include "platform/scene/Scene.h"

namespace tarvello {

/// The base of a component of which a scene has one.
template <class T>
class Singleton : public Component {
public:
    static T* Instance(const Scene& scene) {
        static Ref<T> instance;
        if (!instance) instance = scene.FindFirst<T>();
        if (!instance) {
            Log::Warning("An instance of {} is needed in the scene, but there is none.", TypeId::Of<T>().FullName());
        }
        return instance.Get();
    }
};

}  // namespace tarvello
