/*
 * Resamples the decoded clip to the output rate by blending neighbouring samples, and slides the
 * gain across each buffer to avoid clicks.
 */
#include "platform/audio/Voice.h"

#include "platform/values/Numbers.h"

namespace tarvello {

void Voice::MixInto(std::span<Vec2> output) {
    // Read once: a Stop that comes in mid-buffer must wait for the next one to fade.
    const bool stopping = _stopping;
    const float target = stopping ? 0 : Gain.load();
    // A clip of 44100 Hz at pitch 1 advances 0.91875 samples per output sample.
    const float step = Pitch * static_cast<float>(_stream.SampleRate()) / OutputRate;

    float gain = std::exchange(_lastGain, target).value_or(target);
    const float ramp = (target - gain) / static_cast<float>(output.size());
    for (Vec2& sample : output) {
        for (; _between >= 1; _between -= 1) _previous = std::exchange(_next, Pull());
        if (_ended) return;
        gain += ramp;
        sample += LerpUnclamped(_previous, _next, _between) * gain;
        _between += step;
    }
    if (stopping) _ended = true;
}

Vec2 Voice::Pull() {
    std::optional<Vec2> sample = _stream.Next();
    if (!sample && Loop) {
        _stream.Rewind();
        // A clip that is empty even after rewinding ends here, instead of looping forever.
        sample = _stream.Next();
    }
    if (!sample) _ended = true;
    return sample.value_or(Vec2{0});
}

}  // namespace tarvello
