#pragma once

#include "core/pools/Held.h"

namespace tarvello {

class IObjectsPull;
class IPullableObject;

/// A pooled object of either kind, held as `Held` says. It is empty once a component has been destroyed.
class Pulled {
public:
    Pulled() = default;

    template <class T>
    Pulled(std::shared_ptr<T> model) : _object(static_cast<IPullableObject*>(model.get())), _share(std::move(model)) {}

    template <class T>
    Pulled(const Ref<T>& component) : _object(static_cast<IPullableObject*>(component.Get())) {}

    /// Empty when it is not a `T`.
    template <class T>
    Held<T> As() const {
        T* object = dynamic_cast<T*>(_object.Get());
        if constexpr (std::is_base_of_v<Component, T>) {
            return object;
        } else {
            return object ? std::shared_ptr<T>{_share, object} : nullptr;
        }
    }

    IPullableObject* operator->() const { return _object.operator->(); }
    explicit operator bool() const { return static_cast<bool>(_object); }
    bool operator==(const Pulled& other) const { return _object == other._object; }

private:
    Ref<IPullableObject> _object;
    std::shared_ptr<void> _share;
};

/// Something that is cloned from a prototype and knows the pool to go back to. Its class is an `Owner`.
class IPullableObject {
public:
    virtual ~IPullableObject() = default;

    /// Null when it came from no pool, or the pool is gone.
    IObjectsPull* PullSource() const { return _pullSource.Get(); }
    void SetPullSource(Ref<IObjectsPull> pull) { _pullSource = std::move(pull); }

    virtual void OnPop() = 0;
    virtual void OnPush() = 0;

    /// Goes back to its pool, or is destroyed when it has none.
    virtual void FreeObject() = 0;
    virtual void DestroyObject() = 0;

    /// A component's copy is placed at the root of `scene`.
    virtual Pulled Clone(Scene& scene) = 0;

private:
    Ref<IObjectsPull> _pullSource;
};

/// A pool that clones its prototype on demand and hands out what came back last.
class IObjectsPull {
public:
    virtual ~IObjectsPull() = default;

    virtual bool IsInitialized() const = 0;

    /// Forgets the free instances of an earlier prototype, without destroying them.
    virtual void InstanitePull(Pulled prototype, int preinstancesCount = 0) = 0;

    /// Empty when there is no prototype.
    virtual Pulled GetInstance() = 0;

    /// An instance that is free already gets its `OnPush` again, but is kept once.
    virtual void PushInstance(Pulled instance) = 0;

    /// Destroys the free instances.
    virtual void ClearPull() = 0;
};

class IObjectPullWithLevel : public virtual IObjectsPull {
public:
    /// A tag for the pool's holder.
    virtual int Level() const = 0;
    virtual void SetLevel(int level) = 0;
};

class IObjectPullWithPeek : public virtual IObjectsPull {
public:
    /// The prototype.
    virtual Pulled Peek() const = 0;
};

}  // namespace tarvello
