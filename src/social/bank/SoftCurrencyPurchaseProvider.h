/*
 * Declares the seller behind the bank's coin tab, from which the mediator takes its products and
 * to which it sends a click. The private methods are the stages of one purchase: affordability,
 * request, exchange.
 */
#pragma once

#include "social/bank/ISoftCurrencyBundlesModel.h"

namespace tarvello {

class IKivoAnalytics;
class IPlayerResources;
class IPopupManager;
class ISoundManager;
struct SignalOnUIAction;

/// Sells coins for hard currency. Nothing moves until the server has agreed.
class SoftCurrencyPurchaseProvider final : public IPurchaseProvider {
public:
    std::vector<const IBankProduct*> GetProducts() const override;
    void BuyProductClicked(const IBankProduct& product, Callback<bool> completed) override;

private:
    /// Tells the player when not.
    bool CanAfford(const SoftCurrencyProduct& bundle);
    // For a purchase that the player has confirmed.
    void BuyBundle(const SoftCurrencyProduct& bundle, Callback<bool> completed);
    // Expects the price to be counted in `OwedHardCurrency` already, as `BuyBundle` does before it
    // asks the server.
    void Exchange(const SoftCurrencyProduct& bundle);

    Inject<ISoftCurrencyBundlesModel> jSoftCurrencyBundlesModel{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<SignalOnUIAction> jSignalOnUIAction{this};
    Inject<SoftCurrencyBoughtSignal> jSoftCurrencyBoughtSignal{this};
};

}  // namespace tarvello
