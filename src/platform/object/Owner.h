#pragma once

#include "platform/object/Lifetime.h"

namespace tarvello {

/// Something that work can be done for later. Listeners, callbacks, timers, tweens and routines all name an owner,
/// and none of them runs once it is gone. Main thread only.
class Owner {
public:
    Owner() = default;
    virtual ~Owner() { _life.Cancel(); }

    // A copy is somebody else: it inherits nothing that waits for the original.
    Owner(const Owner&) {}
    Owner& operator=(const Owner&) { return *this; }

    Lifetime GetLifetime() const {
        if (!_life.IsActive() && !_ended) _life = Subscription::Begin();
        return _life.GetLifetime();
    }

protected:
    /// Counts as gone from now on, ahead of the destructor.
    void EndLifetime() {
        _life.Cancel();
        _ended = true;
    }

private:
    friend class Scope;

    mutable Subscription _life;
    bool _ended = false;
};

/// An owner for a stretch of its holder's life: a panel's showing, a state, a pooled object's lease.
class Scope final : public Owner {
public:
    /// Drops everything that named this scope so far. It can be named again afterwards.
    void Reset() { _life.Cancel(); }
};

/// The owner argument of anything that runs later: takes `this`, a scope, or a lifetime.
class OwnedBy {
public:
    OwnedBy(const Owner* owner) : _lifetime(owner->GetLifetime()) {}
    OwnedBy(const Owner& owner) : _lifetime(owner.GetLifetime()) {}
    OwnedBy(Lifetime lifetime) : _lifetime(std::move(lifetime)) {}
    OwnedBy(std::nullptr_t) = delete;
    OwnedBy(const Owner&&) = delete;

    const Lifetime& GetLifetime() const { return _lifetime; }

private:
    Lifetime _lifetime;
};

}  // namespace tarvello
