#pragma once

#include <optional>
#include <vector>

#include "platform/animation/Tween.h"

namespace tarvello {

/// What a `Tween` is the handle of: a position on a time line of loops, and the callbacks along it. Any callback may
/// kill, complete or rewind the run that calls it.
class TweenRun {
public:
    TweenRun(const OwnedBy& owner, float duration);
    virtual ~TweenRun() = default;

    bool IsLive() const;
    bool IsPlaying() const { return !Paused && !_complete; }
    double TotalTime() const;

    void Advance(double seconds);

    /// To a time counted from before the delay. Going back calls nobody.
    void Seek(double time);
    void Complete();
    void Rewind();
    void Kill() { _killed = true; }

    std::vector<Lifetime> Owners;  // `Tweens::Kill` and the like know it by the first.
    std::function<float(float)> Easing;
    double LoopTime;
    double Delay = 0;
    int Loops = 1;
    LoopType Looping = LoopType::Restart;
    bool Unscaled = false;
    bool AutoKill = true;
    bool Paused = false;
    bool InSequence = false;
    Callback<> OnStart, OnStepComplete, OnComplete;

protected:
    /// Shows the state after an eased share of one loop.
    virtual void Show(float /*share*/) {}

    /// Shows the state before the first loop, or between two that restart.
    virtual void ShowStart() { Show(Eased(0)); }

private:
    float Eased(double share) const;
    void ShowLoop(int64_t loop, double share);

    double _time = 0;
    int64_t _loopsDone = 0;
    unsigned _moves = 0;  // Tells a move that a callback has made another.
    bool _started = false;
    bool _complete = false;
    bool _killed = false;
};

/// Moves one value.
class ValueRun final : public TweenRun {
public:
    ValueRun(const OwnedBy& owner, float duration, Vec4 end, std::function<TweenValue()> get,
             std::function<void(TweenValue)> set);

    void StartAt(Vec4 start);
    void Reverse();

    bool Relative = false;
    std::function<Vec4(Vec4 start, Vec4 end, float share)> Path;

private:
    void Show(float share) override;
    Vec4 End() const { return Relative ? *_start + _end : _end; }

    std::function<TweenValue()> _get;
    std::function<void(TweenValue)> _set;
    std::optional<Vec4> _start;  // Read when it first moves, so that it takes over from whatever ran before.
    Vec4 _end;
};

class SequenceRun final : public TweenRun {
public:
    explicit SequenceRun(const OwnedBy& owner) : TweenRun(owner, 0) {}

    void Insert(double time, std::shared_ptr<TweenRun> run);

    double LastAppend = 0;

private:
    struct Step {
        double Start;
        std::shared_ptr<TweenRun> Run;
    };

    void Show(float share) override;
    void ShowStart() override { SeekSteps(-1); }
    void SeekSteps(double time);

    std::vector<Step> _steps;  // In the order in which they begin to move.
    double _shown = -1;
};

}  // namespace tarvello
