#pragma once

#include <functional>
#include <memory>

#include "platform/object/Signal.h"
#include "platform/scene/Scene.h"

namespace tarvello {

/// Holds the current scene, runs the steps of a frame in their order, and replaces the scene only between frames.
/// It binds itself in `services`.
class Stage {
public:
    using SceneBuilder = std::function<void(Scene&)>;

    explicit Stage(Injector& services);
    ~Stage();

    /// The current scene; an empty one until the first `Load`.
    Scene& GetScene() const { return *_scene; }

    /// Replaces the scene now. Not for use during a frame.
    void Load(SceneBuilder build);

    /// Builds the scene anew once this frame is over, however often it was asked.
    void RequestReload() { _reloadRequested = true; }

    /// Time advances; `OnInput`; updates; routines and timers; tweens and clips; late updates; destroyed nodes go;
    /// `OnDraw`; end-of-frame routines; a reload, if one was asked for.
    void RunFrame();

    Signal<> OnInput;
    Signal<> OnDraw;

private:
    void Rebuild();

    Injector& _services;
    SceneBuilder _build;
    std::unique_ptr<Scene> _scene;
    bool _reloadRequested = false;
};

}  // namespace tarvello
