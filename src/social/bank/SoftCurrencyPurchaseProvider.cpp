/*
 * Carries a purchase of coins from the click to the credit. `BuyProductClicked` checks the balance
 * and asks the player to confirm, `BuyBundle` checks again and sends the request, and `Exchange`
 * moves both currencies once the server has agreed. `completed` travels along through the
 * callbacks; a refusal answers it with false, because `BankMediator` ignores further clicks until
 * it is called.
 */
#include "social/bank/SoftCurrencyPurchaseProvider.h"

#include "client/sound/ISoundManager.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

std::vector<const IBankProduct*> SoftCurrencyPurchaseProvider::GetProducts() const {
    std::vector<const IBankProduct*> products;
    // By reference, for the address of a copy would be dead after its turn of the loop.
    for (const SoftCurrencyProduct& bundle : jSoftCurrencyBundlesModel->SoftCurrencyBundles)
        products.push_back(&bundle);
    return products;
}

void SoftCurrencyPurchaseProvider::BuyProductClicked(const IBankProduct& product, Callback<bool> completed) {
    const auto* bundle = dynamic_cast<const SoftCurrencyProduct*>(&product);
    if (!bundle) {
        Logging::LogError(LoggingChannel::Debug, "The product is not soft currency product");
        return completed(false);
    }
    jSignalOnUIAction->Dispatch({UiActionType::Click, "Soft_" + bundle->Name, UiElementType::Button});
    if (!CanAfford(*bundle)) return completed(false);

    // Copies the bundle, since the player may answer after this method has returned.
    const auto onAnswer = [this, bundle = *bundle, completed](PopupResult result) {
        if (result != PopupResult::Ok) return completed(false);
        jSoundManager->Play(SfxSoundTypes::BuyKivoCoins);
        BuyBundle(bundle, completed);
    };
    jPopupManager->Show(PurchaseByPremiumPopupSettings{bundle->HardPrice}.For(
                            "PAYMENT_FOR_COINS", UiUtilities::GroupThousands(bundle->RewardCount)),
                        {this, onAnswer});
}

bool SoftCurrencyPurchaseProvider::CanAfford(const SoftCurrencyProduct& bundle) {
    // A price of 30 against a balance of 20 leaves 10 missing, which the popup is given; a price
    // equal to the balance passes with 0.
    const int missing = bundle.HardPrice - jPlayerResources->HardCurrency();
    if (missing > 0) jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, missing});
    return missing <= 0;
}

void SoftCurrencyPurchaseProvider::BuyBundle(const SoftCurrencyProduct& bundle, Callback<bool> completed) {
    // The balance may have dropped while the popup was waiting for its answer.
    if (!CanAfford(bundle)) return completed(false);
    // Counts the price as owed while the request is on its way; `Exchange` takes the same amount
    // off again when it is spent.
    jPlayerResources->OwedHardCurrency += bundle.HardPrice;
    const auto onBought = [this, bundle, completed] {
        Exchange(bundle);
        completed(true);
    };
    jServerCommunicator->PurchaseSoftCurrencyBundle(bundle.ProductId.ToString(), {this, onBought});
}

void SoftCurrencyPurchaseProvider::Exchange(const SoftCurrencyProduct& bundle) {
    const std::string id = bundle.ProductId.ToString();
    jPlayerResources->OwedHardCurrency -= bundle.HardPrice;
    jPlayerResources->BuyHardCurrency(bundle.HardPrice);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, bundle.HardPrice,
                                               CurrenciesSpendingPlace::BuySoftCurrency, id);
    jPlayerResources->AddSoftCurrency(bundle.RewardCount);
    jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Coins, bundle.RewardCount, AwardSourcePlace::BuyCurrency,
                                               id);
    // Last, so that listeners find both currencies already moved.
    jSoftCurrencyBoughtSignal->Dispatch(bundle);
}

}  // namespace tarvello
