/*
 * Writes a price on a label and passes the button's clicks on together with this component, so
 * that one listener can serve several buttons.
 */
#include "ui/widgets/PriceButton.h"

#include "core/utilities/UiUtilities.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(PriceButton);

}  // namespace

void PriceButton::Describe(Fields& fields) {
    fields("PriceLabel", _priceLabel)("ShowFreeLabel", _showFreeLabel);
}

void PriceButton::OnEnable() {
    GetNode().Require<Button>().OnClick.AddListener(WhileEnabled(), [this] { SignalOnButtonClick.Dispatch(*this); });
}

void PriceButton::SetPrice(int price) {
    // Kept even without a label, and SetShowFreeLabel passes it in again to redraw the text under
    // the new setting.
    _price = price;
    if (!_priceLabel) return;
    if (price == 0 && _showFreeLabel) return _priceLabel->SetTerm("Localization/FREE_LABEL");
    _priceLabel->SetText(UiUtilities::GroupThousands(price));
}

void PriceButton::SetShowFreeLabel(bool show) {
    _showFreeLabel = show;
    SetPrice(_price);
}

}  // namespace tarvello
