/*
 * Checks when routines, timers, asynchronous results and reactive values call back, and when they
 * fall silent. Steps are written to one string together with the frame they ran in, so a single
 * comparison covers order and timing. Sixty frames make a second here. Routines and timers belong
 * to an owner, and they end with it.
 */
#include "platform/reactive/Routine.h"

#include "platform/reactive/Async.h"
#include "platform/reactive/ReactiveCommand.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

class Routines : public StageTest {
protected:
    void Note(std::string_view step) { _steps += fmt::format("{}@{} ", step, Time::Frame()); }

    Routine Inner(bool fail) {
        co_await Seconds(0.5);
        if (fail) throw std::runtime_error("inner failed");
        Note("inner");
    }

    // Goes through the kinds of wait in turn. NextFrame ends in frame 1 and EndOfFrame still in
    // frame 1, Inner's half second adds 30 frames, and Until holds it back to frame 40 at the
    // earliest.
    Routine Outer(Async<int> answer, bool fail) {
        Note("start");
        co_await NextFrame();
        Note("next");
        co_await EndOfFrame();
        Note("end");
        co_await Inner(fail);
        co_await Until([this] { return Time::Frame() >= 40; });
        Note(std::to_string(co_await answer));
    }

    // The unused parameter lives as long as the coroutine's frame, so the pointer's use count
    // tells whether that frame has been destroyed.
    Routine Hold(std::shared_ptr<int> /*held*/) {
        co_await Inner(false);
        Note("late");
    }

    Scope _owner;
    std::string _steps;
};

TEST_F(Routines, ResumeInTheFrameThatEachWaitPromises) {
    const Async<int> answer;
    const Subscription run = StartRoutine(_owner, Outer(answer, false));
    RunFrames(50);
    EXPECT_TRUE(run.IsActive());

    // The routine waits on its own copy of the answer. Completing this one reaches it, because
    // copies share their state.
    answer.Complete(7);
    RunFrames();

    EXPECT_EQ(_steps, "start@0 next@1 end@1 inner@31 7@51 ");
    EXPECT_FALSE(run.IsActive());
}

TEST_F(Routines, AFailureEndsTheCallersTooAndIsLogged) {
    // The answer is there already, so only the exception from Inner can keep the later steps from
    // being noted.
    StartRoutine(_owner, Outer(Async<int>::Completed(7), true));
    RunFrames(60);

    EXPECT_EQ(_steps, "start@0 next@1 end@1 ");
    EXPECT_TRUE(_log.TakeError("inner failed"));
}

TEST_F(Routines, GoWithTheirOwnerOrHandleAndLetGoOfWhatTheyHold) {
    const auto held = std::make_shared<int>();
    auto owner = std::make_unique<Owner>();
    StartRoutine(*owner, Hold(held));
    After(0.1, {*owner, [this] { Note("timer"); }});
    StartRoutine(_owner, Hold(held)).Cancel();

    owner.reset();
    RunFor(1);

    EXPECT_EQ(_steps, "");
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(Routines, GameTimeFollowsTheScaleAndSitsOutAStall) {
    Time::SetScale(0.5f);
    After(1, {_owner, [this] { Note("game"); }});
    AfterReal(1, {_owner, [this] { Note("real"); }});
    RunFor(2);
    // At half speed, one second of game time takes two real ones, or 120 frames.
    EXPECT_EQ(_steps, "real@60 game@120 ");

    _steps.clear();
    After(1, {_owner, [this] { Note("game"); }});
    EveryReal(1, {_owner, [this] { Note("tick"); }});
    _clock.Advance(100);
    RunFrames(61);
    // The stall of 100 s brings one tick, not a hundred, and the next follows 60 frames later. The
    // game timer needs 120 ordinary frames and would have fired had the stall counted.
    EXPECT_EQ(_steps, "tick@121 tick@181 ");
}

TEST_F(Routines, WhenAllWaitsForTheLastPartAndReplaysToLateSubscribers) {
    const Async<> slow;
    const Async<> all = WhenAll({Async<>::Completed(), slow});
    all.Then(_owner, [this] { Note("early"); });
    EXPECT_FALSE(all.IsDone());

    slow.Complete();
    // A second completion changes nothing: "early" is noted once.
    slow.Complete();
    all.Then(_owner, [this] { Note("late"); });

    EXPECT_EQ(_steps, "early@0 late@0 ");
}

TEST_F(Routines, ReactiveValuesReportChangesOnly) {
    std::vector<int> seen, watched;
    ReactiveProperty<int> value;
    value.Subscribe(_owner, [&](int now) { seen.push_back(now); });
    Watch([&] { return value.Value(); }, {_owner, [&](int now) { watched.push_back(now); }});

    value.Set(0);
    value.Set(0);
    value.Set(4);
    value.SetAndNotify(4);
    value.Subscribe(_owner, [&](int now) { seen.push_back(-now); });
    RunFrames(3);

    // A subscriber gets the current value at once, then changes, and also a repeated value if
    // SetAndNotify forces it. Watch compares results and so passes over the second 4.
    EXPECT_EQ(seen, (std::vector{0, 4, 4, -4}));
    EXPECT_EQ(watched, (std::vector{0, 4}));
}

}  // namespace
}  // namespace tarvello
