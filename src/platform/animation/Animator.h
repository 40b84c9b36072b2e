#pragma once

#include "platform/animation/AnimationClip.h"
#include "platform/animation/TrackBinding.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// Plays one of its clips at a time, in game time, while it is enabled. Being disabled stops it and clears its
/// triggers.
///
///     <Animator initial="Idle">
///       <Clips>
///         <Clip name="Idle"/>
///         <Clip name="buildGears" trigger="Work" loop="true">
///           <Tracks><Track target="#gear" property="rotation.z" keys="0: 0, 2: 360"/></Tracks>
///           <Events><Event time="1" name="Clank"/></Events>
///         </Clip>
///       </Clips>
///     </Animator>
class Animator final : public Component {
public:
    void Describe(Fields& fields) override;

    /// The clip that it plays whenever it is enabled.
    void SetInitial(std::string name) { _initial = std::move(name); }
    bool HasClip(std::string_view name) const { return IndexOf(name) != None; }

    /// Starts the clip over, and shows its first pose at once. An unknown name is logged, and gives false.
    bool Play(std::string_view name) { return Start(name, 1); }
    bool PlayBackwards(std::string_view name) { return Start(name, -1); }

    /// Leaves everything as it stands.
    void Stop();

    /// Back to the first pose of the present state, playing or not.
    void Rewind();

    bool IsPlaying() const { return _playing; }
    bool IsPlaying(std::string_view name) const { return IsPlaying() && State() == name; }

    /// The clip that is playing, or played last; empty before the first.
    std::string_view State() const { return _state == None ? std::string_view{} : _clips[_state].Name; }

    /// Taken up in the frame's animation step, or later, once the state allows it. One that no clip has is ignored.
    void SetTrigger(std::string_view trigger);
    void ResetTrigger(std::string_view trigger);

    /// A negative speed runs backwards.
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }

    /// With the event's name.
    Signal<const std::string&> OnEvent;

    /// With the name of a clip that does not loop, when it has run to its end.
    Signal<const std::string&> OnEnd;

private:
    static constexpr size_t None = -1;

    void OnEnable() override;
    void OnDisable() override;

    size_t IndexOf(std::string_view name) const;
    void CheckClips();
    std::vector<TrackBinding> Bind(const AnimationClip& clip) const;
    bool Start(std::string_view name, float direction);
    void Wake();
    void TakeUpTrigger();
    void Tick();
    void Advance(float seconds);
    void MoveTo(float time);
    void Finish();
    void Pose();

    std::vector<AnimationClip> _clips;
    std::string _initial;
    float _speed = 1;

    size_t _state = None;
    std::shared_ptr<const std::vector<TrackBinding>> _bindings;
    std::vector<std::string> _triggers;
    float _time = 0;
    float _direction = 1;
    Subscription _ticking;
    bool _playing = false;
    bool _atEdge = true;  // Nothing of this pass has played yet, so an event at exactly `_time` is still due.
    unsigned _run = 0;    // Tells a step that a listener has started or stopped something.
};

}  // namespace tarvello
