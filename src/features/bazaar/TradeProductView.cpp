/*
 * Fills the picture, amount and name of a product through references that `Describe` binds by
 * field name.
 */
#include "features/bazaar/TradeProductView.h"

#include "core/utilities/UiUtilities.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(TradeProductView);

void TradeProductView::Describe(Fields& fields) {
    fields("ItemIcon", _itemIcon)("ItemCountText", _itemCountText)("ItemText", _itemText);
}

void TradeProductView::SetItem(SpriteRef sprite, int amount, std::string_view text) {
    _itemIcon->SetSprite(std::move(sprite));
    _itemCountText->SetText(UiUtilities::GroupThousands(amount));
    _itemText->SetText(text);
}

// Needs a bound "ItemIcon", since it dereferences the icon without a check, as `SetItem` does.
Image& TradeProductView::ItemImage() const {
    return *_itemIcon;
}

}  // namespace tarvello
