/*
 * Starts tweens and drives them once per animation step of the main loop. The `To` helpers,
 * `ToValue` and `Sequence` create runs and add them to a `TweenList`, which owns them while
 * callers get weak handles. The list advances its runs in order and drops those that have ended,
 * failed or been taken into a sequence. Punches and jumps are ordinary value tweens whose path is
 * replaced. `Kill`, `Pause` and `Resume` look runs up by their first owner.
 */
#include "platform/animation/Tweens.h"

#include "platform/animation/TweenRun.h"
#include "platform/log/Log.h"
#include "platform/reactive/MainLoop.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// The main loop's tweens, in the order in which they were started.
class TweenList final : public Owner {
public:
    TweenList() { MainLoop::Current().OnAnimate.AddListener(this, &TweenList::Advance); }

    static TweenList& Current() { return MainLoop::Current().Attached<TweenList>(); }

    std::weak_ptr<TweenRun> Add(std::shared_ptr<TweenRun> run) { return _runs.emplace_back(std::move(run)); }

    // Returns handles in a list of their own, so that callbacks made while going through them may
    // start tweens. Slots can be null here when this is called during `Advance`.
    std::vector<Tween> Of(const OwnedBy& target) const {
        std::vector<Tween> tweens;
        for (const auto& run : _runs) {
            if (run && !run->InSequence && run->Owners.front() == target.GetLifetime()) tweens.emplace_back(run);
        }
        return tweens;
    }

private:
    void Advance() {
        // The count is taken beforehand, so a tween started by a callback first moves in the next
        // step. Indices are used because such a start may reallocate `_runs`.
        for (size_t index = 0, count = _runs.size(); index < count; ++index) {
            TweenRun& run = *_runs[index];
            // Stays true if the step throws, and the run is then dropped instead of failing again
            // each frame.
            bool failed = true;
            Log::Guarded([&] {
                if (!run.InSequence) run.Advance(run.Unscaled ? Time::UnscaledDelta() : Time::Delta());
                failed = false;
            });
            // Moved out first: what a run holds may start another as it dies.
            if (failed || run.InSequence || !run.IsLive()) std::exchange(_runs[index], nullptr).reset();
        }
        // Slots are only emptied in the loop and removed here, so that the indices hold while it
        // runs.
        std::erase(_runs, nullptr);
    }

    std::vector<std::shared_ptr<TweenRun>> _runs;
};

Tween OfNode(Node& node, Vec3 (Node::*get)() const, void (Node::*set)(Vec3), Vec3 end, float duration) {
    // The bound functions keep a plain pointer to the node. The node is the owner too, so the run
    // stops being live with it and no longer calls them.
    return Tweens::To(node, std::bind_front(get, &node), std::bind_front(set, &node), end, duration);
}

/// The swings grow longer as they grow weaker: the first takes one part of the time, the second two, and so on.
float PunchShare(float share, int swings, float elasticity) {
    // Where a swing ends. With 4 swings the peaks are 1, -0.75 times the elasticity, 0.5 and 0;
    // the last is 0 so that the value comes to rest.
    const auto peak = [&](int swing) {
        if (swing < 0 || swing >= swings - 1) return 0.0f;
        const float strength = 1 - static_cast<float>(swing) / swings;
        return swing % 2 == 0 ? strength : -strength * elasticity;
    };
    // 4 swings take 1 + 2 + 3 + 4 = 10 parts. At share 0.5 that is 5 parts: the first two swings
    // use up 3, and the third is 2 of its 3 parts along.
    float parts = share * swings * (swings + 1) / 2;
    int swing = 0;
    while (swing < swings - 1 && parts > swing + 1) parts -= ++swing;
    return LerpUnclamped(peak(swing - 1), peak(swing), ApplyEase(Ease::OutQuad, parts / (swing + 1)));
}

}  // namespace

Tween Tweens::ToValue(const OwnedBy& owner, std::function<TweenValue()> get, std::function<void(TweenValue)> set,
                      TweenValue end, float duration) {
    return Tween{TweenList::Current().Add(
        std::make_shared<ValueRun>(owner, duration, end.Parts, std::move(get), std::move(set)))};
}

Tween Tweens::AsPunch(const Tween& tween, int vibrato, float elasticity) {
    // 10 per second over 0.5 s makes 5 swings. The duration is read now and covers the loops set
    // so far; the upper bound also holds for an endless tween, whose duration is infinite.
    const int swings = Clamp(SaturatingCast<int>(vibrato * tween.Duration()), 2, 1000);
    // Relative, so that the end value is an offset from the start; linear, because `PunchShare`
    // does its own easing.
    return tween.SetRelative().SetEase(Ease::Linear).SetPath([=](Vec4 start, Vec4 end, float share) {
        return LerpUnclamped(start, end, PunchShare(share, swings, Clamp01(elasticity)));
    });
}

Tween Tweens::AsJump(const Tween& tween, float height, int jumps) {
    return tween.SetEase(Ease::Linear).SetPath([=](Vec4 start, Vec4 end, float share) {
        // The share within the current hop. With 2 jumps, share 0.25 is the middle of the first,
        // where 4 * 0.5 * 0.5 = 1 gives the full height.
        const float hop = Repeat(share * std::max(jumps, 1), 1);
        return share == 1 ? end : LerpUnclamped(start, end, share) + Vec4{0, 4 * height * hop * (1 - hop), 0, 0};
    });
}

TweenSequence Tweens::Sequence(const OwnedBy& owner) {
    return TweenSequence{TweenList::Current().Add(std::make_shared<SequenceRun>(owner))};
}

Tween Tweens::LocalMove(Node& node, Vec3 position, float duration) {
    return OfNode(node, &Node::LocalPosition, &Node::SetLocalPosition, position, duration);
}

Tween Tweens::Scale(Node& node, Vec3 scale, float duration) {
    return OfNode(node, &Node::LocalScale, &Node::SetLocalScale, scale, duration);
}

Tween Tweens::Scale(Node& node, float scale, float duration) {
    return Scale(node, Vec3{scale}, duration);
}

Tween Tweens::RotateBeyond360(Node& node, Vec3 degrees, float duration) {
    return OfNode(node, &Node::LocalEuler, &Node::SetLocalEuler, degrees, duration);
}

Tween Tweens::Bounce(Node& node) {
    // The second tween reads its start value when it first moves, and so takes over from the
    // squashed scale.
    return Sequence(&node)
        .Append(Scale(node, {1.2f, 0.85f, 1}, 0.2f).SetEase(Ease::InSine))
        .Append(Scale(node, 1, 0.2f).SetEase(Ease::OutBack));
}

Tween Tweens::PunchScale(Node& node, Vec3 punch, float duration, int vibrato, float elasticity) {
    return AsPunch(Scale(node, punch, duration), vibrato, elasticity);
}

Tween Tweens::PunchPosition(Node& node, Vec3 punch, float duration, int vibrato, float elasticity) {
    return AsPunch(LocalMove(node, punch, duration), vibrato, elasticity);
}

Tween Tweens::LocalJump(Node& node, Vec3 position, float height, int jumps, float duration) {
    return AsJump(LocalMove(node, position, duration), height, jumps);
}

// Reaches a sequence through its own owner, but not the tweens inside it. An owner added by
// `While` does not count as a target.
void Tweens::Kill(const OwnedBy& target, bool complete) {
    for (const Tween& tween : TweenList::Current().Of(target)) tween.Kill(complete);
}

void Tweens::Pause(const OwnedBy& target) {
    for (const Tween& tween : TweenList::Current().Of(target)) tween.Pause();
}

void Tweens::Resume(const OwnedBy& target) {
    for (const Tween& tween : TweenList::Current().Of(target)) tween.Play();
}

}  // namespace tarvello
