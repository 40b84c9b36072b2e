/*
 * Keeps labels in step with the current language. OnStart subscribes to the language signal and
 * refreshes once by itself; later changes arrive in OnChangedLanguage, which calls the concrete
 * component's Refresh. The two text components translate their key there and write it to the
 * label, one after applying its properties, the other after reversing it where the language runs
 * right to left.
 */
#include "client/localization/LocalizedText.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Scene.h"

namespace tarvello {

REGISTER_COMPONENTS(UITextMLS, UIRegularTextMLS);

void LanguageFollower::OnStart() {
    LocalizationMLS* localization = LocalizationMLS::Instance();
    // One that is not initialised yet is still worth subscribing to: the refresh below does
    // nothing without an instance, and the ChangeLanguage in Init then brings the first text.
    if (!localization) localization = GetScene().FindFirst<LocalizationMLS>();
    if (!localization) return;

    localization->OnChangedLanguage.AddListener(this, &LanguageFollower::OnChangedLanguage);
    OnChangedLanguage();
}

void LanguageFollower::OnChangedLanguage() {
    const LocalizationMLS* localization = LocalizationMLS::Instance();
    if (localization && !localization->IsQuitting()) Refresh(GetNode().Require<Label>(), localization->IsRtlLanguage());
}

void LocalizedText::Describe(Fields& fields) {
    fields("LocalizedKey", LocalizedKey)("IsRichText", IsRichText);
}

std::string LocalizedText::Translate() const {
    if (LocalizedKey.empty()) {
        const Node* parent = GetNode().Parent();
        Log::Warning("No key assigned for {}/{}", parent ? parent->Name() : "", GetNode().Name());
    }
    return LocalizationMLS::GetText(LocalizedKey, IsRichText);
}

void UITextMLS::Describe(Fields& fields) {
    LocalizedText::Describe(fields);
    fields("TextProperties", TextProperties);
}

void UITextMLS::Refresh(Label& field, bool) {
    field.SetText(Utility::StringProperty(Translate(), TextProperties));
}

void UIRegularTextMLS::Refresh(Label& field, bool isRightToLeft) {
    field.SetText(isRightToLeft ? Utility::ReverseText(Translate()) : Translate());
}

}  // namespace tarvello
