/*
 * Fills the warehouse panel with cards for the products in stock and a bar that shows how full the
 * store is. `Initialize` goes through `UpdatePanel`, which reads both from the player's resources
 * and builds the cards anew each time instead of changing them. When the show effect ends, the
 * tutorial animation is signalled as long as the tutorial is not completed; when the hide effect
 * ends, the cards are cleared unless the panel is active again.
 */
#include "panels/warehouse/WarehouseView.h"

#include <algorithm>
#include <cmath>

#include "core/game/IHardTutorial.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductsData.h"
#include "panels/warehouse/WarehouseUpgrade.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(WarehouseView);

/// Cut to hundredths.
float FillOf(int stored, int capacity) {
    // Avoids a division by zero: goods without any capacity count as full, and no goods as empty.
    if (capacity <= 0) return stored > 0 ? 1 : 0;
    return static_cast<float>(std::trunc(double{Share(stored, capacity)} * 100) / 100);
}

}  // namespace

void WarehouseView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("WarehouseUpgrade", _warehouseUpgrade)("CloseButton", _closeButton)("EmptyMessage", _emptyMessage);
    fields("WarehouseResourcesItemContainer", _warehouseResourcesItemContainer);
    fields("WarehouseScrollRect", _warehouseScrollRect)("MaxScrollCapacity", _maxScrollCapacity);
    fields("CapacitySlider", _capacitySlider)("WarehouseCapthity", _warehouseCapthity);
    fields("GreenCapathityColor", _greenCapathityColor)("OrangeCapathityColor", _orangeCapathityColor);
    fields("RedCapathityColor", _redCapathityColor);
}

void WarehouseView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    UpdatePanel();
    // Set here and not in `UpdatePanel`, so a refresh does not itself send the list back to this
    // position.
    _warehouseScrollRect->SetVerticalPosition(1);
}

Button& WarehouseView::UpgradeButton() const {
    return _warehouseUpgrade->UpgradeButton();
}

void WarehouseView::UpdatePanel() {
    ShowCapacity();
    ShowProducts();
}

void WarehouseView::ShowCapacity() {
    const int stored = jPlayerResources->ProductsCount();
    const int capacity = jPlayerResources->WarehouseCapacity();
    const float fill = FillOf(stored, capacity);
    // The limits are inclusive and are compared with the cut value: 519 of 1000 gives 0.51 and is
    // still green, 755 gives 0.75 and is still orange, and 765 gives 0.76 and is red.
    const Color color = fill <= 0.51f   ? _greenCapathityColor
                        : fill <= 0.75f ? _orangeCapathityColor
                                        : _redCapathityColor;
    // The stored amount is not capped, so 1200 of 1000 reads "1200/1000", with the colour on the
    // first number alone.
    _warehouseCapthity->SetText(fmt::format("<color=#{}>{}</color>/{}", color.ToHex(), stored, capacity));
    _capacitySlider->SetFillAmount(fill);
}

void WarehouseView::ShowProducts() {
    std::vector<std::pair<const Product*, int>> stock;
    for (const auto& [id, count] : jPlayerResources->PlayerProducts()) {
        // A count of zero or an id without product data gets no card, and so does not weigh in the
        // empty message or the scrolling below either.
        if (const Product* product = count != 0 ? jProductsData->GetProduct(id) : nullptr)
            stock.emplace_back(product, count);
    }
    // The sort is stable, so products with equal counts keep the order in which the player's
    // resources list them.
    std::ranges::stable_sort(stock, std::greater{}, [](const auto& entry) { return entry.second; });

    ClearInventory();
    for (const auto& [product, count] : stock) {
        auto& card = _warehouseResourcesItemContainer->AddItem<ProductCountCard>();
        card.Initialize({.ProductObject = product,
                         .ProductSprite = jIconProvider->GetProductSprite(product->ProductTypeID),
                         .SpecialOrderSprite = jIconProvider->GetSpecialOrderIcon(product->SpecialOrder),
                         .ProductsCount = count});
        card.ForwardTooltips({this, &WarehouseView::Hide});
    }
    _emptyMessage->SetActive(stock.empty());
    // With a limit of 12, a stock of 12 cards stays fixed and one of 13 can be scrolled.
    _warehouseScrollRect->Vertical = std::ssize(stock) > _maxScrollCapacity;
}

void WarehouseView::ClearInventory() {
    _warehouseResourcesItemContainer->ClearCurrentItems();
}

void WarehouseView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    // Sent each time the show effect ends until the tutorial is completed, not just the first
    // time. The cards were built earlier, in `Initialize`, so a listener can look for them.
    if (!jHardTutorial->IsTutorialCompleted()) OnShowTutorialAnimation.Dispatch();
}

void WarehouseView::HideEffectEnded() {
    UIPanelView::HideEffectEnded();
    if (!GetNode().IsActiveInHierarchy()) ClearInventory();  // Otherwise its closing has opened it again.
}

}  // namespace tarvello
