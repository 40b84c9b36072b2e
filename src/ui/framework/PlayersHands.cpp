#include "ui/framework/PlayersHands.h"

#include "model/construction/IConstructionController.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

class FxPopUpPanelView;
class RestaurantPanelView;

bool PlayersHands::AreFree() const {
    return !jConstructionController->HasChangeInHand() && !jUIManager->IsViewVisible<RestaurantPanelView>() &&
           !jUIManager->IsViewVisible<FxPopUpPanelView>();
}

void PlayersHands::WhenFree(Callback<> then) {
    StartRoutine(then.GetOwner(), CallWhenFree(then));
}

Routine PlayersHands::CallWhenFree(Callback<> then) {
    co_await Until([this] { return AreFree(); });
    then();
}

}  // namespace tarvello
