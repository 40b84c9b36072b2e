#pragma once

#include <string_view>

#include "platform/assets/Sprite.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Image;
class Label;

/// The picture, amount and name of a product that is for sale.
class TradeProductView final : public Component {
public:
    void Describe(Fields& fields) override;

    void SetItem(SpriteRef sprite, int amount, std::string_view text);
    Image& ItemImage() const;

private:
    Ref<Image> _itemIcon;
    Ref<Label> _itemCountText;
    Ref<Label> _itemText;
};

}  // namespace tarvello
