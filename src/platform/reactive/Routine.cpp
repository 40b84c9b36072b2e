/*
 * Runs coroutines that can await one another, with one `RoutineRun` for each started chain.
 * Awaiting a routine passes control straight to it along with the chain's `Run`; a wait records
 * itself there as the point to go on from, and `ResumeIfDue` does so once the wait is over. When a
 * routine ends its caller resumes, and `await_resume` passes on its exception.
 */
#include "platform/reactive/Routine.h"

#include "platform/log/Log.h"
#include "platform/reactive/MainLoop.h"
#include "platform/reactive/Time.h"

namespace tarvello {
namespace {

// Sixty frames of 1/60 s must count as a second, whichever way their sum was rounded.
constexpr double Tolerance = 1e-6;

}  // namespace

Routine::~Routine() {
    if (_handle) _handle.destroy();
}

Routine::Handle Routine::await_suspend(Handle caller) const {
    _handle.promise().Run = caller.promise().Run;
    _handle.promise().Caller = caller;
    return _handle;
}

void Routine::await_resume() const {
    if (_handle.promise().Failure) std::rethrow_exception(_handle.promise().Failure);
}

std::coroutine_handle<> Routine::Return::await_suspend(Handle finished) const noexcept {
    const promise_type& promise = finished.promise();
    // A run that was cancelled or lost its owner meanwhile stops here instead of going on in the
    // caller.
    if (promise.Caller && promise.Run->IsLive()) return promise.Caller;
    return std::noop_coroutine();
}

Subscription StartRoutine(const OwnedBy& owner, Routine routine) {
    auto& routines = MainLoop::Current()._routines;
    RoutineRun& run = *routines.emplace_back(std::make_unique<RoutineRun>(owner.GetLifetime(), std::move(routine)));
    if (run.IsLive()) run.Resume();
    return run.Handle();
}

void Wait::await_suspend(Routine::Handle waiting) {
    RoutineRun& run = *waiting.promise().Run;
    run._innermost = waiting;
    run._waitingFor = this;
    run._waitingSince = Time::Frame();
}

Seconds::Seconds(double duration) : _end(Time::Now() + duration - Tolerance) {}

bool Seconds::IsOver() const {
    return Time::Now() >= _end;
}

RealSeconds::RealSeconds(double duration) : _end(Time::Real() + duration - Tolerance) {}

bool RealSeconds::IsOver() const {
    return Time::Unscaled() >= _end;
}

RoutineRun::RoutineRun(Lifetime owner, Routine routine)
    : _owner(std::move(owner)), _outermost(std::move(routine)), _innermost(_outermost._handle) {
    // The promise keeps this address, so a run must stay where it was made.
    _innermost.promise().Run = this;
}

void RoutineRun::Resume() {
    // Cleared before resuming, since the next wait sets it again during `resume()`.
    _waitingFor = nullptr;
    _innermost.resume();
    if (!_outermost._handle.done()) return;

    _run.Cancel();
    Log::Guarded([&] { _outermost.await_resume(); });
}

void RoutineRun::ResumeIfDue(Wait::Step step) {
    if (!IsLive() || !_waitingFor || _waitingFor->ResumesIn() != step) return;
    // Even `Seconds(0)` thus lasts until the next frame, while an end-of-frame wait can end in the
    // frame it began.
    if (step == Wait::Step::Update && _waitingSince == Time::Frame()) return;

    try {
        if (_waitingFor->IsOver()) Resume();
    } catch (const std::exception& error) {
        _run.Cancel();
        Log::Write(LogLevel::Exception, error.what());
    }
}

}  // namespace tarvello
