/*
 * Fills a pooled product card from one data record and turns clicks into tooltip requests.
 * Initialize stores the record, and the text, the tints and the ready mark are all derived from
 * it. A click builds a tooltip that carries the card's own select and deselect callbacks, then
 * dispatches it to whoever listens. ForwardTooltips makes the card its own listener and sends the
 * requests on to the injected signals.
 */
#include "ui/widgets/ProductCountCard.h"

#include "client/localization/LocalizationMLS.h"
#include "core/utilities/UiUtilities.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ProductCountCard);

}  // namespace

void ProductCountCard::Look::Describe(Fields& fields) {
    fields("Outer", Outer)("Inner", Inner)("Counter", Counter);
}

void ProductCountCard::Describe(Fields& fields) {
    fields("BackgroundImage", _backgroundImage)("BackgroundInnerImage", _backgroundInnerImage);
    fields("CounterBackgroundImage", _counterBackgroundImage)("ProductItemCountText", _productItemCountText);
    fields("ProductImage", _productImage)("SpecialOrderImage", _specialOrderImage)("ReadyMark", _readyMark);
    fields("Normal", _normal)("Special", _special)("Enough", _enough)("Selected", _active);
    fields("NotEnoughCounter", _notEnoughCounter);
}

void ProductCountCard::Initialize(ProductCountCardInitData data) {
    // Stored first, because IsEnough, RestingLook and CountText below read the model.
    _model = std::move(data);
    Interactable = true;

    _productImage->SetSprite(_model.ProductSprite);
    _specialOrderImage->SetSprite(_model.SpecialOrderSprite);
    _counterBackgroundImage->GetNode().SetActive(_model.IsCountNeed);
    // IsEnough is also false when there is no requirement, so both are asked: 3 of 5 gets the
    // warning tint, a plain amount does not.
    _counterBackgroundImage->SetColor(IsRequirement() && !IsEnough() ? _notEnoughCounter : RestingLook().Counter);
    _productItemCountText->SetText(CountText());
    _readyMark->SetActive(IsEnough());
    OnDeselected();
}

std::string ProductCountCard::CountText() const {
    if (IsRequirement()) return fmt::format("{}/{}", *_model.CurrentProductsCount, *_model.NeedProductsCount);
    // With only one of the counts set, the needed one goes before the plain amount. With neither,
    // the counter is left without text.
    const std::optional<int> count = _model.NeedProductsCount ? _model.NeedProductsCount : _model.ProductsCount;
    return count ? UiUtilities::GroupThousands(*count) : "";
}

bool ProductCountCard::IsSpecialProduct() const {
    const Product* product = _model.ProductObject;
    return product && ToBusinessSectorType(product->SectorID) == BusinessSectorsTypes::Global;
}

const ProductCountCard::Look& ProductCountCard::RestingLook() const {
    // The special look wins even when there is enough.
    if (IsSpecialProduct()) return _special;
    return IsEnough() ? _enough : _normal;
}

void ProductCountCard::OnSelected() {
    _backgroundImage->SetColor(_active.Outer);
    _backgroundInnerImage->SetColor(_active.Inner);
}

void ProductCountCard::OnDeselected() {
    _backgroundImage->SetColor(RestingLook().Outer);
    _backgroundInnerImage->SetColor(RestingLook().Inner);
}

void ProductCountCard::OnPush() {
    // Ends the forwarding, so the next user of this pooled card does not inherit it.
    _forwarding.Reset();
    OnDeselected();
    Pullable::OnPush();
}

void ProductCountCard::OnPointerClick(const Pointer&) {
    if (!Interactable) return;

    RectTransform& anchor = _backgroundImage->GetRect();
    const bool isHard = _model.Type == TooltipProductType::Hard;
    // A Product card without a product object falls through to the text tooltip, where everything
    // but Hard gets the coins label.
    TooltipData tooltip =
        _model.Type == TooltipProductType::Product && _model.ProductObject
            ? TooltipData::About(anchor, *_model.ProductObject, _model.NeedProductsCount.value_or(0))
            : TooltipData::Text(anchor, LocalizationMLS::GetText(isHard ? "SHARED_TOOLTIP_LABEL_KIVO_PREM"
                                                                        : "SHARED_TOOLTIP_LABEL_KIVO_COINS"));
    tooltip.ShowOnlySimpleTool = _model.ShowOnlySimpleTools;
    // The card takes the selected tint when the tooltip shows, not at the click, and loses it when
    // the tooltip hides.
    tooltip.OnTooltipShowAction = {this, &ProductCountCard::OnSelected};
    tooltip.OnTooltipHideAction = {this, &ProductCountCard::OnDeselected};
    SignalOnSelected.Dispatch(tooltip);
}

void ProductCountCard::ForwardTooltips(Callback<> onGoTo) {
    // A second call replaces the earlier listeners, so that one click does not ask for two
    // tooltips.
    _forwarding.Reset();
    SignalOnHideTooltip.AddListener(_forwarding, [this] { jSignalOnNeedToHideTooltip->Dispatch(); });
    // Takes the tooltip by value, because the signal passes a const reference and the action has
    // to be added.
    SignalOnSelected.AddListener(_forwarding, [this, onGoTo](TooltipData tooltip) {
        tooltip.OnGoToClickAction = onGoTo;
        jSignalOnNeedToShowTooltip->Dispatch(tooltip);
    });
}

}  // namespace tarvello
