/*
 * Binds a product's icon, counter and button to the reactive properties of its model. Changes of
 * the model flow to the view through the subscriptions made in OnCreate. A click flows the other
 * way: the button executes Clicked, which leads to RequestTooltip, which executes
 * ShowProductTooltip for the owner to handle.
 */
#include "ui/widgets/ProductItemView.h"

#include "core/utilities/UiUtilities.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

REGISTER_COMPONENTS(ProductItemView);

void ProductItemView::Describe(Fields& fields) {
    fields("ProductImage", _productImage)("CounterText", _counterText)("ItemButton", _itemButton);
    fields("CounterBackgroundImage", _counterBackgroundImage)("CounterDefaultColor", _counterDefaultColor);
    fields("CounterEnoughColor", _counterEnoughColor)("CounterNotEnoughColor", _counterNotEnoughColor);
}

void ProductItemView::OnCreate() {
    _itemButton->Bind(this, Model.Clicked);
    Model.Clicked.Executed.AddListener(this, &ProductItemView::RequestTooltip);
    Model.ProductSpriteProperty.Subscribe(this, &ProductItemView::ShowSprite);
    Model.CurrentCountProperty.Subscribe(this, &ProductItemView::ShowCounter);
    Model.RequiredCountProperty.Subscribe(this, &ProductItemView::ShowCounter);
    // Switches the whole node, so everything on it follows the property.
    Model.IsActiveProperty.Subscribe(&GetNode(), &Node::SetActive);
}

void ProductItemView::ShowSprite(const SpriteRef& sprite) {
    Node& icon = _productImage->GetNode();
    _productImage->SetSprite(sprite);
    // Ends a punch that is still running, so that two do not work on the icon's scale at once.
    Tweens::Kill(icon, true);
    Tweens::PunchScale(icon, {0.05f, 0.05f, 0}, 0.25f, 1, 1);
}

// Serves both count properties, so it reads both anew. A need of 0 means no requirement: the
// amount stands alone on the default color. Having 3 of 5 gives "3/5" on the not-enough color, and
// 5 of 5 already counts as enough.
void ProductItemView::ShowCounter() {
    const int have = Model.CurrentCount();
    const int need = Model.RequiredCount();
    _counterText->SetText(need == 0 ? UiUtilities::GroupThousands(have) : fmt::format("{}/{}", have, need));
    const Color verdict = have < need ? _counterNotEnoughColor : _counterEnoughColor;
    _counterBackgroundImage->SetColor(need == 0 ? _counterDefaultColor : verdict);
}

void ProductItemView::RequestTooltip() {
    // Only the type is filled in, since the model holds an id and no whole product.
    Product product;
    product.ProductTypeID = Model.RequiredIdProperty.Value();
    Model.ShowProductTooltip.Execute(TooltipData::About(_itemButton->GetNode().Require<RectTransform>(), product));
}

}  // namespace tarvello
