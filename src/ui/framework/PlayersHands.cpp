/*
 * Tells whether the player is busy and holds callbacks back until they are not. Both waits run as
 * routines that ask again and again, and emptiness includes freeness.
 */
#include "ui/framework/PlayersHands.h"

#include "core/game/IHintTutorial.h"
#include "model/construction/IConstructionController.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

class CasinoPanelView;
class FxPopUpPanelView;
class RestaurantPanelView;

bool PlayersHands::AreFree() const {
    return !jConstructionController->HasChangeInHand() && !jHintTutorial->IsHintTutorialActive() &&
           !jUIManager->IsViewVisible<RestaurantPanelView>() && !jUIManager->IsViewVisible<CasinoPanelView>() &&
           !jUIManager->IsViewVisible<FxPopUpPanelView>();
}

bool PlayersHands::AreEmpty() const {
    // The startup panels are allowed for by their number alone: with two of them, up to two open
    // views count as none.
    return AreFree() && jPopupManager->HasNoActivePopup() &&
           jUIManager->ActiveUi().size() <= jUIFilter->StartupShow.size();
}

void PlayersHands::WhenFree(Callback<> then) {
    // Runs under the callback's owner rather than this object.
    StartRoutine(then.GetOwner(), CallWhenFree(then));
}

Routine PlayersHands::CallWhenFree(Callback<> then) {
    co_await Until([this] { return AreFree(); });
    then();
}

void PlayersHands::WhenEmpty(Callback<> then) {
    StartRoutine(then.GetOwner(), CallWhenEmpty(then));
}

Routine PlayersHands::CallWhenEmpty(Callback<> then) {
    // Five empty looks in a row, 0.2 s apart, make up the second. One busy look sets the count
    // back to 0, and even an empty screen waits the full time.
    for (int looks = 0; looks < 5; looks = AreEmpty() ? looks + 1 : 0) co_await RealSeconds(0.2);
    then();
}

}  // namespace tarvello
