/*
 * Fills a dropdown with the languages of the term store and switches to the chosen one. An option
 * and its code share the same index, so the names and `_languageCodes` must be built in the same
 * order.
 */
#include "ui/settings/SettingsLanguageDropdown.h"

#include <algorithm>

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Dropdown.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SettingsLanguageDropdown);

}  // namespace

void SettingsLanguageDropdown::Describe(Fields& fields) {
    fields("LanguageDropdown", _langDropdown);
}

void SettingsLanguageDropdown::OnStart() {
    const TermStore& terms = LocalizationMLS::Instance()->Terms();
    std::vector<std::string> names;
    for (const std::string& code : terms.Codes()) {
        _languageCodes.push_back(code);
        // Looked up in the listed language, not the current one.
        names.push_back(terms.Get("UICommon/LANGUAGE_NAME", code));
    }
    const auto current = std::ranges::find(_languageCodes, LocalizationMLS::Instance()->Language());
    _langDropdown->SetOptions(std::move(names));
    // Comes after the options that the index points into, and silently, since showing the current
    // language is not a choice.
    _langDropdown->SetValueSilently(static_cast<int>(current - _languageCodes.begin()));
    _langDropdown->OnValueChanged.AddListener(
        this, [this](int index) { LocalizationMLS::Instance()->ChangeLanguage(_languageCodes.at(index)); });
}

}  // namespace tarvello
