#pragma once

#include <algorithm>
#include <chrono>
#include <thread>

namespace tarvello {

/// Sleeps away what is left of each frame. The deadlines keep an even beat, but lost time is never made up for.
class FramePacer {
public:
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
