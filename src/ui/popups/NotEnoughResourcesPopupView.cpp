/*
 * Compares a price with what the player owns, shows a card for each product that falls short, and
 * adds up what the shortage costs in hard currency. From there the player can buy everything, go
 * to the shop or close. Buying hands the caller's callback over to a second popup that asks for
 * the payment, and only that path answers `Ok` or `Cancel`. The list of missing products is shared
 * by all these steps and is rebuilt at every opening.
 */
#include "ui/popups/NotEnoughResourcesPopupView.h"

#include "core/game/IKivoAnalytics.h"
#include "core/utilities/UiUtilities.h"
#include "core/values/KnownIds.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IUserCity.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductService.h"
#include "net/IServerCommunicator.h"
#include "panels/building/ThereIsNoVideoPanel.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(NotEnoughResourcesPopupView);

// Given to the shop when the list of missing products is empty.
constexpr Id_Product NoProduct{-9999};

}  // namespace

NotEnoughResourcesPopupSettings::NotEnoughResourcesPopupSettings(tarvello::Price price)
    : BasePopupSettings(TypeId::Of<NotEnoughResourcesPopupView>()), Price(std::move(price)) {}

void NotEnoughResourcesPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("Container", _container)("CostTest", _costTest)("PanelRect", _panelRect);
    fields("BuyButton", _buyButton)("TradeButton", _tradeButton);
    fields("MinPanelWidth", _minPanelWidth)("MaxPanelWidth", _maxPanelWidth)("ItemsLimit", _itemsLimit);
}

void NotEnoughResourcesPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    jSignalShowNotEnoughtResourcesPanel->Dispatch();

    // The same view serves every opening, so the sum and cards of the last one must go before new
    // ones are added.
    _missing = {};
    _container->ClearCurrentItems();
    if (const Price& price = Settings<NotEnoughResourcesPopupSettings>().Price; price.IsNeedProducts()) {
        for (const auto& [id, required] : price.ProductsPrice) {
            // With 10 required and 7 owned, 3 are missing. With 12 owned the result is -2, which
            // `AddCard` ignores.
            AddCard(id, required - jPlayerProfile->PlayerResources().GetProductCount(id));
        }
    }
    _costTest->SetText(UiUtilities::GroupThousands(_missing.BuyPrice));
    // With a limit of 7, six cards still get the narrow panel and seven get the wide one.
    _panelRect->SetWidth(_container->Count() < _itemsLimit ? _minPanelWidth : _maxPanelWidth);

    const int bazaarLevel = jBuildingsUnlockService->GetBuildingUnlockLevel(Id_IMapObjectType{Known::Bazaar});
    _tradeButton->GetNode().SetActive(jPlayerProfile->CurrentLevelData().CurrentLevel >= bazaarLevel);
    // These listeners belong to the current opening. The base `Initialize` has ended the previous
    // one, so initializing an open popup again does not make one click act twice.
    _buyButton->OnClick.AddListener(WhileOpen(), this, &NotEnoughResourcesPopupView::OnBuy);
    _tradeButton->OnClick.AddListener(WhileOpen(), this, &NotEnoughResourcesPopupView::OnGoTo);
    jSignalShowThereIsNoVideoPanel->AddListener(WhileOpen(), this, &NotEnoughResourcesPopupView::Hide);
}

void NotEnoughResourcesPopupView::AddCard(Id_Product id, int missing) {
    // Products the player has enough of are not even looked up. One that cannot be found gets no
    // card and adds nothing to the price.
    const Product* product = missing > 0 ? jProductService->GetProduct(id) : nullptr;
    if (!product) return;

    auto& card = _container->AddItem<ProductCountCard>();
    card.Initialize({.ProductObject = product,
                     .ProductSprite = jIconProvider->GetProductSprite(id),
                     .SpecialOrderSprite = jIconProvider->GetSpecialOrderIcon(product->SpecialOrder),
                     .ProductsCount = missing});
    card.ForwardTooltips({WhileOpen(), this, &NotEnoughResourcesPopupView::Hide});
    _missing.ProductsList.Set(id, missing);
    // Three missing units at a hard price of 4 add 12.
    _missing.BuyPrice += product->HardPrice * missing;
}

void NotEnoughResourcesPopupView::Hide() {
    jSignalOnUIAction->Dispatch({UiActionType::Hide, "NotEnoughtResources", UiElementType::Popup});
    jSignalOnNeedToHideTooltip->Dispatch();
    // Overrides whatever a button has set, so a callback that is still in place gets `Hide`.
    // `OnBuy` gets round this by taking the callback away first.
    CurrentPopupResult = PopupResult::Hide;
    BasePopupView::Hide();
}

void NotEnoughResourcesPopupView::OnBuy() {
    jSignalOnUIAction->Dispatch({UiActionType::Click, "Confirm_NotEnoughtResources", UiElementType::Button});
    // The callback is still in place here, so the caller hears `Hide` and must ask again once the
    // player has more money.
    if (jPlayerProfile->PlayerResources().HardCurrency() < _missing.BuyPrice) {
        jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, _missing.BuyPrice});
        return Hide();
    }

    // Taken before `Hide`, which would otherwise answer the caller at once, before the payment
    // question is even shown.
    const Callback<PopupResult> caller = TakeCallback();
    // The list is captured by value, because this view may be opened for another price while the
    // question is pending. The purchase comes before the answer, so the caller finds the products
    // already added.
    const auto onAnswer = [this, missing = _missing, caller](PopupResult result) {
        if (result == PopupResult::Ok) Purchase(missing);
        caller(result == PopupResult::Ok ? PopupResult::Ok : PopupResult::Cancel);
    };
    Hide();
    // The question lasts as long as the caller's owner, and closes unanswered when that goes. If
    // nobody asked for an answer, this view's own lifetime is used.
    jPopupManager->Show(PurchaseByPremiumPopupSettings{_missing.BuyPrice}.For("PAYMENT_FOR_GOODS"),
                        {caller.WasGiven() ? caller.GetOwner() : GetLifetime(), onAnswer});
}

void NotEnoughResourcesPopupView::Purchase(const MissingProductsInfo& missing) {
    IPlayerResources& resources = jPlayerProfile->PlayerResources();
    jServerCommunicator->PurchaseProducts(jPlayerProfile->UserCity->Id, missing.ProductsList, {});
    // The local stock and balance change right after the request is made, without waiting here for
    // a reply.
    resources.AddProducts(missing.ProductsList);
    resources.BuyHardCurrency(missing.BuyPrice);

    std::string ids;
    for (const auto& [id, count] : missing.ProductsList) ids += id.ToString() + ' ';
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, missing.BuyPrice,
                                               CurrenciesSpendingPlace::NotEnoughtResourcesBuy, ids);
    jSignalOnBuyMissingProductsAction->Dispatch(missing);
}

void NotEnoughResourcesPopupView::OnGoTo() {
    jUIManager->HideAll();
    // The shop gets the first missing product. It is read before `Hide`, whose callback may open
    // this popup again and refill the list.
    jProductService->GoToShop(_missing.ProductsList.empty() ? NoProduct : _missing.ProductsList.begin()->first);
    Hide();
}

}  // namespace tarvello
