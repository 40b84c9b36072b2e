/*
 * Draws a slot of the bazaar's top or bottom line as locked, on sale or sold out, and reports
 * clicks on it. The base class handles the slot number, the unlock price, the panels and the
 * buttons, and the derived classes add the offer. `Initialize` runs at each redraw: it stores the
 * offer, then sets slot and look, and fills in product and price only for an offer on sale. Clicks
 * go out as signals that carry the view, and the listener decides what follows.
 */
#include "features/bazaar/SoukTradeItemViews.h"

#include <span>

#include "core/utilities/UiUtilities.h"
#include "features/bazaar/TradeProductView.h"
#include "model/icons/IIconProvider.h"
#include "model/products/IProductService.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(SoukTopTradeItemView, SoukBottomTradeItemView);

void SoukTradeItemView::Describe(Fields& fields) {
    fields("LockedPanel", _lockedPanel)("UnlockButton", UnlockSlotButton)("UnlockPriceText", _unlockPriceText);
    fields("UnlockedPanel", _unlockedPanel)("BuyButton", BuyProductButton)("PriceText", _priceText);
    fields("SoldOutPanel", _soldOutPanel);
}

void SoukTradeItemView::OnEnable() {
    UnlockSlotButton->OnClick.AddListener(WhileEnabled(), [this] { UnlockClicked.Dispatch(*this); });
    BuyProductButton->OnClick.AddListener(WhileEnabled(), [this] { BuyProductClicked.Dispatch(*this); });
}

void SoukTradeItemView::SetSlot(int slotId, int unlockPrice) {
    SlotId = slotId;
    UnlockPrice = unlockPrice;
    _unlockPriceText->SetText(std::to_string(unlockPrice));
}

void SoukTradeItemView::SetLook(Look look) {
    // Each look turns on its own panel and turns the other two off. Setting both buttons every
    // time also undoes the `SetInteractable(false)` with which `SoukPanelMediator` blocks a button
    // after a click, so a redraw is enough to free it.
    _lockedPanel->SetActive(look == Look::Locked);
    _soldOutPanel->SetActive(look == Look::SoldOut);
    _unlockedPanel->SetActive(look == Look::OnSale);
    UnlockSlotButton->SetInteractable(look == Look::Locked);
    BuyProductButton->SetInteractable(look == Look::OnSale);
}

void SoukTopTradeItemView::Describe(Fields& fields) {
    SoukTradeItemView::Describe(fields);
    fields("TradeProductView", _tradeProductView);
}

void SoukTopTradeItemView::Initialize(int slotId, int unlockPrice, std::optional<SoukTopSlot> offer) {
    SlotOffer = offer;
    SetSlot(slotId, unlockPrice);
    SetLook(LookOf(offer));
    // The code below dereferences the offer, so it must stay behind this check: a locked slot has
    // none.
    if (LookOf(offer) != Look::OnSale) return;

    _tradeProductView->SetItem(jIconProvider->GetProductSprite(offer->ProductId), offer->Count,
                               jProductService->GetProductName(offer->ProductId));
    _priceText->SetText(UiUtilities::GroupThousands(offer->Price));
}

void SoukBottomTradeItemView::ProductItem::Describe(Fields& fields) {
    fields("Root", Root)("ProductImage", ProductImage)("CountText", CountText);
}

void SoukBottomTradeItemView::Describe(Fields& fields) {
    SoukTradeItemView::Describe(fields);
    fields("CurrencyIcon", _currencyIconImage)("SingleProduct", _singleProduct);
    fields("MultiProductsPanel", _multiProductsPanel)("ProductItems", _productItems);
}

void SoukBottomTradeItemView::Initialize(int slotId, int unlockPrice, std::optional<SoukBottomOffer> offer) {
    SlotOffer = offer;
    SetSlot(slotId, unlockPrice);
    SetLook(LookOf(offer));
    if (LookOf(offer) != Look::OnSale) return;

    ShowProducts(*offer);
    ShowPrice(offer->GetPrice());
}

void SoukBottomTradeItemView::ShowProducts(const SoukBottomOffer& offer) {
    _singleProduct.Root->SetActive(false);
    _multiProductsPanel->SetActive(!offer.SingleItemOffer());
    // The same view is drawn again for other offers. Without this, going from 3 products to 2
    // would leave the third one visible.
    for (const ProductItem& item : _productItems) item.Root->SetActive(false);

    // The span lets one loop fill either the single widget or the list, in place and without a
    // copy.
    std::span<ProductItem> items = offer.SingleItemOffer() ? std::span{&_singleProduct, 1} : _productItems;
    for (auto item = items.begin(); const auto& [product, count] : offer.Products) {
        // Products beyond the last widget are not shown.
        if (item == items.end()) return;
        item->ProductImage->SetSprite(jIconProvider->GetProductSprite(product));
        item->CountText->SetText(UiUtilities::GroupThousands(count));
        (item++)->Root->SetActive(true);
    }
}

void SoukBottomTradeItemView::ShowPrice(const std::optional<Price>& price) {
    // A currency such as 3 has no price, and hiding the button then keeps the offer from being
    // bought. `SoukPanelMediator::BuyBottomProduct` depends on this, as it takes the price without
    // checking for one.
    BuyProductButton->GetNode().SetActive(price.has_value());
    if (!price) return;
    _priceText->SetText(UiUtilities::GroupThousands(price->GetPriceValue()));
    _currencyIconImage->SetSprite(jIconProvider->GetCurrencySprite(price->PriceType));
}

}  // namespace tarvello
