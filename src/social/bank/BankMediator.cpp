#include "social/bank/BankMediator.h"

#include "social/bank/SoftCurrencyPurchaseProvider.h"

namespace tarvello {

void BankMediator::OnShown() {
    View().ChangeTabClicked.AddListener(WhileShown(), this, &BankMediator::ShowCoins);
    View().BuyProductClicked.AddListener(WhileShown(), this, &BankMediator::OnBuyProductClicked);
    ShowCoins();
}

// Coins are all that is on sale, whichever tab was asked for.
void BankMediator::ShowCoins() {
    View().SetActiveTab(BankTabType::Soft, jProvider->GetProducts());
}

void BankMediator::OnBuyProductClicked(const IBankProduct& product) {
    if (std::exchange(_isLocked, true)) return;
    jProvider->BuyProductClicked(product, {this, [this] { _isLocked = false; }});
}

}  // namespace tarvello
