/*
 * Moves runs along their time lines and shows the result. `Advance`, `Complete` and `Rewind` all
 * go through `Seek`, which works out the loop, makes the callbacks and calls the virtual `Show`
 * with an eased share. A `ValueRun` turns that share into a value for its setter, while a
 * `SequenceRun` turns it into a time and seeks its steps, which may be sequences themselves.
 */
#include "platform/animation/TweenRun.h"

#include <algorithm>
#include <limits>

#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

constexpr double ForEver = std::numeric_limits<double>::infinity();

/// Frame times are floats: sixty frames of a sixtieth must finish a tween of one second.
constexpr double Tolerance = 1e-5;

/// After a stall, only this many of the loops that were missed are played through.
constexpr int64_t MaxLoopsAtOnce = 16;

}  // namespace

TweenRun::TweenRun(const OwnedBy& owner, float duration)
    : Owners{owner.GetLifetime()}, LoopTime(duration > 0 ? duration : 0) {}

bool TweenRun::IsLive() const {
    return !_killed && std::ranges::all_of(Owners, &Lifetime::IsAlive);
}

double TweenRun::TotalTime() const {
    // Without this an endless run of no length would never reach its end.
    if (LoopTime == 0) return 0;
    return Loops == Tween::Endless ? ForEver : LoopTime * Loops;
}

void TweenRun::Advance(double seconds) {
    if (IsPlaying()) Seek(_time + seconds);
}

void TweenRun::Seek(double time) {
    const double position = time - Delay;
    const bool atEnd = position + Tolerance >= TotalTime();
    // A finished run ignores moves to the end, so its callbacks do not repeat; a move back opens
    // it again.
    if (!IsLive() || (atEnd && _complete)) return;

    _time = time;
    // A callback that seeks this run raises `_moves`, and the outer move then gives way to the
    // newer one.
    const auto interrupted = [this, move = ++_moves] { return _moves != move || !IsLive(); };
    _complete = false;
    if (position + Tolerance < 0) {
        _loopsDone = 0;
        // Clearing `_started` lets `OnStart` be called again when the delay has passed once more.
        if (std::exchange(_started, false)) ShowStart();
        return;
    }
    if (!std::exchange(_started, true)) OnStart();

    const int64_t lastLoop = std::max(Loops, 1) - 1;
    // At the end the division would give one loop too many, or divide by 0 for a run of no length.
    const int64_t loop = atEnd ? lastLoop : SaturatingCast<int64_t>(std::max(position, 0.0) / LoopTime);
    // Going from loop 3 to loop 100 continues at 84, so 16 loops are played. Going back lowers the
    // count without callbacks.
    _loopsDone = std::clamp(_loopsDone, loop - MaxLoopsAtOnce, loop);
    while (_loopsDone < loop && !interrupted()) {
        ShowLoop(_loopsDone++, 1);
        if (!interrupted()) OnStepComplete();
        if (!interrupted() && Looping == LoopType::Restart) ShowStart();
    }

    if (!interrupted()) ShowLoop(loop, atEnd ? 1 : position / LoopTime - static_cast<double>(loop));
    if (interrupted() || !atEnd) return;

    _complete = true;
    OnStepComplete();
    if (!interrupted()) OnComplete();
    if (!interrupted() && AutoKill) Kill();
}

void TweenRun::Complete() {
    if (TotalTime() != ForEver) Seek(Delay + TotalTime());
}

void TweenRun::Rewind() {
    // With a delay of 0 or more, -1 lies before the start. `_time` then returns to 0 so that the
    // delay runs in full.
    Seek(-1);
    _time = 0;
}

float TweenRun::Eased(double share) const {
    const float clamped = Clamp01(static_cast<float>(share));
    return Easing ? Easing(clamped) : clamped;
}

void TweenRun::ShowLoop(int64_t loop, double share) {
    // Time is mirrored before easing: a quarter into loop 1 shows the eased 0.75.
    const bool backwards = Looping == LoopType::Yoyo && loop % 2 == 1;
    Show(Eased(backwards ? 1 - share : share));
}

ValueRun::ValueRun(const OwnedBy& owner, float duration, Vec4 end, std::function<TweenValue()> get,
                   std::function<void(TweenValue)> set)
    : TweenRun(owner, duration), _get(std::move(get)), _set(std::move(set)), _end(end) {
    Easing = [](float share) { return ApplyEase(Ease::OutQuad, share); };
}

void ValueRun::StartAt(Vec4 start) {
    _start = start;
    _set(start);
}

void ValueRun::Reverse() {
    // Read first, since a relative `End()` needs it. A value of 2 with a relative end of 3 jumps
    // to 5 and moves back to 2.
    _start = _get().Parts;
    const Vec4 start = End();
    _end = *_start;
    Relative = false;
    StartAt(start);
}

void ValueRun::Show(float share) {
    if (!_start) _start = _get().Parts;
    if (Path) return _set(Path(*_start, End(), share));
    // The end is set exactly, free of rounding.
    _set(share == 1 ? End() : LerpUnclamped(*_start, End(), share));
}

void SequenceRun::Insert(double time, std::shared_ptr<TweenRun> run) {
    if (!run || run->InSequence || run.get() == this) return;
    run->InSequence = true;
    // A step must outlive its own end, as the sequence may loop or be rewound.
    run->AutoKill = false;
    if (run->Loops == Tween::Endless) run->Loops = 1;

    time = std::max(time, 0.0);
    LoopTime = std::max(LoopTime, time + run->Delay + run->TotalTime());
    const auto firstMove = [](const Step& step) { return step.Start + step.Run->Delay; };
    // Steps that begin to move together keep the order in which they were inserted.
    const auto place = std::ranges::upper_bound(_steps, time + run->Delay, {}, firstMove);
    _steps.insert(place, {time, std::move(run)});
}

void SequenceRun::Show(float share) {
    // An ease may go below 0, and a negative time would put the steps back before their start.
    SeekSteps(std::max(share, 0.0f) * LoopTime);
}

void SequenceRun::SeekSteps(double time) {
    // Backwards, the earliest step must have the last word on a value that several move.
    const bool forward = time >= std::exchange(_shown, time);
    // Stops when a step's callback has ended the sequence or moved it elsewhere.
    for (size_t index = 0; index < _steps.size() && IsLive() && _shown == time; ++index) {
        const Step& step = _steps[forward ? index : _steps.size() - 1 - index];
        step.Run->Seek(time - step.Start);
    }
}

}  // namespace tarvello
