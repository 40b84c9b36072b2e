/*
 * Shows the popup for missing resources and passes on whether it closed with Ok, retaining the
 * command because the answer may come after Execute has returned.
 */
#include "features/orders/BuyProductsActionCommand.h"

#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"

namespace tarvello {

void BuyProductsActionCommand::Execute() {
    Retain();
    const auto onClosed = [this](PopupResult result) {
        (*jResultCallback)(result == PopupResult::Ok);
        // Comes last, since the callback used above is a member of this command.
        Release();
    };
    jPopupManager->Show(NotEnoughResourcesPopupSettings{*jProductsPrice}, {this, onClosed});
}

}  // namespace tarvello
