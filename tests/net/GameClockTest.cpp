/*
 * Checks that the game's clock ticks evenly while the server's time is being synchronised, and
 * that it follows the server when the two differ widely. RunWithServer plays frames and answers
 * time requests as they come.
 */
#include "core/game/ApplicationSignals.h"
#include "core/time/ITimerManager.h"
#include "net/NetTest.h"
#include "platform/reactive/Time.h"

namespace tarvello {

namespace {

using testing::AllOf;
using testing::Each;
using testing::Ge;
using testing::Le;

class GameClock : public NetTest {
protected:
    /// With a server that answers at once, and whose clock differs from the game's by so many seconds.
    void RunWithServer(double seconds, double lead) {
        const double end = Time::Real() + seconds;
        while (Time::Real() < end) {
            RunFrames();
            Get<UpdateTickSignal>().Dispatch();
            // The server tells whole seconds, so a lead of a fraction can put its answer a second
            // off the game's.
            if (!_http.Waiting.empty()) Answer(fmt::format("{:.0f}", std::floor(LoginTime + Time::Real() + lead)));
        }
    }
};

TEST_F(GameClock, KeepsItsBeatWhileTheServersTimeComes) {
    std::vector<int64_t> steps;
    std::vector<double> gaps;
    // The mutable captures hold the previous tick, so each call records the step in seconds and
    // the real time between ticks.
    Get<ServerTimeTickSignal>().AddListener(_scope, [&, last = LoginTime, at = Time::Real()](int64_t now) mutable {
        steps.push_back(now - std::exchange(last, now));
        gaps.push_back(Time::Real() - std::exchange(at, Time::Real()));
    });
    Get<ITimerManager>().StartSyncServerTimeTimer();
    for (const double lead : {0.1, 0.9, -0.4}) RunWithServer(20, lead);
    // Three runs of 20 s make 60 ticks, of which one may be missing at the edges.
    EXPECT_GE(steps.size(), 59u);
    EXPECT_THAT(steps, Each(1));
    EXPECT_THAT(gaps, Each(AllOf(Ge(0.95), Le(1.05))));

    // A lead of 30 s is a real difference, so here the clock has to give up its even beat and
    // catch up.
    RunWithServer(20, 30);
    EXPECT_NEAR(static_cast<double>(Get<ITimerManager>().CurrentUTC() - LoginTime), Time::Real() + 30, 2);
}

}  // namespace

}  // namespace tarvello
