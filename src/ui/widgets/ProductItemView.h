/*
 * Declares a product view together with the reactive model that drives it. The owner sets the
 * properties and listens to the commands, and needs no access to the images or labels.
 */
#pragma once

#include "core/values/ModelIds.h"
#include "platform/assets/Sprite.h"
#include "platform/math/Color.h"
#include "platform/reactive/ReactiveCommand.h"
#include "platform/scene/Component.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

class Button;
class Image;
class Label;

struct ProductItemModel {
    int CurrentCount() const { return CurrentCountProperty.Value(); }
    int RequiredCount() const { return RequiredCountProperty.Value(); }

    ReactiveProperty<bool> IsActiveProperty;
    ReactiveProperty<SpriteRef> ProductSpriteProperty;
    ReactiveProperty<int> CurrentCountProperty;
    ReactiveProperty<int> RequiredCountProperty;
    ReactiveProperty<Id_Product> RequiredIdProperty;
    // Executed by the button. The view itself listens and answers with ShowProductTooltip.
    ReactiveCommand<> Clicked;
    // The tooltip comes by reference to a temporary, so a handler that needs it later must copy
    // it.
    ReactiveCommand<const TooltipData&> ShowProductTooltip;
};

/// A product's icon with "have/need". A click asks its owner to show where the product is to be had.
class ProductItemView final : public Component {
public:
    void Describe(Fields& fields) override;

    // Public, as it is the owner's way to feed the view.
    ProductItemModel Model;

private:
    void OnCreate() override;
    void ShowSprite(const SpriteRef& sprite);
    void ShowCounter();
    void RequestTooltip();

    Ref<Image> _productImage;
    Ref<Label> _counterText;
    Ref<Image> _counterBackgroundImage;
    Ref<Button> _itemButton;
    Color _counterDefaultColor;
    Color _counterEnoughColor;
    Color _counterNotEnoughColor;
};

}  // namespace tarvello
