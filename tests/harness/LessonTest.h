#pragma once

#include "harness/CityTest.h"
#include "harness/PointerFollower.h"

namespace tarvello {

/// A play test of the tutorial or the hints, with a player who follows the pointer.
class LessonTest : public CityTest {
protected:
    using Condition = std::function<bool()>;

    /// The number of the step or the hint that is running.
    using Stage = std::function<int()>;

    void MakeMoves(int count);

    /// From now on, one picture of each kind of gesture in each stage.
    void TakePictures(std::string prefix, Stage stage);

    /// Restarts the game in the middle of every stage, each time a little later.
    void PlayWithRestarts(const Stage& stage, const Condition& done);

    /// A touch of some kind, somewhere, comes before each move.
    void PlayAmongStrayTouches(int seed, const Condition& done);

    void ForgiveSkippedSteps() { std::ignore = Logged().TakeError(" skipped."); }

    bool IsBeingLed();

    /// As a player does between two hints, of which the second waits for that.
    void CloseWhatIsOpen();

    /// Nothing points any more, and nothing is locked.
    void ExpectTheCityIsThePlayers();

    PointerFollower Player{*this};
};

}  // namespace tarvello
