#pragma once

#include <memory>
#include <utility>

namespace tarvello {

/// Tells whether something still exists, without keeping it alive. A default one has already ended.
class Lifetime {
public:
    Lifetime() = default;

    bool IsAlive() const { return _alive && *_alive; }
    bool operator==(const Lifetime&) const = default;

private:
    friend class Subscription;
    explicit Lifetime(std::shared_ptr<const bool> alive) : _alive(std::move(alive)) {}

    std::shared_ptr<const bool> _alive;
};

/// The handle of one run of something: a listener, a timer, a routine, a request. Dropping the handle stops nothing,
/// and cancelling a run that has ended, or an empty handle, does nothing.
class Subscription {
public:
    static Subscription Begin() {
        Subscription started;
        started._active = std::make_shared<bool>(true);
        return started;
    }

    bool IsActive() const { return _active && *_active; }
    Lifetime GetLifetime() const { return Lifetime{_active}; }

    void Cancel() const {
        if (_active) *_active = false;
    }

private:
    std::shared_ptr<bool> _active;
};

}  // namespace tarvello
