#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <utility>

#include "platform/object/Owner.h"

namespace tarvello {

class RoutineRun;

/// Work spread over frames. It does nothing until it is passed to `StartRoutine` or awaited by another routine.
/// Write it as a member or free function that takes its arguments by value, never as a capturing lambda.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct Return : std::suspend_always {
        std::coroutine_handle<> await_suspend(Handle finished) const noexcept;
    };

    struct promise_type {
        Routine get_return_object() { return Routine{Handle::from_promise(*this)}; }
        std::suspend_always initial_suspend() const noexcept { return {}; }
        Return final_suspend() const noexcept { return {}; }
        void return_void() const {}
        void unhandled_exception() { Failure = std::current_exception(); }

        RoutineRun* Run = nullptr;
        Handle Caller;
        std::exception_ptr Failure;
    };

    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    ~Routine();

    bool await_ready() const { return false; }
    Handle await_suspend(Handle caller) const;
    void await_resume() const;

private:
    friend class RoutineRun;
    explicit Routine(Handle handle) : _handle(handle) {}

    Handle _handle;
};

/// Runs the routine at once, up to its first wait. It goes on until it ends, is cancelled or loses its owner; an
/// exception ends it and is logged.
Subscription StartRoutine(const OwnedBy& owner, Routine routine);

/// The base of what a routine can wait for. Subclasses have constructors, because g++ 12 destroys an awaited aggregate
/// too early.
class Wait {
public:
    enum class Step { Update, EndOfFrame };

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}

    /// Asked once a frame, in the wait's step.
    virtual bool IsOver() const = 0;
    virtual Step ResumesIn() const { return Step::Update; }

protected:
    ~Wait() = default;
};

class NextFrame final : public Wait {
public:
    NextFrame() {}
    bool IsOver() const override { return true; }
};

/// Until this frame has been drawn.
class EndOfFrame final : public Wait {
public:
    EndOfFrame() {}
    bool IsOver() const override { return true; }
    Step ResumesIn() const override { return Step::EndOfFrame; }
};

/// Game time, and at least until the next frame.
class Seconds final : public Wait {
public:
    explicit Seconds(double duration);
    bool IsOver() const override;

private:
    double _end;
};

/// Real time, and at least until the next frame.
class RealSeconds final : public Wait {
public:
    explicit RealSeconds(double duration);
    bool IsOver() const override;

private:
    double _end;
};

/// Does not wait at all when the condition holds already.
class Until final : public Wait {
public:
    explicit Until(std::function<bool()> condition) : _condition(std::move(condition)) {}
    bool await_ready() const { return _condition(); }
    bool IsOver() const override { return _condition(); }

private:
    std::function<bool()> _condition;
};

/// A started routine, as the main loop keeps it.
class RoutineRun {
public:
    RoutineRun(Lifetime owner, Routine routine);
    ~RoutineRun() { _run.Cancel(); }

    bool IsLive() const { return _run.IsActive() && _owner.IsAlive(); }
    const Subscription& Handle() const { return _run; }

    void Resume();
    void ResumeIfDue(Wait::Step step);

private:
    friend class Wait;

    Lifetime _owner;
    Subscription _run = Subscription::Begin();
    Routine _outermost;
    Routine::Handle _innermost;
    const Wait* _waitingFor = nullptr;
    int64_t _waitingSince = 0;
};

}  // namespace tarvello
