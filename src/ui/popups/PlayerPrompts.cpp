#include "ui/popups/PlayerPrompts.h"

#include "core/time/ITimer.h"
#include "net/player/IPlayerResources.h"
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
    const int missing = price - jPlayerResources->HardCurrency();
    if (missing <= 0) return true;
    jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, missing}, std::move(onLeftToGetMore), {});
    return false;
}

void PlayerPrompts::ConfirmPayment(int price, Callback<> onConfirmed, std::shared_ptr<Signal<>> notActual) {
    if (price <= 0) return onConfirmed();
    if (!CheckHardCurrency(price)) return;
    jPopupManager->Show(PurchaseByPremiumPopupSettings{price, std::move(notActual)}, std::move(onConfirmed), {});
}

void PlayerPrompts::ConfirmSkip(std::function<int()> price, Callback<> onConfirmed,
                                std::shared_ptr<Signal<>> notActual) {
    if (price() <= 0) return onConfirmed();
    if (!CheckHardCurrency(price())) return;

    const auto question = std::make_shared<PurchaseByPremiumPopupSettings>(price(), std::move(notActual));
    const auto reprice = [question, price] { question->InvokePriceChangeAction(price()); };
    Subscription repricing = jServerTimeTickSignal->AddListener(onConfirmed.GetOwner(), reprice);
    const auto onAnswer = [repricing, onConfirmed](PopupResult result) mutable {
        repricing.Cancel();
        if (result == PopupResult::Ok) onConfirmed();
    };
    jPopupManager->Show(question, {this, onAnswer});
}

}  // namespace tarvello
