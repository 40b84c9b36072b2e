#pragma once

#include "harness/CityTest.h"

namespace tarvello {

/// A play test that wears the game out: briefly as a rule, at length under `./test.sh --long`.
class SoakTest : public CityTest {
public:
    static bool IsLong();

protected:
    /// Owns one of everything, and has the means to use it.
    static server::PlayerSetup RichPlayer();

    /// Has just left the tutorial.
    static server::PlayerSetup Learner();

    bool IsCityReady();

    /// Like a restart, but the game gets no chance to save or send anything.
    void KillGame();

    /// Once the requests are answered and the rewards have landed.
    void ExpectAgreementAtRest();
};

}  // namespace tarvello
