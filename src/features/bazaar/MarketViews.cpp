/*
 * Widgets for trading: a set of category toggles, a tooltip and three kinds of lot. They make no
 * trade themselves: clicks and toggle changes go out as signals, and the owner sends state back
 * through calls such as `UpdateItem` and `WaitForServer`. The toggles are connected once, in
 * `OnCreate`, while the lot buttons are connected anew in `OnEnable`.
 */
#include "features/bazaar/MarketViews.h"

#include "features/bazaar/TradeProductView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(TradeFilter, TradeTooltipView, EmptyLotView, NewSlotView, ItemLotView);

void TradeToggleFilter::Describe(Fields& fields) {
    Filter::Describe(fields);
    fields("TradeCategory", TradeCategory)("Icon", Icon);
}

void TradeFilter::Describe(Fields& fields) {
    fields("GrayScaleMaterial", _grayScaleMaterial)("NormalMaterial", _normalMaterial)("Filters", _tradeFilterList);
}

void TradeFilter::OnCreate() {
    for (const TradeToggleFilter& filter : _tradeFilterList) {
        // The lambda holds its own copy of the filter, so a later change to the list entry does
        // not reach it. It does not look at the toggle's new value either: a listener that needs
        // the selected category asks `CurrentSelectedCategory`.
        filter.Toggle->OnValueChanged.AddListener(this, [this, filter] { SignalOnFilterChanged.Dispatch(filter); });
        SetFilterEnabled(true, filter);
    }
}

TradeType TradeFilter::CurrentSelectedCategory() const {
    // If several toggles are on, the first in the list decides.
    for (const TradeToggleFilter& filter : _tradeFilterList) {
        if (filter.Toggle->IsOn()) return filter.TradeCategory;
    }
    return TradeType::Unsupported;
}

void TradeFilter::SetCurrentSelectedCategory(TradeType category) {
    for (const TradeToggleFilter& filter : _tradeFilterList) {
        // A toggle that is on already is not set again. The toggles of other categories are not
        // switched off here.
        if (filter.TradeCategory == category && !filter.Toggle->IsOn()) return filter.Toggle->SetOn(true);
    }
}

void TradeFilter::SetFilterEnabled(bool enabled, const TradeToggleFilter& filter) const {
    // The three settings change together, so that a filter which takes no clicks also looks
    // disabled.
    filter.Toggle->SetInteractable(enabled);
    filter.Icon->SetAlpha(enabled ? 1.0f : 0.5f);
    filter.Icon->SetMaterial(enabled ? _normalMaterial : _grayScaleMaterial);
}

void TradeTooltipView::Describe(Fields& fields) {
    fields("Title", _title)("Text", _text);
}

void TradeTooltipView::SetTooltip(std::string_view title, std::string_view text) {
    _title->SetText(title);
    _text->SetText(text);
}

void TradeTooltipView::ShowTooltip() {
    GetNode().SetActive(true);
}

void TradeTooltipView::HideTooltip() {
    GetNode().SetActive(false);
}

void EmptyLotView::Describe(Fields& fields) {
    fields("EmptySlotButton", _emptySlotButton);
}

void EmptyLotView::OnEnable() {
    _emptySlotButton->OnClick.AddListener(WhileEnabled(), [this] { OnCreateLotSignal.Dispatch(); });
}

void EmptyLotView::WaitForServer(bool waiting) {
    // Locked while waiting, so that a second click cannot ask for another lot before the answer.
    _emptySlotButton->SetInteractable(!waiting);
}

void NewSlotView::Describe(Fields& fields) {
    fields("NewSlotPrice", _newSlotPrice)("NewSlotButton", _newSlotButton)("NewSlotButtonSmall", _newSlotButtonSmall);
}

void NewSlotView::OnEnable() {
    // Both buttons raise the same signal, so a listener cannot tell which was used. This is also
    // why `WaitForServer` has to lock both.
    for (const Ref<Button>& button : {_newSlotButton, _newSlotButtonSmall})
        button->OnClick.AddListener(WhileEnabled(), [this] { AddNewSlotSignal.Dispatch(); });
}

void NewSlotView::UpdateItem(int price) {
    _newSlotPrice->SetText(std::to_string(price));
}

void NewSlotView::WaitForServer(bool waiting) {
    _newSlotButton->SetInteractable(!waiting);
    _newSlotButtonSmall->SetInteractable(!waiting);
}

void ItemLotView::Describe(Fields& fields) {
    fields("SellPriceText", _sellPriceText)("CurrencyIcon", _currencyIcon);
    fields("TradeProductView", _tradeProductView)("TooltipView", _tooltipView);
}

Image& ItemLotView::ItemImage() const {
    return _tradeProductView->ItemImage();
}

}  // namespace tarvello
