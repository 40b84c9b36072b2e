/*
 * Clones a prototype on demand and keeps the free instances on a stack. A fresh clone goes through
 * `PushInstance` like a returned one, so it gets `OnPush` before its first `OnPop`.
 */
#include "core/pools/MObjectsPull.h"

#include <algorithm>

#include "platform/log/Log.h"

namespace tarvello {

void MObjectsPull::InstanitePull(Pulled prototype, int preinstancesCount) {
    _instancesStack.clear();
    _objectPrototype = std::move(prototype);
    if (!_objectPrototype) {
        Log::Warning("You try to initialize pull with nullable prototype object. Check your prefab links");
    }
    // Without a prototype this makes nothing, yet the pool still counts as initialized.
    for (int made = 0; made < preinstancesCount; ++made) PushClone();
    _isInitialized = true;
}

Pulled MObjectsPull::GetInstance() {
    // Only the top is checked; a destroyed instance further down stays until it gets there.
    while (!_instancesStack.empty() && !_instancesStack.back()) {
        Log::Warning("Can't get gameObject, seems to object has been destroyed just now");
        _instancesStack.pop_back();
    }
    if (_instancesStack.empty()) PushClone();
    if (_instancesStack.empty()) return {};

    // Taken off the stack before `OnPop`, so a hook that asks this pool for another can't get the
    // same one.
    const Pulled instance = std::move(_instancesStack.back());
    _instancesStack.pop_back();
    instance->OnPop();
    return instance;
}

void MObjectsPull::PushInstance(Pulled instance) {
    if (!instance) return;
    instance->OnPush();
    if (std::ranges::find(_instancesStack, instance) == _instancesStack.end()) _instancesStack.push_back(instance);
}

void MObjectsPull::ClearPull() {
    for (const Pulled& instance : std::exchange(_instancesStack, {})) {
        if (instance) instance->DestroyObject();
    }
}

void MObjectsPull::PushClone() {
    if (!_objectPrototype) return;
    const Pulled clone = _objectPrototype->Clone(*jScene);
    // Set before the clone is handed out, so that `FreeObject` finds its way back here.
    clone->SetPullSource(this);
    PushInstance(clone);
}

}  // namespace tarvello
