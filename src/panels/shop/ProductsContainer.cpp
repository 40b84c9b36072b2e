/*
 * Fills a row with product cards and opens a shared tooltip while one of them is held. Each card
 * turns its long press and pointer release into signals, and the container answers them by showing
 * or hiding the tooltip. A refill clears the row first and builds every card through AddCard,
 * either with a production time or with a counter of what is owned against what is needed.
 */
#include "panels/shop/ProductsContainer.h"

#include "client/input/LongPressEventTrigger.h"
#include "core/logging/Logging.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductsData.h"
#include "panels/shop/ProductTooltip.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingShopProductItem, ProductsContainer);

void BuildingShopProductItem::Describe(Fields& fields) {
    fields("ProductIcon", _productIcon)("ActiveMark", _activeMark)("RequiermentsCounter", _requiermentsCounter);
    fields("RequiermentsBounceAnimation", _requiermentsBounceAnimation);
}

void BuildingShopProductItem::OnCreate() {
    GetNode().Require<LongPressEventTrigger>().OnLongPress.AddListener(this, [this] {
        _activeMark->SetActive(true);
        OnLongPress.Dispatch();
    });
}

void BuildingShopProductItem::SetProduct(SpriteRef icon) {
    _productIcon->SetSprite(std::move(icon));
    _activeMark->SetActive(false);
    // Hides the counter, so SetRequirement has to come after this call, as it does in
    // ShowProductsRequirementsForBuild.
    _requiermentsCounter->GetNode().SetActive(false);
}

void BuildingShopProductItem::SetRequirement(int current, int need) {
    _requiermentsCounter->GetNode().SetActive(true);
    _requiermentsCounter->SetNeed(need);
    _requiermentsCounter->SetCurrent(current);
    SetBounceAnimation(false);
}

void BuildingShopProductItem::SetBounceAnimation(bool isOn) {
    if (!_requiermentsBounceAnimation) return;
    if (isOn) {
        _requiermentsBounceAnimation->Play("Bounce");
    } else {
        // Rewinds before stopping, so the counter rests at the start of the clip and not in the
        // middle of a bounce.
        _requiermentsBounceAnimation->Rewind();
        _requiermentsBounceAnimation->Stop();
    }
}

void BuildingShopProductItem::OnPointerUp(const Pointer&) {
    _activeMark->SetActive(false);
    SignalOnPointerUp.Dispatch();
}

void ProductsContainer::Describe(Fields& fields) {
    fields("Cards", _productsContainer)("ProductTooltip", _productTooltip);
}

void ProductsContainer::ShowProducts(const OrderedMap<Id_Product, int>& productsTimes) {
    _productsContainer->ClearCurrentItems();
    for (const auto& [id, seconds] : productsTimes) AddCard(id, seconds);
}

void ProductsContainer::ShowProductsRequirementsForBuild(const ProductCounts& productsForBuild) {
    _productsContainer->ClearCurrentItems();
    for (const auto& [id, need] : productsForBuild) {
        // Without seconds the tooltip leaves out its time row.
        AddCard(id, std::nullopt).SetRequirement(jPlayerResources->GetProductCount(id), need);
    }
}

void ProductsContainer::OnDisable() {
    // The row can be hidden while a card is still held, so the tooltip is closed here without
    // waiting for the release.
    if (_productTooltip) _productTooltip->Hide();
}

BuildingShopProductItem& ProductsContainer::AddCard(Id_Product id, std::optional<int> seconds) {
    auto& card = _productsContainer->AddItem<BuildingShopProductItem>();
    const SpriteRef icon = jIconProvider->GetProductSprite(id);
    // Missing data is only logged. The card is added all the same, so the row keeps one card for
    // each entry.
    if (!jProductsData->GetProduct(id)) {
        Logging::LogError(LoggingChannel::Ui, "Product Missing");
    } else if (!icon) {
        Logging::LogError(LoggingChannel::Ui, "Icon Sprite Missing: " + id.ToString());
    }
    card.SetProduct(icon);
    // Both listeners are tied to the card's lease and not to the container, because cards come and
    // go with each refill.
    card.SignalOnPointerUp.AddListener(card.Lease(), [this] { _productTooltip->Hide(); });
    card.OnLongPress.AddListener(card.Lease(), [this, &card, id, seconds] {
        // Looked up again when the press happens, so a card whose product is missing opens no
        // tooltip.
        if (const Product* product = jProductsData->GetProduct(id))
            _productTooltip->ShowProduct(*product, seconds, card.GetNode().Require<RectTransform>());
    });
    return card;
}

}  // namespace tarvello
