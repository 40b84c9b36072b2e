#pragma once

#include <algorithm>
#include <chrono>
#include <thread>

namespace tarvello {

/// Keeps the frames to an even beat. Where the display gives the beat, it only has to catch one that does not wait.
class FramePacer {
public:
    /// For how many refreshes of the display each frame is shown: as many as leave at least the wanted rate. But a
    /// frame lasts 10 ms or more, since a tap that comes and goes within one would pass for a slip otherwise.
    static int RefreshesPerFrame(int refreshRate, int framesPerSecond) {
        constexpr int Rounding = 1;  // A display of 119.9 Hz may say 119.
        constexpr int MostFrames = 100;
        if (framesPerSecond <= 0) return 1;
        const int refreshes = std::max((refreshRate + Rounding) / framesPerSecond, 1);
        return refreshRate + Rounding > MostFrames * refreshes ? refreshes + 1 : refreshes;
    }

    /// Sleeps away what is left of the frame. The deadlines are even, but lost time is never made up for.
    void Wait(int framesPerSecond) {
        // Even unpaced frames have a limit, in case the display does not hold them back.
        const auto period =
            Clock::duration{std::chrono::seconds{1}} / (framesPerSecond > 0 ? framesPerSecond : Fastest);
        _deadline = std::max(_deadline + period, Clock::now());
        std::this_thread::sleep_until(_deadline);
    }

private:
    using Clock = std::chrono::steady_clock;
    static constexpr int Fastest = 240;

    Clock::time_point _deadline = Clock::now();
};

}  // namespace tarvello
