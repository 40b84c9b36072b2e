#include "ui/widgets/SmallWidgets.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UIButtonScale, ClickableRadialBackground, ValueStageImage, BaseFilterList, FilterToggleView);

}  // namespace

void UIButtonScale::Describe(Fields& fields) {
    fields("PunchScale", _punchScale)("Duration", _duration);
}

void UIButtonScale::OnCreate() {
    _defaultScale = GetNode().LocalScale();
}

bool UIButtonScale::IsInteractable() const {
    return GetNode().Require<Button>().IsInteractable();
}

void UIButtonScale::OnPointerDown(const Pointer&) {
    if (!IsInteractable()) return;
    Tweens::Pause(&GetNode());
    Tweens::Scale(GetNode(), _defaultScale + _punchScale, _duration);
}

void UIButtonScale::OnPointerUp(const Pointer&) {
    if (!IsInteractable()) return;
    Tweens::Scale(GetNode(), _defaultScale, _duration);
    Tweens::Resume(&GetNode());
}

void ClickableRadialBackground::Describe(Fields& fields) {
    fields("BackgroundButton", _button)("Panel", _panel);
}

void ClickableRadialBackground::OnCreate() {
    _button->OnClick.AddListener(this, [this] { _panel->Hide(); });
}

void ValueStageImage::SliderFill::Describe(Fields& fields) {
    fields("Fill", Fill)("MinValueToShowInPercents", MinValueToShowInPercents)("MaxValueToShowInPercents",
                                                                               MaxValueToShowInPercents);
}

void ValueStageImage::Describe(Fields& fields) {
    fields("Value", Value)("SliderFills", _sliderFills);
}

void ValueStageImage::OnUpdate() {
    const int percent = static_cast<int>(Value * 100);
    const auto stage = std::ranges::find_if(_sliderFills, [percent](const SliderFill& fill) {
        return fill.MinValueToShowInPercents <= percent && percent <= fill.MaxValueToShowInPercents;
    });
    if (stage != _sliderFills.end()) GetNode().Require<Image>().SetSprite(stage->Fill);
}

void Filter::Describe(Fields& fields) {
    fields("Toggle", Toggle);
}

void BaseFilterList::Describe(Fields& fields) {
    fields("Filters", Filters);
}

void BaseFilterList::OnCreate() {
    for (const Filter& filter : Filters) {
        filter.Toggle->OnValueChanged.AddListener(this, [this] { SignalOnFilterChanged.Dispatch(*this); });
    }
}

void FilterToggleView::Describe(Fields& fields) {
    fields("Icon", _icon)("FoneTab", _foneTab)("MainTab", _mainTab)("IsNeedSHowFone", _isNeedSHowFone);
}

void FilterToggleView::OnCreate() {
    auto* toggle = GetNode().GetInParent<Toggle>();
    if (!toggle) return;
    toggle->OnValueChanged.AddListener(this, &FilterToggleView::SetIconSize);
    SetIconSize(toggle->IsOn());
}

void FilterToggleView::SetIconSize(bool selected) {
    if (_size == 0) _size = _icon->PreferredSize().x;
    _icon->SetPreferredSize(Vec2{selected ? _size * 1.1f : _size});
    if (!_isNeedSHowFone) return;
    _foneTab->SetActive(!selected);
    _mainTab->SetActive(selected);
}

}  // namespace tarvello
