#include "ui/settings/SettingsLanguageDropdown.h"

#include <algorithm>

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Dropdown.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SettingsLanguageDropdown);

constexpr std::pair<std::string_view, std::string_view> NativeNames[] = {
    {LocalizationMLS::EnglishLanguageCode, "English"}, {LocalizationMLS::ArabicLanguageCode, "العربية"}};

}  // namespace

void SettingsLanguageDropdown::Describe(Fields& fields) {
    fields("LanguageDropdown", _langDropdown);
}

void SettingsLanguageDropdown::OnStart() {
    std::vector<std::string> names;
    for (const auto& [code, name] : NativeNames) {
        _languageCodes.emplace_back(code);
        names.emplace_back(name);
    }
    const auto current = std::ranges::find(_languageCodes, LocalizationMLS::Instance()->Language());
    _langDropdown->SetOptions(std::move(names));
    _langDropdown->SetValueSilently(static_cast<int>(current - _languageCodes.begin()));
    _langDropdown->OnValueChanged.AddListener(
        this, [this](int index) { LocalizationMLS::Instance()->ChangeLanguage(_languageCodes.at(index)); });
}

}  // namespace tarvello
