/*
 * Switches a label's font size, wrapping and auto-size as the language changes: Refresh picks the
 * settings and applies them through SetLayout, which captures the label's own values before it
 * first overwrites them.
 */
#include "client/localization/LangExtraLayout.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(LangExtraLayout);

void LangExtraLayout::Describe(Fields& fields) {
    _persistentId.Describe(fields);
    fields("DefaultSettings", _defaultSettings)("ExtraLayoutStorage", _extraLayoutStorage);
}

void LangExtraLayout::SetLayout(const ExtraLayoutSettings& settings) {
    Label& field = GetNode().Require<Label>();
    // Must come before the setters, or the starting values would be lost; settings from a template
    // or an earlier call are kept.
    if (!_defaultSettings) SaveDefaultSettings(field);
    field.SetFontSize(settings.FontSize);
    field.SetWraps(settings.Wrapping);
    field.SetAutoSize(settings.AutoSize);
}

void LangExtraLayout::SetDefaultLayout() {
    // SetLayout fills these on its first call, so their absence means that it has changed nothing
    // yet.
    if (_defaultSettings) SetLayout(*_defaultSettings);
}

void LangExtraLayout::Refresh(Label&, bool isRightToLeft) {
    const ExtraLayoutItem* item = _extraLayoutStorage ? _extraLayoutStorage->GetItem(_persistentId) : nullptr;
    if (isRightToLeft && item) return SetLayout(item->ArabicSettings);
    SetDefaultLayout();
}

}  // namespace tarvello
