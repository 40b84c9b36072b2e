#pragma once

#include <gtest/gtest.h>

#include "platform/reactive/MainLoop.h"
#include "platform/scene/Stage.h"
#include "support/LogWatch.h"

namespace tarvello {

/// A fixture with a main loop on a virtual clock and an empty scene, but no window, assets or sound.
class StageTest : public testing::Test {
protected:
    static constexpr double FrameSeconds = 1.0 / 60;

    Scene& GetScene() { return _stage.GetScene(); }
    Node& Root() { return GetScene().Root(); }

    void RunFrames(int count = 1) {
        for (int frame = 0; frame < count; ++frame) {
            _clock.Advance(FrameSeconds);
            _stage.RunFrame();
        }
    }

    void RunFor(double seconds) { RunFrames(static_cast<int>(std::lround(seconds / FrameSeconds))); }

    LogWatch _log;
    VirtualClock _clock;
    MainLoop _loop{_clock, 1};
    Injector _services;
    Stage _stage{_services};
};

}  // namespace tarvello
