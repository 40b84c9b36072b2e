/*
 * Shows one language as a flag and sends out its code when clicked. A click does not select the
 * item by itself; the listener has to call `SetSelected`.
 */
#include "ui/settings/LanguageItemView.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(LanguageItemView);

void LanguageSpriteData::Describe(Fields& fields) {
    fields("Language", Language)("Sprite", Sprite);
}

void LanguageItemView::Describe(Fields& fields) {
    fields("FlagButton", _button)("Flag", _lanaugeIcon);
    fields("ActiveFrame", _activeIcon)("InactiveFrame", _inactiveIcon)("ActiveScale", _activeScale);
}

void LanguageItemView::OnCreate() {
    // The code is read at the click, so this one listener serves whatever language a reused item
    // is given later.
    _button->OnClick.AddListener(this, [this] { SelectSignal.Dispatch(_langaugeId); });
}

void LanguageItemView::OnPush() {
    // Brings back the normal size and frame before the item is pooled.
    SetSelected(false);
    GameObjectPullable::OnPush();
}

void LanguageItemView::UpdateItem(std::string languageId, SpriteRef flag) {
    _langaugeId = std::move(languageId);
    _lanaugeIcon->SetSprite(std::move(flag));
    GetNode().SetName(_langaugeId);
}

void LanguageItemView::SetSelected(bool selected) {
    _isSelected = selected;
    _activeIcon->SetActive(selected);
    _inactiveIcon->SetActive(!selected);

    auto& layout = GetNode().Require<LayoutElement>();
    // Kept from before the first scaling; otherwise 100 at a scale of 1.2 would become 120, then
    // 144.
    if (!_defaultSize) _defaultSize = layout.PreferredSize();
    layout.SetPreferredSize(*_defaultSize * (selected ? _activeScale : 1));
}

}  // namespace tarvello
