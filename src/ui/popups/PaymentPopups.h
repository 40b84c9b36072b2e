/*
 * Declares the popup for a currency shortage and the one that confirms a payment in premium
 * currency. Each keeps the part of its settings that it needs after opening: the currency type to
 * choose where to send the player, and the price to notice when nothing is left to pay.
 */
#pragma once

#include "core/game/IBuildSettings.h"
#include "ui/popups/BasePopupView.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

class IHardTutorial;
class IIconProvider;
class IMetroOrderDeskService;
class IUIManager;
class Image;
class Label;
struct ShowWindowSignal;

class NotEnoughMoneyPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    void Hide() override;

private:
    // Closes the panels that are open and then shows the window where the missing currency can be
    // had.
    void OpenSource();

    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<IUIManager> jUIManager{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IMetroOrderDeskService> jMetroOrderDeskService{this};
    Inject<IIconProvider> jIconProvider{this};

    Ref<Image> _resourceImage;
    Ref<Label> _resourceAmount;
    Ref<Label> _localize;
    Ref<Button> _getMoreButton;
    // Set at each opening, since `Hide` needs it later to choose the window.
    PriceType _currentPriceType = PriceType::None;
};

class PurchaseByPremiumPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    using BasePopupView::Show;
    void Show(Callback<PopupResult> callback) override;

    // Gives the same answer as a click on an OK button, for callers that confirm from code.
    void OnConfirmPressed() { OnOkButtonClick(); }
    Button& YesButton() const { return *_yesButton; }

private:
    void OnChangePrice(int price);
    void CheckForZeroPrice();

    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IIconProvider> jIconProvider{this};

    Ref<Label> _questionText;
    Ref<Label> _countText;
    Ref<Image> _priceIconImage;
    Ref<Button> _yesButton;
    // The latest price shown. At zero or below, the question has lost its purpose.
    int _currentPrice = 0;
};

}  // namespace tarvello
