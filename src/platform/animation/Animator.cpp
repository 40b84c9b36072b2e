/*
 * Runs clips by moving a time along the present one, posing the bound nodes and dispatching the
 * events it passes. While there is something to do, the main loop's animation step calls `Tick`,
 * which takes up a waiting trigger and then lets `Advance` move the time through `MoveTo`; at the
 * end comes `Finish` or another round. Listeners and posed nodes may call back into the animator,
 * so `Stop` and `Rewind` raise `_run`, and a step that finds it changed gives up.
 */
#include "platform/animation/Animator.h"

#include <algorithm>

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/MainLoop.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Animator);

// `MoveTo` relies on the events being sorted to dispatch them in the order they are passed. The
// length grows to cover the last event and key, so a length of 1 with a key at 2 becomes 2.
void FillDefaults(AnimationClip& clip) {
    if (clip.Trigger.empty()) clip.Trigger = clip.Name;
    std::ranges::stable_sort(clip.Events, {}, &AnimationEvent::Time);
    if (!clip.Events.empty()) clip.Length = std::max(clip.Length, clip.Events.back().Time);
    for (const AnimationTrack& track : clip.Tracks) {
        if (!track.Keys.empty()) clip.Length = std::max(clip.Length, track.Keys.back().Time);
    }
}

}  // namespace

void Animator::Describe(Fields& fields) {
    fields("clips", _clips)("initial", _initial)("speed", _speed);
    fields.AfterRead([this] {
        if (GetNode().IsDormant()) CheckClips();
    });
}

void Animator::CheckClips() {
    const auto check = [this](const std::string& state) {
        if (!state.empty() && !HasClip(state)) throw JsonError(fmt::format("there is no clip \"{}\"", state));
    };
    check(_initial);
    for (AnimationClip& clip : _clips) {
        FillDefaults(clip);
        check(clip.Next);
        std::ranges::for_each(clip.From, check);
        Bind(clip);
    }
}

size_t Animator::IndexOf(std::string_view name) const {
    const auto found = std::ranges::find(_clips, name, &AnimationClip::Name);
    return found == _clips.end() ? None : found - _clips.begin();
}

std::vector<TrackBinding> Animator::Bind(const AnimationClip& clip) const {
    std::vector<TrackBinding> bindings;
    for (const AnimationTrack& track : clip.Tracks) {
        Node* node = track.Target.WasGiven() ? track.Target.Get() : &GetNode();
        // A track whose target is missing gets a binding that does nothing, because `Pose` matches
        // bindings and tracks by index.
        bindings.push_back(node ? BindTrack(*node, track.Property) : [](Vec4) {});
    }
    return bindings;
}

void Animator::OnEnable() {
    if (!_playing && !_initial.empty()) Play(_initial);
    Wake();
}

void Animator::OnDisable() {
    Stop();
    _triggers.clear();
    _ticking.Cancel();
}

bool Animator::Start(std::string_view name, float direction) {
    const size_t index = IndexOf(name);
    if (index == None) {
        Log::Warning("'{}' has no clip \"{}\"", GetNode().Path(), name);
        return false;
    }
    // Makes a new list instead of changing the old one: a `Pose` still under way holds the old
    // list, and sees from the pointer that another clip has started. Starting the same clip over
    // keeps its bindings.
    if (index != _state) _bindings = std::make_shared<std::vector<TrackBinding>>(Bind(_clips[index]));
    _state = index;
    _direction = direction;
    _playing = true;
    Wake();
    Rewind();
    return true;
}

void Animator::Stop() {
    _playing = false;
    ++_run;
}

void Animator::Rewind() {
    if (_state == None) return;
    ++_run;
    // The signs of direction and speed combine, so playing backwards at speed -1 runs forwards and
    // starts at 0.
    _time = _direction * _speed < 0 ? _clips[_state].Length : 0;
    _atEdge = true;
    Pose();
}

void Animator::SetTrigger(std::string_view trigger) {
    if (!FindBy(_clips, &AnimationClip::Trigger, trigger)) return;
    if (std::ranges::find(_triggers, trigger) == _triggers.end()) _triggers.emplace_back(trigger);
    Wake();
}

void Animator::ResetTrigger(std::string_view trigger) {
    std::erase(_triggers, trigger);
}

// An animator with nothing to do is not called at all.
void Animator::Wake() {
    // One subscription at a time, or a frame would advance the clip twice. `OnEnable` calls this
    // again for what was asked for while disabled.
    if (!IsActiveAndEnabled() || _ticking.IsActive()) return;
    _ticking = MainLoop::Current().OnAnimate.AddListener(this, [this] { Log::Guarded([this] { Tick(); }); });
}

void Animator::Tick() {
    TakeUpTrigger();
    if (_playing) Advance(Time::Delta() * _speed * _direction);
    // A trigger that the present state does not allow stays in the list and keeps the ticks
    // coming, so it is tried again in the next frame.
    if (!_playing && _triggers.empty()) _ticking.Cancel();
}

void Animator::TakeUpTrigger() {
    for (const std::string& trigger : _triggers) {
        for (const AnimationClip& clip : _clips) {
            const bool allowed = clip.From.empty() || std::ranges::find(clip.From, State()) != clip.From.end();
            if (clip.Trigger != trigger || !allowed) continue;
            // `trigger` refers into the list that is being erased from, so the clip's own string
            // is passed, and the loops are left before `trigger` is used again.
            ResetTrigger(clip.Trigger);
            Play(clip.Name);
            return;
        }
    }
}

void Animator::Advance(float seconds) {
    const unsigned run = _run;
    const float length = _clips[_state].Length;
    const float end = seconds < 0 ? 0 : length;
    const float reached = _time + seconds;
    // A step of 0 does not count as reaching the end, so a clip at speed 0 does not finish, even
    // when it stands at its length.
    const bool atEnd = seconds < 0 ? reached <= 0 : seconds > 0 && reached >= length;

    MoveTo(atEnd ? end : reached);
    if (!atEnd || _run != run) return;
    if (!_clips[_state].Loop) return Finish();

    // Starts the next round from the opposite end. With a length of 2, a step of 0.3 from 1.9
    // first moves to 2 and plays the events up to there, then goes on from 0 to 0.2 and plays
    // those, including one at exactly 0.
    _time = length - end;
    _atEdge = true;
    MoveTo(Repeat(reached, length));
}

void Animator::MoveTo(float time) {
    const unsigned run = _run;
    const float from = std::exchange(_time, time);
    const bool fromEdge = std::exchange(_atEdge, false);
    Pose();

    const size_t count = _clips[_state].Events.size();
    for (size_t index = 0; index < count && _run == run; ++index) {
        // Going backwards, the events are taken from the last to the first, so they are still
        // dispatched in the order in which the time passes them.
        const AnimationEvent& event = _clips[_state].Events[time < from ? count - 1 - index : index];
        const bool passed = event.Time >= std::min(from, time) && event.Time <= std::max(from, time);
        // An event at exactly `from` was already played by the step that ended there. With steps
        // from 0 to 1 and from 1 to 2, an event at 1 plays in the first alone; at the edge of a
        // pass no step came before, so it is due.
        if (passed && (event.Time != from || fromEdge)) OnEvent.Dispatch(std::string{event.Name});
    }
}

void Animator::Finish() {
    Stop();
    // Read after `Stop` has raised it, so it shows what the `OnEnd` listeners do. If they start or
    // stop something, that stands and `Next` is not played.
    const unsigned run = _run;
    OnEnd.Dispatch(std::string{State()});
    if (_run == run && !_clips[_state].Next.empty()) Play(_clips[_state].Next);
}

// Activating a node runs game code, which may start another clip.
void Animator::Pose() {
    // This copy keeps the bindings alive while they run, even if one of them starts another clip;
    // the loop then ends at the comparison with `_bindings`.
    const auto bindings = _bindings;
    const AnimationClip& clip = _clips[_state];
    const float rate = clip.PosesPerSecond;
    // Rounds up to the next pose: at 10 poses a second, 0.34 shows the pose of 0.4. With a length
    // of 0.35 the limit gives 0.35, so the last pose is reached, where rounding down would stay at
    // 0.3.
    const float time = rate > 0 ? std::min(std::ceil(_time * rate) / rate, clip.Length) : _time;
    for (size_t index = 0; index < bindings->size() && bindings == _bindings; ++index) {
        (*bindings)[index](_clips[_state].Tracks[index].ValueAt(time));
    }
}

}  // namespace tarvello
