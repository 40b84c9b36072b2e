#pragma once

#include <string>
#include <vector>

#include "platform/animation/Ease.h"
#include "platform/json/Codec.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"

namespace tarvello {

class Fields;
class Node;

struct Keyframe {
    float Time = 0;
    Vec4 Value{0};
};

/// "time: value", where the value is up to four numbers (one stands for all), "true", "false" or a colour.
template <>
struct Codec<Keyframe> {
    static void Read(const Json& json, Keyframe& key, const ReadContext& context);
    static Json Write(const Keyframe& key);
};

/// The keys of one property of one node.
struct AnimationTrack {
    void Describe(Fields& fields);

    /// Holds the first and the last key beyond them.
    Vec4 ValueAt(float time) const;

    Ref<Node> Target;  ///< The animator's own node when none is given.

    /// The local "position", "rotation" or "scale", or one axis of it ("position.y"); "active"; or a float, vector or
    /// colour field of a component, as "alpha" or "Image.color".
    std::string Property;
    std::vector<Keyframe> Keys;
    Ease Easing = Ease::Linear;  ///< From each key to the next.
};

struct AnimationEvent {
    void Describe(Fields& fields);

    float Time = 0;
    std::string Name;
};

/// A state of an `Animator`, and what it shows.
struct AnimationClip {
    void Describe(Fields& fields);

    std::string Name;
    std::string Trigger;            ///< What starts it; its name unless given.
    std::vector<std::string> From;  ///< The states in which that trigger is taken up; any, when empty.
    std::string Next;               ///< The state that follows its end.
    float Length = 0;               ///< At least up to its last key and event.
    bool Loop = false;
    float PosesPerSecond = 0;  ///< 0 for one in each frame. What moves slowly needs fewer, and costs less then.
    std::vector<AnimationTrack> Tracks;
    std::vector<AnimationEvent> Events;
};

}  // namespace tarvello
