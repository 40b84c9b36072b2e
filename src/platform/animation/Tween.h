#pragma once

#include <memory>

#include "platform/animation/Ease.h"
#include "platform/math/Color.h"
#include "platform/math/Vectors.h"
#include "platform/object/Callback.h"

namespace tarvello {

class TweenRun;

enum class LoopType { Restart, Yoyo };

/// A number, a vector or a colour on its way through a tween.
struct TweenValue {
    TweenValue(float value) : Parts(value) {}
    TweenValue(Vec2 value) : Parts(value, 0, 0) {}
    TweenValue(Vec3 value) : Parts(value, 0) {}
    TweenValue(Vec4 value) : Parts(value) {}
    TweenValue(Color value) : Parts(value.R, value.G, value.B, value.A) {}

    template <class T>
    T As() const {
        if constexpr (std::is_same_v<T, float>) {
            return Parts.x;
        } else if constexpr (std::is_same_v<T, Color>) {
            return {Parts.r, Parts.g, Parts.b, Parts.a};
        } else {
            return T{Parts};
        }
    }

    Vec4 Parts;
};

/// The handle of one run of a tween; `Tweens` starts them. Dropping it stops nothing, and once the run has ended, or if
/// the handle is empty, every call does nothing. A run first moves in the frame's animation step, never at once.
///
///     _fade = Tweens::Scale(node, 1.2f, 0.3f).SetEase(Ease::OutBack).OnComplete({this, &Card::Land});
class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;
    explicit Tween(std::weak_ptr<TweenRun> run) : _run(std::move(run)) {}

    /// `OutQuad` unless set; `Linear` for a sequence.
    Tween SetEase(Ease ease) const;
    Tween SetEase(std::function<float(float)> ease) const;
    Tween SetDelay(float seconds) const;
    Tween SetLoops(int count, LoopType type = LoopType::Restart) const;
    Tween SetUnscaled(bool unscaled = true) const;

    /// The end value is added to the start value.
    Tween SetRelative() const;

    /// In place of the straight line from the start to the end.
    Tween SetPath(std::function<Vec4(Vec4 start, Vec4 end, float share)> path) const;

    /// A second owner, such as a lease or a panel's showing: the run ends with either.
    Tween While(const OwnedBy& owner) const;

    /// Jumps to the end value now, and moves from there to the present one.
    Tween From() const;

    /// Jumps to `start` now, and moves from there.
    Tween From(TweenValue start) const;

    /// After the delay.
    Tween OnStart(Callback<> callback) const;

    /// At the end of every loop.
    Tween OnStepComplete(Callback<> callback) const;
    Tween OnComplete(Callback<> callback) const;

    bool IsActive() const;
    bool IsPlaying() const;

    /// Of all its loops, without the delay.
    float Duration() const;

    void Kill(bool complete = false) const;

    /// Jumps to the end and calls back. An endless run has no end, and goes on.
    void Complete() const;

    /// Jumps to the start, and pauses.
    void Rewind() const;
    void Pause() const;
    void Play() const;

protected:
    std::shared_ptr<TweenRun> Lock() const;

private:
    friend class TweenSequence;

    template <class Run = TweenRun, class Change>
    Tween With(Change change) const;

    std::weak_ptr<TweenRun> _run;
};

/// Tweens on one time line. A tween that is put into it belongs to it; an endless one runs once.
class TweenSequence : public Tween {
public:
    using Tween::Tween;

    /// After everything so far.
    TweenSequence Append(const Tween& tween) const;

    /// Together with what was appended last.
    TweenSequence Join(const Tween& tween) const;
    TweenSequence AppendInterval(float seconds) const;
};

}  // namespace tarvello
