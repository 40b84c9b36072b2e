#pragma once

#include <algorithm>
#include <functional>
#include <stdexcept>
#include <vector>

#include "core/pools/Held.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// What a `VanticPool` asks of its objects.
class IPoolable {
public:
    virtual ~IPoolable() = default;

    /// It has been handed out.
    virtual void Retain() {}

    /// It has been handed back, perhaps not for the first time.
    virtual void Release() {}

    /// It is about to become available again.
    virtual void Restore() {}

    /// The owner for whatever must stop when this object goes back to its pool.
    const Scope& Lease() const { return _lease; }

private:
    template <class>
    friend class VanticPool;

    Scope _lease;
};

template <class TInstance>
using InstanceProvider = std::function<Held<TInstance>()>;

/// Provides copies of a template, placed under `parent`.
template <class TInstance>
InstanceProvider<TInstance> PrefabInstanceProvider(Ref<TInstance> itemSource, Ref<Node> parent) {
    return [itemSource, parent] { return Ref{&parent->Instantiate(*itemSource)}; };
}

/// A pool that grows by one instance at a time and hands out what came back last.
template <class TPoolable>
class IVanticPool {
public:
    virtual ~IVanticPool() = default;

    virtual void SetInstanceProvider(InstanceProvider<TPoolable> provider) = 0;
    virtual Held<TPoolable> Pop() = 0;

    /// One that is not in use is only released.
    virtual void Push(Held<TPoolable> poolable) = 0;

    /// Releases every instance, in use or not, destroys those that are components, and drops the provider.
    virtual void Dispose() = 0;
};

template <class TPoolable>
class VanticPool final : public IVanticPool<TPoolable> {
public:
    void SetInstanceProvider(InstanceProvider<TPoolable> provider) override { _provider = std::move(provider); }

    Held<TPoolable> Pop() override {
        std::erase(_available, nullptr);
        if (_available.empty() && !_provider) throw std::logic_error("The pool has no instance provider");
        if (_available.empty()) _available.push_back(_provider());

        const Held<TPoolable> instance = _inUse.emplace_back(std::move(_available.back()));
        _available.pop_back();
        instance->Retain();
        return instance;
    }

    void Push(Held<TPoolable> poolable) override {
        if (!poolable) return;
        Release(*poolable);
        if (std::erase(_inUse, poolable) == 0) return;
        poolable->Restore();
        _available.push_back(std::move(poolable));
    }

    void Dispose() override {
        _provider = nullptr;
        for (const auto& group : {std::exchange(_available, {}), std::exchange(_inUse, {})}) {
            for (const Held<TPoolable>& instance : group) {
                if (!instance) continue;
                Release(*instance);
                if constexpr (std::is_base_of_v<Component, TPoolable>) instance->Destroy();
            }
        }
    }

private:
    static void Release(IPoolable& instance) {
        instance._lease.Reset();
        instance.Release();
    }

    InstanceProvider<TPoolable> _provider;
    std::vector<Held<TPoolable>> _available;
    std::vector<Held<TPoolable>> _inUse;
};

}  // namespace tarvello
