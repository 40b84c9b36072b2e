/*
 * Builds curves from keys, evaluates them, and reads and writes them as JSON. Keys are sorted by
 * time on construction, and the binary search in `Evaluate` relies on that order. Both ways of
 * reading a curve end in that constructor.
 */
#include "platform/animation/Curve.h"

#include <algorithm>

#include "platform/json/Fields.h"

namespace tarvello {

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)) {
    // The sort is stable, so keys of equal time keep their given order and make a jump there.
    std::ranges::stable_sort(_keys, {}, &Key::Time);
}

Curve Curve::Linear(std::vector<Key> keys) {
    Curve curve{std::move(keys)};
    for (size_t index = 1; index < curve._keys.size(); ++index) {
        Key& from = curve._keys[index - 1];
        Key& to = curve._keys[index];
        // Two keys at the same time get slope 0 here, as the division would have no span.
        from.OutSlope = to.InSlope = to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
    }
    return curve;
}

float Curve::Evaluate(float time) const {
    if (_keys.empty()) return 0;
    // The first key later than `time`. A key at exactly `time` thus becomes `from`, and `span`
    // below is above 0.
    const auto to = std::ranges::upper_bound(_keys, time, {}, &Key::Time);
    if (to == _keys.begin()) return to->Value;
    const auto from = to - 1;
    if (to == _keys.end()) return from->Value;

    // A cubic Hermite segment.
    const float span = to->Time - from->Time;
    // With flat keys 0 0 and 0.2 1, time 0.1 gives t = 0.5 and the value 0.5.
    const float t = (time - from->Time) / span;
    const float slopes = span * t * (1 - t) * ((1 - t) * from->OutSlope - t * to->InSlope);
    return from->Value + (to->Value - from->Value) * t * t * (3 - 2 * t) + slopes;
}

void Codec<Curve>::Read(const Json& json, Curve& curve, const ReadContext& context) {
    std::vector<Curve::Key> keys;
    bool linear = false;
    codecs::ForEachItem(json, context, [&](const Json& item) {
        // Only accepted before the first key; later it would be read as numbers.
        if (keys.empty() && item == "linear") {
            linear = true;
            return;
        }
        const auto parts = FromJson<std::vector<float>>(item, context);
        if (parts.size() < 2 || parts.size() > 4) item.Reject("a time, a value and up to two slopes");
        const bool sloped = parts.size() > 2;
        // With three numbers, `parts.back()` is `parts[2]`, so one slope serves both sides.
        keys.push_back({parts[0], parts[1], sloped ? parts[2] : 0, sloped ? parts.back() : 0});
    });
    curve = linear ? Curve::Linear(std::move(keys)) : Curve{std::move(keys)};
}

Json Codec<Curve>::Write(const Curve& curve) {
    Json::Array keys;
    for (const auto& [time, value, in, out] : curve.Keys()) keys.push_back(ToJson(std::array{time, value, in, out}));
    return keys;
}

}  // namespace tarvello
