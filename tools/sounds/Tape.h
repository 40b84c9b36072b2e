#pragma once

#include <vector>

#include <glm/glm.hpp>

#include "base/Files.h"

namespace tarvello::tools {

constexpr int SampleRate = 44100;

inline size_t ToFrames(float seconds) {
    return static_cast<size_t>(std::max(0.0, double{seconds} * SampleRate));
}

/// A stereo recording that grows as sounds are mixed into it.
class Tape {
public:
    /// `pan` runs from -1, left, to 1, right.
    void Mix(float start, const std::vector<float>& samples, float pan);

    /// `room` is about how many seconds it rings.
    void AddReverb(float amount, float room);

    /// Folds whatever lies beyond `seconds` onto the start, so that the tape repeats without a seam.
    void Loop(float seconds);

    /// Cuts the silence off the end and fades what is left of it.
    void Trim();

    /// Brings the loudest stretch of `window` seconds to `decibels`, or as near as the peaks allow.
    void Normalise(float decibels, float window);

    Bytes ToOggVorbis() const;

private:
    float Peak() const;

    std::vector<glm::vec2> _frames;
};

}  // namespace tarvello::tools
