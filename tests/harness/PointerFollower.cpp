/*
 * Reads from the screen what the player is asked to do, and does it by touch. MakeOneMove is the
 * cycle: it calls Look frame by frame until a gesture has come to rest, runs the hook, dawdles,
 * then looks again and performs what it sees. Look decides what counts as a request, so a new kind
 * of prompt belongs there.
 */
#include "harness/PointerFollower.h"

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "tutorial/veil/Pointers.h"
#include "tutorial/veil/TutorialCanvas.h"
#include "tutorial/veil/TutorialLookAtPanelView.h"

namespace tarvello {

namespace {

constexpr double FrameSeconds = 1.0 / 30;
constexpr double LongestFrame = 0.25;
constexpr int RestingFrames = 8;
constexpr float Trembling = 1.5f;  // Pixels a frame, such as a bubble bobs by.

Vec2 MiddleOf(const Node& node) {
    return node.Require<RectTransform>().WorldCenter();
}

bool ShowsPointer(const Node& veil) {
    return veil.GetInChildren<AnimatedArrow>() || veil.GetInChildren<AnimatedHand>();
}

}  // namespace

std::optional<PointerFollower::Gesture> PointerFollower::Look() {
    const auto* canvas = _driver.GetScene().FindFirst<TutorialCanvas>();
    const TutorialLookAtPanelView* veil = canvas ? canvas->ActivePanel() : nullptr;
    // The order of these checks is the precedence: a pointer on the veil, then a speech, then the
    // buttons that lead on.
    if (veil && ShowsPointer(veil->GetNode())) {
        return Gesture{veil->Gesture(), MiddleOf(veil->GetNode()), MiddleOf(veil->DragDestination().GetNode())};
    }
    if (const Node* speech = _driver.TryFind("Dialog/speech")) {
        const bool goesOnAtTouch = _driver.TryFind("Dialog/tap");
        // A speech that shows no sign to tap gives no gesture, which keeps the player from
        // pressing a button behind it.
        return goesOnAtTouch ? std::optional{Gesture{PointerMode::Tap, MiddleOf(*speech)}} : std::nullopt;
    }
    // A veil without a pointer also bars the buttons below, so the player waits.
    if (veil) return std::nullopt;

    const auto celebration = TapOn("LevelUp/open");
    return celebration ? celebration : TapOn("Confirm/accept");
}

std::optional<PointerFollower::Gesture> PointerFollower::TapOn(std::string_view path) {
    const Node* button = _driver.TryFind(path);
    // A button that cannot be used yet counts as no request, and MakeOneMove goes on waiting for
    // it.
    if (!button || !button->Require<Button>().CanBeUsed()) return std::nullopt;
    return Gesture{PointerMode::Tap, MiddleOf(*button)};
}

bool PointerFollower::MakeOneMove(const std::function<bool()>& done, double patience) {
    std::optional<Gesture> seen;
    int restedFor = 0;
    const auto isAtRest = [&] {
        // Stores the new look and gets back that of the frame before. The first has nothing to
        // compare with, so rest takes nine looks, about 0.3 seconds. Distance is measured from one
        // frame to the next: a bob of 1 pixel a frame counts as rest, a glide of 3 starts the
        // count again.
        const std::optional<Gesture> before = std::exchange(seen, Look());
        const bool isSame =
            before && seen && before->Mode == seen->Mode && glm::distance(before->From, seen->From) < Trembling;
        restedFor = isSame ? restedFor + 1 : 0;
        return restedFor >= RestingFrames;
    };
    _driver.WaitUntil(
        "the lesson to show what to do", [&] { return done() || isAtRest(); }, patience, FrameSeconds);
    // Either condition may have ended the wait, so this one is asked again, and nothing is touched
    // if it holds.
    if (done()) return false;

    if (BeforeMove) BeforeMove();
    Dawdle();
    // The pointer may have moved or gone during the dawdling, so the earlier look is not reused.
    // The move counts as made even if nothing is asked for any more.
    if (const auto gesture = Look()) Perform(*gesture);
    return true;
}

void PointerFollower::PlayUntil(std::string_view what, const std::function<bool()>& done, int mostMoves) {
    for (int moves = 0; moves < mostMoves; ++moves) {
        if (!MakeOneMove(done)) return;
    }
    // With no patience left, this passes if the last move fulfilled the condition, and otherwise
    // ends the test under the given name.
    _driver.WaitUntil(what, done, 0);
}

// A speech closes wherever it is touched, so nobody misses that.
void PointerFollower::Dawdle() {
    if (Hand.RestSeconds > 0) _driver.RunFor(Hand.RestSeconds, LongestFrame);
    for (int misses = 0; misses < Hand.Misses; ++misses) {
        // Looks again before each miss, since the one before may have changed the screen.
        const auto gesture = Look();
        if (!gesture || _driver.TryFind("Dialog/speech")) return;
        // Misses by 170 pixels towards the middle of the screen, which keeps the touch on it: a
        // target at x = 100 is missed at 270, one at 1200 at 1030.
        _driver.Click({gesture->From.x + (gesture->From.x < 640 ? 170 : -170), gesture->From.y});
        _driver.RunFor(0.4);
    }
}

void PointerFollower::Perform(const Gesture& gesture) {
    if (gesture.Mode == PointerMode::LongTap) return _driver.Hold(gesture.From, 1.2);
    // Every mode but the long tap and the drag is a plain press.
    if (gesture.Mode != PointerMode::Drag) return _driver.Hold(gesture.From, Hand.PressSeconds);

    _driver.Press(gesture.From);
    _driver.GlideTo(gesture.To, 0.4);
    _driver.RunFor(0.1);
    _driver.Release();
}

}  // namespace tarvello
