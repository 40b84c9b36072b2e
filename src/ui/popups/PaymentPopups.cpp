/*
 * Runs two popups about money: one says that a currency is short and leads to a place to get more,
 * the other asks the player to confirm a payment. Both fill their widgets from the settings at
 * each opening. The payment question also follows price changes while it is open and withdraws
 * itself, as if cancelled, when the price reaches zero or the operation is no longer current.
 */
#include "ui/popups/PaymentPopups.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/IHardTutorial.h"
#include "core/utilities/UiUtilities.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "social/bank/BankTabType.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class AchievementPanelView;
class BankView;
class MetroOrderDeskPanelView;

namespace {

REGISTER_COMPONENTS(NotEnoughMoneyPopupView, PurchaseByPremiumPopupView);

}  // namespace

void NotEnoughMoneyPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("ResourceImage", _resourceImage)("ResourceAmount", _resourceAmount);
    fields("Localize", _localize)("GetMoreButton", _getMoreButton);
}

void NotEnoughMoneyPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    const auto& missing = Settings<NotEnoughMoneyPopupSettings>();
    _currentPriceType = missing.PriceType;
    _resourceImage->SetSprite(jIconProvider->GetCurrencySprite(_currentPriceType));
    _resourceAmount->SetText(UiUtilities::GroupThousands(missing.Amount));
    _localize->SetTerm(LocalizationUtils::GetNotEnoughtMoneyText(_currentPriceType));
    // With payments disabled, the button still works for soft currency but for no other type.
    _getMoreButton->SetInteractable(jBuildSettings->EnablePayments || _currentPriceType == PriceType::Soft);
}

void NotEnoughMoneyPopupView::Hide() {
    // The window is requested before the base call, so the caller's callback runs after that
    // request.
    if (CurrentPopupResult == PopupResult::Ok) OpenSource();
    BasePopupView::Hide();
}

void NotEnoughMoneyPopupView::OpenSource() {
    jUIManager->HideAll();
    // Soft currency leads to its tab in the bank and hard currency to the achievements. Any other
    // type leads to the metro order desk, and opens nothing if there is no desk.
    if (_currentPriceType == PriceType::Soft) return jShowWindowSignal->Show<BankView>(BankTabType::Soft);
    if (_currentPriceType == PriceType::Hard) return jShowWindowSignal->Show<AchievementPanelView>();
    if (jMetroOrderDeskService->MetroOrderDesk) jShowWindowSignal->Show<MetroOrderDeskPanelView>();
}

void PurchaseByPremiumPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("QuestionText", _questionText)("CountText", _countText);
    fields("PriceIconImage", _priceIconImage)("YesButton", _yesButton);
}

void PurchaseByPremiumPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    const auto& payment = Settings<PurchaseByPremiumPopupSettings>();
    _questionText->SetText(payment.Message);
    // A copy of the price at opening; later values arrive through the signal below.
    _currentPrice = payment.Price();
    _countText->SetText(UiUtilities::GroupThousands(_currentPrice));
    _priceIconImage->SetSprite(jIconProvider->GetCurrencySprite(payment.PriceType));

    // Bound to this opening, so the listener goes when the popup closes.
    // `PlayerPrompts::ConfirmSkip` relies on this: it stops repricing once nobody listens.
    payment.PriceChanged->AddListener(WhileOpen(), this, &PurchaseByPremiumPopupView::OnChangePrice);
    // This signal is optional. When it fires, the question is answered `Cancel`, and once is
    // enough because that closes the popup.
    if (payment.OnOperationNotActualSignal) {
        payment.OnOperationNotActualSignal->AddOnce(WhileOpen(), [this] { OnCancelButtonClick(); });
    }
}

void PurchaseByPremiumPopupView::Show(Callback<PopupResult> callback) {
    BasePopupView::Show(std::move(callback));
    // Has to follow the base call, which stores the callback and resets the result. A question
    // that opens at price 0 may thus be cancelled before `Show` returns.
    CheckForZeroPrice();
}

// A lesson waits for the player's Yes, whatever the price has fallen to.
void PurchaseByPremiumPopupView::OnChangePrice(int price) {
    _currentPrice = price;
    _countText->SetText(UiUtilities::GroupThousands(price));
    if (jHardTutorial->IsTutorialCompleted()) CheckForZeroPrice();
}

void PurchaseByPremiumPopupView::CheckForZeroPrice() {
    // A price that falls from 3 to 0 cancels the question, and so does a negative one. The check
    // for an active node keeps a hidden popup from being closed again.
    if (_currentPrice <= 0 && GetNode().IsActive()) OnCancelButtonClick();
}

}  // namespace tarvello
