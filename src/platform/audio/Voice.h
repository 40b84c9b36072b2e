#pragma once

#include <atomic>
#include <span>

#include "platform/audio/VorbisStream.h"

namespace tarvello {

/// One playing of one clip. The main thread turns its knobs, the audio thread mixes it.
class Voice {
public:
    static constexpr int OutputRate = 48000;

    explicit Voice(const AudioClipRef& clip) : _stream(clip) {}

    std::atomic<float> Gain = 0;
    std::atomic<float> Pitch = 1;
    std::atomic<bool> Loop = false;

    /// It fades out over one buffer, since a cut would click.
    void Stop() { _stopping = true; }
    bool HasEnded() const { return _ended; }

    /// Adds its next samples to `output`.
    void MixInto(std::span<Vec2> output);

private:
    Vec2 Pull();

    std::atomic<bool> _stopping = false;
    std::atomic<bool> _ended = false;

    // The audio thread's own.
    VorbisStream _stream;
    std::optional<float> _lastGain;
    Vec2 _previous{};
    Vec2 _next{};
    float _between = 1;
};

}  // namespace tarvello
