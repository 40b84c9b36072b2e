/*
 * Checks whether the player has the room or the money for something and opens the fitting popup if
 * not. The payment questions build on the money check: a free action is confirmed at once, a
 * player short of money sees the shortage instead, and otherwise the confirmation popup decides.
 */
#include "ui/popups/PlayerPrompts.h"

#include "core/time/ITimer.h"
#include "model/player/IPlayerResources.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

class WarehouseView;

bool PlayerPrompts::CheckRoomFor(int amount) {
    if (jPlayerResources->IsCanPlaceToWarehouse(amount)) return true;
    jPopupManager->Show(NotEnoughSpacePopupSettings{}, {this, [this] { jShowWindowSignal->Show<WarehouseView>(); }},
                        {});
    return false;
}

bool PlayerPrompts::CheckHardCurrency(int price, Callback<> onLeftToGetMore) {
    // A price of 50 with 30 owned leaves 20 missing, the amount the popup shows. With 60 owned the
    // result is -10, and the check passes.
    const int missing = price - jPlayerResources->HardCurrency();
    if (missing <= 0) return true;
    jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, missing}, std::move(onLeftToGetMore), {});
    return false;
}

void PlayerPrompts::ConfirmPayment(std::string_view question, int price, Callback<> onConfirmed,
                                   std::shared_ptr<Signal<>> notActual) {
    if (price <= 0) return onConfirmed();
    // The shortage popup is open by now, and `onConfirmed` will not run, even if the player gets
    // more money there.
    if (!CheckHardCurrency(price)) return;
    jPopupManager->Show(PurchaseByPremiumPopupSettings{price, std::move(notActual)}.For(question),
                        std::move(onConfirmed), {});
}

void PlayerPrompts::ConfirmSkip(std::function<int()> price, Callback<> onConfirmed,
                                std::shared_ptr<Signal<>> notActual) {
    if (price() <= 0) return onConfirmed();
    if (!CheckHardCurrency(price())) return;

    // Shared, because the popup and the repricing below must work on the same settings object.
    const auto question = std::make_shared<PurchaseByPremiumPopupSettings>(price(), std::move(notActual));
    question->For("PAYMENT_FOR_TIME");
    const auto reprice = [this, question, price] {
        // Nobody listens to the price of a question that was answered, or had to make way for another.
        if (question->PriceChanged->ListenerCount() == 0) return _repricing.Cancel();
        question->InvokePriceChangeAction(price());
    };
    // There is one subscription for all skip questions, so a new question ends the repricing of
    // the previous one.
    _repricing.Cancel();
    // The owner is read here, before the callback is moved into the popup on the next line.
    _repricing = jServerTimeTickSignal->AddListener(onConfirmed.GetOwner(), reprice);
    jPopupManager->Show(question, std::move(onConfirmed), {});
}

}  // namespace tarvello
