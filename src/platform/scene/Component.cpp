#include "platform/scene/Component.h"

#include "platform/log/Log.h"
#include "platform/scene/Scene.h"

namespace tarvello {

Scene& Component::GetScene() const {
    return _node->GetScene();
}

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    Reconcile();
}

void Component::Destroy() {
    GetScene()._doomedComponents.emplace_back(this);
}

Subscription Component::StartRoutine(Routine routine) {
    if (_node->IsActiveInHierarchy() && !_retired) return tarvello::StartRoutine(_routines, std::move(routine));
    Log::Warning("{} cannot start a routine while '{}' is inactive", ClassId().Name(), _node->Name());
    return {};
}

void Component::AttachTo(Node& node, const ComponentClass& componentClass) {
    _node = &node;
    _componentClass = &componentClass;
    _class = componentClass.Id;
}

// Calls whichever hooks lie between the state that the component was last told of and the true one. A hook may change
// the true state again; that change reconciles on its own.
void Component::Reconcile() {
    if (!_created && !_retired && _node->IsActiveInHierarchy()) {
        _created = true;
        Log::Guarded([this] { OnCreate(); });
    }

    const bool shouldRun = _enabled && !_retired && _node->IsActiveInHierarchy();
    if (shouldRun == _running) return;

    _running = shouldRun;
    if (shouldRun) {
        GetScene()._arrivals.emplace_back(this);
        Log::Guarded([this] { OnEnable(); });
    } else {
        Log::Guarded([this] { OnDisable(); });
        if (!_running) _whileEnabled.Reset();
    }
}

void Component::Retire() {
    if (std::exchange(_retired, true)) return;
    Reconcile();
    if (_created) Log::Guarded([this] { OnDestroy(); });
    Log::Guarded([this] { OnRetire(); });
    RunTeardown();
}

void Component::End() {
    _routines.Reset();
    EndLifetime();
}

}  // namespace tarvello
