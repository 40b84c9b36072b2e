/*
 * Small components that turn clicks, toggles and a number into visible changes. Describe ties
 * members to field names in the data, and OnCreate subscribes to a button or toggle, so the
 * references it uses must be filled by then. ValueStageImage subscribes to nothing and reads its
 * value again at every update.
 */
#include "ui/widgets/SmallWidgets.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ClickableRadialBackground, ValueStageImage, BaseFilterList, FilterToggleView);

}  // namespace

void ClickableRadialBackground::Describe(Fields& fields) {
    fields("BackgroundButton", _button)("Panel", _panel);
}

void ClickableRadialBackground::OnCreate() {
    _button->OnClick.AddListener(this, [this] { _panel->Hide(); });
}

void ValueStageImage::Describe(Fields& fields) {
    fields("Value", Value);
    _states.Describe(fields);
}

void ValueStageImage::OnUpdate() {
    // When no sprite is found for the value, the image keeps the one it had.
    if (const SpriteRef stage = _states.FindSprite(Value)) GetNode().Require<Image>().SetSprite(stage);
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
    // The listener hears later changes, so the state at creation is applied by hand.
    SetIconSize(toggle->IsOn());
}

void FilterToggleView::SetIconSize(bool selected) {
    // The plain width is read once, before any enlargement. With 40 the icon goes to 44 and back
    // to 40; reading it anew while enlarged would make 44 the plain width.
    if (_size == 0) _size = _icon->PreferredSize().x;
    _icon->SetPreferredSize(Vec2{selected ? _size * 1.1f : _size});
    if (!_isNeedSHowFone) return;
    _foneTab->SetActive(!selected);
    _mainTab->SetActive(selected);
}

}  // namespace tarvello
