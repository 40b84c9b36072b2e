#pragma once

#include "platform/animation/Tween.h"

namespace tarvello {

class Node;

/// Starts tweens, and finds them again by their target. Each ends, silently, with its owner.
namespace Tweens {

Tween ToValue(const OwnedBy& owner, std::function<TweenValue()> get, std::function<void(TweenValue)> set,
              TweenValue end, float duration);

/// Moves a float, vector or colour from what `get()` gives when the tween first moves.
///
///     Tweens::To(this, [this] { return _alpha; }, [this](float alpha) { SetAlpha(alpha); }, 1, 0.3f);
template <class Get, class Set, class T = std::decay_t<std::invoke_result_t<Get&>>>
Tween To(const OwnedBy& owner, Get get, Set set, std::type_identity_t<T> end, float duration) {
    return ToValue(
        owner, std::move(get), [set = std::move(set)](TweenValue value) mutable { set(value.As<T>()); }, end, duration);
}

template <class T, class Set>
Tween Between(const OwnedBy& owner, T start, std::type_identity_t<T> end, float duration, Set set) {
    return To(
        owner, [start] { return start; }, std::move(set), end, duration);
}

/// Turns a tween into a punch: the value swings by the end value around its start, ever less, and comes to rest there.
/// `vibrato` is swings per second; `elasticity`, from 0 to 1, is how far it swings to the other side.
Tween AsPunch(const Tween& tween, int vibrato = 10, float elasticity = 1);

/// Turns a tween of a position into hops of that height along y.
Tween AsJump(const Tween& tween, float height, int jumps);

TweenSequence Sequence(const OwnedBy& owner);

// The node is the owner and the target.
Tween LocalMove(Node& node, Vec3 position, float duration);
Tween Scale(Node& node, Vec3 scale, float duration);
Tween Scale(Node& node, float scale, float duration);

/// To local Euler angles. The whole way: from 0 to 720 is two turns. With `SetRelative`, by that much.
Tween RotateBeyond360(Node& node, Vec3 degrees, float duration);

/// Squashes it, and lets it spring back to scale 1.
Tween Bounce(Node& node);
Tween PunchScale(Node& node, Vec3 punch, float duration, int vibrato = 10, float elasticity = 1);
Tween PunchPosition(Node& node, Vec3 punch, float duration, int vibrato = 10, float elasticity = 1);
Tween LocalJump(Node& node, Vec3 position, float height, int jumps, float duration);

// For every tween of that target.
void Kill(const OwnedBy& target, bool complete = false);
void Pause(const OwnedBy& target);
void Resume(const OwnedBy& target);

}  // namespace Tweens
}  // namespace tarvello
