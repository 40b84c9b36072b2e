#pragma once

#include <functional>
#include <optional>

#include "support/Driver.h"
#include "tutorial/IPointerTargetAnimator.h"

namespace tarvello {

/// A player who knows nothing, and does only what the tutorial or a hint shows: he follows the arrow and the hand,
/// and taps dialogs away. Where nothing points, he presses the one button that leads on.
class PointerFollower {
public:
    struct Gesture {
        PointerMode Mode = PointerMode::Tap;
        Vec2 From{};
        Vec2 To{};  ///< Of a drag.
    };

    /// What sets him apart from a nimble player.
    struct Manner {
        int Misses = 0;          ///< Touches beside what is shown, before each gesture.
        double RestSeconds = 0;  ///< Before each gesture, too.
        double PressSeconds = Driver::FrameSeconds;
    };

    explicit PointerFollower(Driver& driver) : _driver(driver) {}

    /// What the screen asks for now.
    std::optional<Gesture> Look();

    /// Waits until the screen asks for something and has come to rest, and does that. False when the condition came to
    /// hold first. If neither happens within `patience` seconds, the test ends there.
    bool MakeOneMove(const std::function<bool()>& done, double patience = 20);

    /// Ends the test if that takes more than `mostMoves`.
    void PlayUntil(std::string_view what, const std::function<bool()>& done, int mostMoves = 150);

    /// Runs just before each gesture: the moment for a picture.
    std::function<void()> BeforeMove;

    Manner Hand;

private:
    std::optional<Gesture> TapOn(std::string_view path);
    void Dawdle();
    void Perform(const Gesture& gesture);

    Driver& _driver;
};

}  // namespace tarvello
