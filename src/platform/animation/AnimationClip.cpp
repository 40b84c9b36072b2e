/*
 * Reads and writes animation clips and works out a track's value at a given time. The text of a
 * key becomes a time and a `Vec4`, whatever kind of value it held, so `ValueAt` can blend numbers,
 * vectors and colours in the same way. That needs keys in the order of their times, which
 * `AnimationTrack::Describe` checks after reading.
 */
#include "platform/animation/AnimationClip.h"

#include <algorithm>

#include "platform/animation/Tween.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {

void Codec<Keyframe>::Read(const Json& json, Keyframe& key, const ReadContext& context) {
    const std::vector<std::string> sides = Split(json.AsText(), ':');
    const std::vector<std::string> words = SplitWords(sides.back());
    if (sides.size() != 2 || words.empty() || words.size() > 4) json.Reject("\"time: value\"");

    key = {FromJson<float>(sides.front())};
    if (const std::optional<bool> flag = TryParse<bool>(words.front())) {
        key.Value = Vec4{*flag ? 1.0f : 0.0f};
    } else if (!TryParse<float>(words.front())) {
        key.Value = TweenValue{FromJson<Color>(Trim(sides.back()), context)}.Parts;
    } else if (words.size() == 1) {
        key.Value = Vec4{FromJson<float>(words.front())};
    } else {
        // "1: 0.5 2" gives (0.5, 2, 0, 0): the parts that are not given keep the zero set above,
        // whereas a lone number fills all four.
        for (size_t part = 0; part < words.size(); ++part) key.Value[part] = FromJson<float>(words[part]);
    }
}

Json Codec<Keyframe>::Write(const Keyframe& key) {
    // Writes four numbers whatever was read, so "2: 5" becomes "2: 5 5 5 5", which reads back as
    // the same value.
    return fmt::format("{}: {} {} {} {}", key.Time, key.Value.x, key.Value.y, key.Value.z, key.Value.w);
}

void AnimationTrack::Describe(Fields& fields) {
    fields("target", Target)("property", Property)("keys", Keys)("ease", Easing);
    fields.AfterRead([this] {
        if (Keys.empty() || !std::ranges::is_sorted(Keys, {}, &Keyframe::Time)) {
            throw JsonError("a track needs keys, in the order of their times");
        }
    });
}

Vec4 AnimationTrack::ValueAt(float time) const {
    if (Keys.empty()) return Vec4{0};
    // Finds the first key strictly later than `time`, so `from` and `to` cannot share a time, and
    // the last of several keys at one time counts. With keys "0: 0" and "2: 360" and linear
    // easing, 0.5 gives a quarter of the way, 90.
    const auto to = std::ranges::upper_bound(Keys, time, {}, &Keyframe::Time);
    if (to == Keys.begin()) return to->Value;
    const auto from = to - 1;
    // A node is either active or not, so this property holds the earlier key's value until the
    // next key is reached instead of blending.
    if (to == Keys.end() || Property == "active") return from->Value;
    return LerpUnclamped(from->Value, to->Value, ApplyEase(Easing, InverseLerp(from->Time, to->Time, time)));
}

void AnimationEvent::Describe(Fields& fields) {
    fields("time", Time)("name", Name);
}

void AnimationClip::Describe(Fields& fields) {
    fields("name", Name)("trigger", Trigger)("from", From)("next", Next)("length", Length)("loop", Loop);
    fields("posesPerSecond", PosesPerSecond)("tracks", Tracks)("events", Events);
}

}  // namespace tarvello
