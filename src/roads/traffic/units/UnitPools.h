/*
 * Hands out pooled units and keeps the list of those in use. `CreatePools` has to run first, once
 * `Prefabs` is filled. `TakeRandom` then lists what it hands out, and `Free` or `FreeAll` strikes
 * it off before giving it back.
 */
#pragma once

#include <algorithm>
#include <functional>

#include "core/pools/IObjectsPull.h"
#include "platform/inject/Injector.h"
#include "platform/reactive/Random.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// A pool for each template of one kind of unit, and the units that are out.
template <class Unit>
class UnitPools {
public:
    using Filter = std::function<bool(const Unit&)>;

    void CreatePools(Injector& binder) {
        for (const Ref<Unit>& prefab : Prefabs) {
            _pools.push_back(binder.GetInstance<IObjectPullWithPeek>());
            _pools.back()->InstanitePull(prefab);
        }
    }

    /// Of any template that fits; null when none does.
    Unit* TakeRandom(Node& parent, const Filter& fits = {}) {
        // A copy, so the filter strikes out pools for this draw alone.
        auto candidates = _pools;
        if (fits) std::erase_if(candidates, [&](const auto& pool) { return !fits(*pool->Peek().template As<Unit>()); });
        const auto* pool = Random::OneOf(candidates);
        if (!pool) return nullptr;

        _current.push_back((*pool)->GetInstance().template As<Unit>());
        _current.back()->GetNode().SetParent(parent);
        return _current.back().Get();
    }

    void Free(Unit& unit) {
        std::erase(_current, &unit);
        unit.FreeObject();
    }

    void FreeAll() {
        // The list is emptied first, so a `Free` called while units go back does not disturb the
        // loop.
        for (const Ref<Unit>& unit : std::exchange(_current, {})) unit->FreeObject();
    }

    // `Free` erases from this list, so do not call it while walking the list.
    const std::vector<Ref<Unit>>& Current() const { return _current; }

    std::vector<Ref<Unit>> Prefabs;

private:
    std::vector<std::shared_ptr<IObjectPullWithPeek>> _pools;
    std::vector<Ref<Unit>> _current;
};

}  // namespace tarvello
