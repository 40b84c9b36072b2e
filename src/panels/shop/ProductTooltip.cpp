/*
 * Fills one tooltip with either a product's details or the level that unlocks something. Both uses
 * share the same rows, so each switches off those that belong to the other. ShowUnlockInfo only
 * changes rows: it neither opens the tooltip nor sets a name.
 */
#include "panels/shop/ProductTooltip.h"

#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerResources.h"
#include "model/products/Product.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/widgets/TextWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(ProductTooltip);

void ProductTooltip::Describe(Fields& fields) {
    ShopTooltip::Describe(fields);
    fields("ProductName", _productName)("ProducteTime", _producteTime);
    fields("UnlockLevel", _unlockLevel)("WarehouseCounter", _warehouseCounter);
}

void ProductTooltip::ShowProduct(const Product& product, std::optional<int> seconds, const RectTransform& target) {
    Show();
    _productName->SetText(product.ProductName());
    _unlockLevel->GetNode().SetActive(false);
    _producteTime->GetNode().SetActive(seconds.has_value());
    // The 0 that stands in for a missing time is not seen, because its row has just been hidden.
    _producteTime->SetValue(UiUtilities::GetFormattedTimeFromSeconds_H_M_S(seconds.value_or(0)));
    ShowWarehouseCounterInfo(jPlayerResources->GetProductCount(product.ProductTypeID));

    RectTransform& rect = GetRectTransform();
    GetNode().SetPosition(target.WorldCenter());
    // Reads the anchored position that the line above has set, then lifts it by a fifth of the
    // target's height: 20 for a target 100 high.
    rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2{0, 0.2f * target.Height()});
}

void ProductTooltip::ShowWarehouseCounterInfo(int count) {
    _warehouseCounter->GetNode().SetActive(true);
    _warehouseCounter->SetValue(UiUtilities::GroupThousands(count));
}

void ProductTooltip::ShowUnlockInfo(int level) {
    _producteTime->GetNode().SetActive(false);
    _warehouseCounter->GetNode().SetActive(false);
    _unlockLevel->GetNode().SetActive(true);
    // Levels count from 0, so level 4 reads as 5.
    _unlockLevel->SetValue(fmt::format("{} {}", LocalizationMLS::GetText("TOOLTIP_UNLOCK_LABEL"), level + 1));
}

}  // namespace tarvello
