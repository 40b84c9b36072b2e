#pragma once

#include <mutex>
#include <vector>

#include "platform/audio/Voice.h"

namespace tarvello {

/// Sums the voices that are playing, for the sound device or for whoever else calls `Mix`.
class AudioOutput {
public:
    ~AudioOutput();

    /// Has the sound device call `Mix` from now on. False when there is none.
    bool OpenDevice();
    void SetPaused(bool paused);

    /// It sounds until it ends or is stopped.
    void Add(std::shared_ptr<Voice> voice);

    /// Fills `output` with left and right samples at `Voice::OutputRate`. Any one thread may call it.
    void Mix(std::span<Vec2> output);

private:
    uint32_t _device = 0;
    std::mutex _mutex;
    std::vector<std::shared_ptr<Voice>> _voices;
};

}  // namespace tarvello
