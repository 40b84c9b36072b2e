#pragma once

#include "social/bank/BankView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class SoftCurrencyPurchaseProvider;

class BankMediator final : public UIMediator<BankView> {
private:
    void OnShown() override;
    void ShowCoins();
    void OnBuyProductClicked(const IBankProduct& product);

    // It outlasts the panel, so that a purchase is credited even if the player closes the bank while it is on its way.
    Inject<SoftCurrencyPurchaseProvider> jProvider{this};

    bool _isLocked = false;
};

}  // namespace tarvello
