/*
 * Passes calls on a `Tween` handle to the run behind it. The handle holds only a weak reference,
 * so each call first goes through `Lock`, and setters go on through `With`, which returns the
 * handle for chaining. Sequences use the same path to place other runs on their time line.
 */
#include "platform/animation/Tween.h"

#include "platform/animation/TweenRun.h"
#include "platform/animation/Tweens.h"

namespace tarvello {

std::shared_ptr<TweenRun> Tween::Lock() const {
    std::shared_ptr<TweenRun> run = _run.lock();
    // A run that was killed, or that lost one of its owners, may still exist until the list drops
    // it; it counts as ended here.
    return run && run->IsLive() ? run : nullptr;
}

template <class Run, class Change>
Tween Tween::With(Change change) const {
    // The cast makes settings for a `ValueRun` do nothing on a sequence, and the other way round.
    if (const auto run = std::dynamic_pointer_cast<Run>(Lock())) change(*run);
    return *this;
}

Tween Tween::SetEase(Ease ease) const {
    return SetEase([ease](float share) { return ApplyEase(ease, share); });
}

Tween Tween::SetEase(std::function<float(float)> ease) const {
    return With([&](TweenRun& run) { run.Easing = std::move(ease); });
}

Tween Tween::SetDelay(float seconds) const {
    return With([&](TweenRun& run) { run.Delay = std::max(seconds, 0.0f); });
}

Tween Tween::SetLoops(int count, LoopType type) const {
    return With([&](TweenRun& run) {
        // A negative count means endless, and 0 is raised to 1.
        run.Loops = count < 0 ? Endless : std::max(count, 1);
        run.Looping = type;
    });
}

Tween Tween::SetUnscaled(bool unscaled) const {
    return With([&](TweenRun& run) { run.Unscaled = unscaled; });
}

Tween Tween::SetRelative() const {
    return With<ValueRun>([](ValueRun& run) { run.Relative = true; });
}

Tween Tween::SetPath(std::function<Vec4(Vec4, Vec4, float)> path) const {
    return With<ValueRun>([&](ValueRun& run) { run.Path = std::move(path); });
}

Tween Tween::While(const OwnedBy& owner) const {
    // Appended, because the first owner is the one by which `Tweens` finds the run.
    return With([&](TweenRun& run) { run.Owners.push_back(owner.GetLifetime()); });
}

Tween Tween::From() const {
    return With<ValueRun>([](ValueRun& run) { run.Reverse(); });
}

Tween Tween::From(TweenValue start) const {
    return With<ValueRun>([&](ValueRun& run) { run.StartAt(start.Parts); });
}

Tween Tween::OnStart(Callback<> callback) const {
    return With([&](TweenRun& run) { run.OnStart = std::move(callback); });
}

Tween Tween::OnStepComplete(Callback<> callback) const {
    return With([&](TweenRun& run) { run.OnStepComplete = std::move(callback); });
}

Tween Tween::OnComplete(Callback<> callback) const {
    return With([&](TweenRun& run) { run.OnComplete = std::move(callback); });
}

bool Tween::IsActive() const {
    return Lock() != nullptr;
}

bool Tween::IsPlaying() const {
    const auto run = Lock();
    return run && run->IsPlaying();
}

float Tween::Duration() const {
    const auto run = Lock();
    // Infinity for an endless run that has a length.
    return run ? static_cast<float>(run->TotalTime()) : 0;
}

void Tween::Kill(bool complete) const {
    if (complete) Complete();
    // If completing has already killed the run, `With` finds nothing live and does nothing.
    With([](TweenRun& run) { run.Kill(); });
}

void Tween::Complete() const {
    With([](TweenRun& run) { run.Complete(); });
}

void Tween::Rewind() const {
    With([](TweenRun& run) { run.Rewind(); }).Pause();
}

void Tween::Pause() const {
    With([](TweenRun& run) { run.Paused = true; });
}

void Tween::Play() const {
    With([](TweenRun& run) { run.Paused = false; });
}

TweenSequence TweenSequence::Append(const Tween& tween) const {
    // `LoopTime` is the end so far. Appending 1 s, appending 2 s and joining 3 s start at 0, 1 and
    // 1, and the sequence lasts 4 s.
    With<SequenceRun>([&](SequenceRun& run) { run.Insert(run.LastAppend = run.LoopTime, tween.Lock()); });
    return *this;
}

TweenSequence TweenSequence::Join(const Tween& tween) const {
    With<SequenceRun>([&](SequenceRun& run) { run.Insert(run.LastAppend, tween.Lock()); });
    return *this;
}

TweenSequence TweenSequence::AppendInterval(float seconds) const {
    With<SequenceRun>([&](SequenceRun& run) {
        // A `Join` after an interval starts with the interval, not after it.
        run.LastAppend = run.LoopTime;
        run.LoopTime += std::max(seconds, 0.0f);
    });
    return *this;
}

}  // namespace tarvello
