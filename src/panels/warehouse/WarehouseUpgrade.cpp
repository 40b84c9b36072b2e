/*
 * Shows the price and gain of the next warehouse level, sells missing goods for hard currency and
 * carries out the upgrade. `UpdatePanel` rebuilds the display from the panel context's warehouse
 * and the map object data, while `UpdateProduct` refreshes the cards of one product and the
 * button. A card's buy click goes through a payment prompt to `BuyProduct`, which changes the
 * player's resources and then tells the server. A click on the upgrade button upgrades the map
 * object, announces it and hides the panel.
 */
#include "panels/warehouse/WarehouseUpgrade.h"

#include "core/game/IKivoAnalytics.h"
#include "core/utilities/UiUtilities.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/products/IProductsData.h"
#include "net/IServerCommunicator.h"
#include "panels/warehouse/WarehouseContexts.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/framework/UIPanelView.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

REGISTER_COMPONENTS(WarehouseUpgrade);

void WarehouseUpgrade::Describe(Fields& fields) {
    fields("RequiredItemCards", _requiredItemCards)("UpgradeButton", _upgradeButton)("WarehouseView", _warehouseView);
    fields("CurrentLevelCapacityValue", _currentLevelCapacityValue)("NextLevelCapacityValue", _nextLevelCapacityValue);
}

void WarehouseUpgrade::PostConstruct() {
    _upgradeButton->OnClick.AddListener(this, &WarehouseUpgrade::OnUpgradeButtonClick);
    // The listeners belong to the cards and not to the products, so they are added once and go on
    // working when `Fill` gives a card another product.
    for (const Ref<WarehouseRequiredItemCard>& card : _requiredItemCards) {
        card->SignalOnPointerUp.AddListener(this, [this] { jSignalOnNeedToHideTooltip->Dispatch(); });
        card->SignalOnPointerClick.AddListener(this, &WarehouseUpgrade::ShowTooltip);
        card->OnBuyItemClicked.AddListener(this, &WarehouseUpgrade::OfferProduct);
    }
}

std::shared_ptr<IWarehouseMapObject> WarehouseUpgrade::NextLevelData() const {
    const auto warehouse = jWarehousePanelContext->Warehouse();
    return warehouse ? jMapObjectsData->GetNextBuildingLevelData<IWarehouseMapObject>(*warehouse) : nullptr;
}

void WarehouseUpgrade::UpdatePanel() {
    const auto next = NextLevelData();
    if (!next) return GetNode().SetActive(false);

    // Cards left over from a longer price would otherwise keep their old product, since the loop
    // below fills just as many as the new price needs.
    for (const Ref<WarehouseRequiredItemCard>& card : _requiredItemCards) card->Clear();
    const Price price = next->Price.value_or(Price{});
    auto card = _requiredItemCards.begin();
    for (const auto& [id, amount] : price.ProductsPrice) {
        // With two cards and three products, the third is left out. An id without product data
        // takes up no card, as the iterator moves on only in the call of `Fill`.
        if (card == _requiredItemCards.end()) break;
        if (const Product* product = jProductsData->GetProduct(id)) Fill(**card++, *product, amount);
    }

    const int capacity = jWarehousePanelContext->Warehouse()->MaxCapacity;
    _currentLevelCapacityValue->SetText(UiUtilities::GroupThousands(capacity));
    // The present capacity is shown in full and the next one as the gain: 500 and 750 give "500"
    // and "+250".
    _nextLevelCapacityValue->SetText(fmt::format("+{}", next->MaxCapacity - capacity));
    UpdateUpgradeButton();
}

void WarehouseUpgrade::UpdateProduct(Id_Product product) {
    for (const Ref<WarehouseRequiredItemCard>& card : _requiredItemCards) {
        const WarehouseRequiredItemModel& item = card->Model();
        // A card without a product is passed over. The required count is carried over from the
        // card, and `Fill` reads the owned count anew.
        if (item.Product && item.ID == product) Fill(*card, *item.Product, item.RequiredCount);
    }
    UpdateUpgradeButton();
}

void WarehouseUpgrade::Fill(WarehouseRequiredItemCard& card, const Product& product, int required) {
    card.UpdateProduct({.ID = product.ProductTypeID,
                        .Product = &product,
                        .ProductSprite = jIconProvider->GetProductSprite(product.ProductTypeID),
                        .SpecialIcon = jIconProvider->GetSpecialOrderIcon(product.SpecialOrder),
                        .RequiredCount = required,
                        .ActualCount = jWarehouseUpgradeContext->GetProductCount(product.ProductTypeID)});
    card.GetNode().SetActive(true);
}

// By the whole price, which may hold more than the cards show.
void WarehouseUpgrade::UpdateUpgradeButton() {
    const auto next = NextLevelData();
    // Without a next level the button is disabled; a level without a price enables it whatever the
    // player owns.
    _upgradeButton->SetInteractable(next && (!next->Price || jPlayerResources->IsEnoughtForBuy(*next->Price)));
}

void WarehouseUpgrade::ShowTooltip(WarehouseRequiredItemCard& card) {
    const WarehouseRequiredItemModel& item = card.Model();
    // The card must hold a product here, as the pointer is dereferenced without a test.
    auto tooltip = TooltipData::About(card.GetNode().Require<RectTransform>(), *item.Product, item.RequiredCount);
    tooltip.OnGoToClickAction = {_warehouseView.Get(), &UIPanelView::Hide};
    tooltip.OnTooltipShowAction = {&card, &WarehouseRequiredItemCard::Select};
    tooltip.OnTooltipHideAction = {&card, &WarehouseRequiredItemCard::Deselect};
    jSignalOnNeedToShowTooltip->Dispatch(tooltip);
}

void WarehouseUpgrade::OfferProduct(WarehouseRequiredItemCard& card) {
    // The item is copied when the prompt is opened, so the amount that is bought still matches the
    // cost that was shown if the card is refilled in the meantime.
    const auto buy = [this, &card, item = card.Model()] {
        card.SetEnough();
        BuyProduct(item);
    };
    jPlayerPrompts->ConfirmPayment("PAYMENT_FOR_GOODS", card.Model().ItemCost(), {WhileEnabled(), buy});
}

void WarehouseUpgrade::BuyProduct(const WarehouseRequiredItemModel& item) {
    const int cost = item.ItemCost();
    // Copies the cost and the id, because `item` is a reference that need not outlive this call.
    const auto report = [this, cost, id = item.ID] {
        jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, cost,
                                                   CurrenciesSpendingPlace::WarehouseBuyProduct, id.ToString());
    };
    // The goods are added before the signal goes out, so its listeners find them among the
    // player's resources. The request to the server comes last.
    jPlayerResources->BuyHardCurrency(cost);
    jPlayerResources->AddProduct(item.ID, item.MissingAmount());
    jSignalOnBuyMissingProductsAction->Dispatch({ProductCounts{{item.ID, item.MissingAmount()}}, cost});
    jServerCommunicator->PurchaseProduct(jWarehouseUpgradeContext->UserCityId(), item.ID, item.MissingAmount(),
                                         {this, report});
}

void WarehouseUpgrade::OnUpgradeButtonClick() {
    const auto warehouse = jWarehousePanelContext->Warehouse();
    // When the upgrade is refused, the panel stays open as it was: no signal, callback or reward
    // follows.
    if (!warehouse || !warehouse->UpgradeObject(0)) return;

    jSignalOnMapObjectUpgradedOnMap->Dispatch(warehouse);
    _upgradeSuccessCallback();
    // Run again after the upgrade, so that it shows the level that now comes next, or switches
    // this part off if there is none.
    UpdatePanel();
    jRewardFlights->Fly(FlyDestinationType::Experience, _upgradeButton->GetNode().Position(),
                        warehouse->UserExpForConstruct);
    _warehouseView->Hide();
}

}  // namespace tarvello
