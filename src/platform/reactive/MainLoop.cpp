/*
 * Keeps the one running loop in a file-level pointer, through which the functions of `Time` and
 * `Random` reach it. `BeginFrame` reads the clock once and stores the frame's times, so whatever
 * runs in the frame sees the same `Now`, while `Real` and `Unix` ask the clock anew. Waiting
 * routines are resumed in two steps of the frame, and ended ones stay in the list until `EndFrame`
 * sweeps them out.
 */
#include "platform/reactive/MainLoop.h"

#include <algorithm>
#include <stdexcept>

#include "platform/reactive/Time.h"

namespace tarvello {
namespace {

MainLoop* current = nullptr;

}  // namespace

MainLoop::MainLoop(const IClock& clock, uint64_t seed) : _clock(clock), _start(clock.Monotonic()), _random(seed) {
    if (current) throw std::logic_error("There is a main loop already");
    current = this;
}

MainLoop::~MainLoop() {
    // One at a time, since what a routine holds may still use the loop as it dies.
    while (!_routines.empty()) {
        const auto last = std::move(_routines.back());
        _routines.pop_back();
    }
    _attached.clear();
    // Cleared last, because destructors run above may still call `Current()`.
    current = nullptr;
}

MainLoop& MainLoop::Current() {
    if (!current) throw std::logic_error("There is no main loop");
    return *current;
}

void MainLoop::BeginFrame() {
    const double now = RealTime();
    const double elapsed = now - _frame.Unscaled;
    // At a scale of 1, a frame of 0.5 s moves `Now` by a third of a second but `Unscaled` by the
    // full 0.5.
    const double scaled = std::min(elapsed, double{MaxDelta}) * TimeScale;
    _frame = {_frame.Number + 1, _frame.Now + scaled, now, static_cast<float>(scaled), static_cast<float>(elapsed)};
}

void MainLoop::ResumeRoutines() {
    Resume(Wait::Step::Update);
}

void MainLoop::EndFrame() {
    Resume(Wait::Step::EndOfFrame);

    for (size_t index = 0; index < _routines.size(); ++index) {
        // Moved out first: destroying a routine's locals may start another.
        if (!_routines[index]->IsLive()) std::exchange(_routines[index], nullptr).reset();
    }
    std::erase(_routines, nullptr);
}

void MainLoop::Resume(Wait::Step step) {
    // The count is fixed beforehand, so a routine started by a resumed one waits for a later pass.
    // Indices stay valid when that start makes the vector grow.
    for (size_t index = 0, count = _routines.size(); index < count; ++index) _routines[index]->ResumeIfDue(step);
}

RandomSource& Random::Source() {
    return MainLoop::Current().Generator();
}

double Time::Now() {
    return MainLoop::Current().Frame().Now;
}

float Time::Delta() {
    return MainLoop::Current().Frame().Delta;
}

double Time::Unscaled() {
    return MainLoop::Current().Frame().Unscaled;
}

float Time::UnscaledDelta() {
    return MainLoop::Current().Frame().UnscaledDelta;
}

double Time::Real() {
    return MainLoop::Current().RealTime();
}

double Time::Unix() {
    return MainLoop::Current().Clock().Unix();
}

double Time::UnixAtFrame() {
    // Takes off what has passed since the frame began.
    return Unix() - (Real() - Unscaled());
}

int Time::UtcOffset(double unixSeconds) {
    return MainLoop::Current().Clock().UtcOffset(unixSeconds);
}

void Time::SetScale(float scale) {
    MainLoop::Current().TimeScale = std::max(scale, 0.0f);
}

int64_t Time::Frame() {
    return MainLoop::Current().Frame().Number;
}

}  // namespace tarvello
