/*
 * Runs each frame as a fixed sequence on the current scene, and swaps the scene only after the
 * last step. A reload repeats the builder kept from the latest `Load`.
 */
#include "platform/scene/Stage.h"

#include "platform/log/Log.h"
#include "platform/reactive/MainLoop.h"

namespace tarvello {

Stage::Stage(Injector& services) : _services(services), _scene(std::make_unique<Scene>(services)) {
    services.BindValue<Stage>(this);
}

Stage::~Stage() = default;

void Stage::Load(SceneBuilder build) {
    _build = std::move(build);
    Rebuild();
}

void Stage::RunFrame() {
    MainLoop& loop = MainLoop::Current();
    loop.BeginFrame();
    Log::Guarded([this] { OnInput.Dispatch(); });
    _scene->Update();
    loop.ResumeRoutines();
    Log::Guarded([&] { loop.Animate(); });
    _scene->LateUpdate();
    _scene->RemoveDestroyed();
    Log::Guarded([this] { OnDraw.Dispatch(); });
    loop.EndFrame();
    // Clears what was destroyed while drawing or in end-of-frame routines.
    _scene->RemoveDestroyed();
    if (_reloadRequested) Rebuild();
}

void Stage::Rebuild() {
    _scene.reset();
    // Cleared after the old scene's last hooks, whose requests are thus dropped; one made by
    // `_build` holds until the next frame ends.
    _reloadRequested = false;
    _scene = std::make_unique<Scene>(_services);
    if (_build) _build(*_scene);
}

}  // namespace tarvello
