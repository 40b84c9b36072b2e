/*
 * Chooses the language at start, switches it on request and answers text lookups. Init publishes
 * the instance, asks StartLanguage for a code and hands it to ChangeLanguage, which stores it,
 * points the term store at it and then signals the change. GetText needs that instance and reads
 * the same term store by way of LocalizationUtils.
 */
#include "client/localization/LocalizationMLS.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "core/game/IBuildSettings.h"
#include "core/logging/Logging.h"
#include "platform/engine/Application.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/storage/Preferences.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(LocalizationMLS);

Ref<LocalizationMLS> instance;

// Applied from top to bottom on the running result, so order matters: "< br>" first becomes "<br>"
// through the "< b" pair, and then a line break through the later "<br>" pair.
constexpr std::pair<std::string_view, std::string_view> BrokenTags[] = {
    {"<Color = # ", "<color=#"},
    {"<color = # ", "<color=#"},
    {"</ color", "</color"},
    {"</ Color", "</color"},
    {"</ del color", "</color"},
    {"</ Del Color", "</color"},
    {"</ Del color", "</color"},
    {"< b", "<b"},
    {"< B", "<b"},
    {"</ b", "</b"},
    {"</ B", "</b"},
    {"< i", "<i"},
    {"< I", "<i"},
    {"</ i", "</i"},
    {"</ I", "</i"},
    {"<br>", "\n"},
    {"<BR>", "\n"},
};

}  // namespace

LocalizationMLS* LocalizationMLS::Instance() {
    return instance.Get();
}

std::string LocalizationMLS::GetText(std::string_view key, bool isRichText) {
    if (!instance) return {};

    std::string text = LocalizationUtils::Localize(key);
    if (isRichText) text = ClearRichText(std::move(text));
    // Empty stands for a missing term, so a term whose text is really empty is also logged and
    // answered with its key.
    if (!text.empty()) return text;

    Logging::Log(LoggingChannel::Core, fmt::format("Invalid Key: [{}] for language: {}\nGameObject: {}", key,
                                                   instance->_language, instance->GetNode().Name()));
    return std::string{key};
}

std::string LocalizationMLS::ClearRichText(std::string text) {
    for (const auto& [broken, sound] : BrokenTags) text = ReplaceAll(text, broken, sound);
    return text;
}

bool LocalizationMLS::IsArabicChar(char32_t character) {
    const auto within = [character](char32_t first, char32_t last) { return character >= first && character <= last; };
    // The bounds are inclusive. The last range ends at U+FEFC, so the byte order mark U+FEFF does
    // not count as Arabic.
    return within(0x0600, 0x06FF) || within(0x0750, 0x077F) || within(0xFB50, 0xFC3F) || within(0xFE70, 0xFEFC);
}

void LocalizationMLS::Describe(Fields& fields) {
    fields("InitOnAwake", _initOnAwake)("UseOnlyEnglish", _useOnlyEnglish)("DefaultLanguage", _defaultLanguage);
    fields("UseDefaultLanguage", _useDefaultLanguage)("UseDeviceLanguageOnStart", _useDeviceLanguageOnStart);
}

void LocalizationMLS::OnRegister() {
    if (!IsInited() && _initOnAwake) Init();
}

void LocalizationMLS::Init() {
    instance = this;  // First, so that those who hear of the language get its texts.
    ChangeLanguage(StartLanguage());
    // Comes after OnChangedLanguage has been dispatched, so its listeners find the starting
    // language in place.
    OnInited.Dispatch();
}

// Goes by precedence: forced English, the fixed default, the saved code, then the first-start or
// device language. A saved code that is still offered returns at once. What reaches the last line
// must be known to the term store, or English is returned; ChangeLanguage still checks the result
// against the offered languages.
std::string LocalizationMLS::StartLanguage() const {
    const std::string english{EnglishLanguageCode};
    if (jBuildSettings->ForceEnglishLanguage || _useOnlyEnglish) return english;
    if (_useDefaultLanguage) return _defaultLanguage;

    std::string code = _defaultLanguage;
    if (_useDeviceLanguageOnStart && jPreferences->HasKey(DefLangPrefs)) {
        code = jPreferences->GetString(DefLangPrefs);
        if (IsOffered(code)) return code;
    } else if (_useDeviceLanguageOnStart) {
        code = jBuildSettings->FirstStartLanguage.empty() ? GetSystemLanguage() : jBuildSettings->FirstStartLanguage;
    }
    return SearchLang(code) ? code : english;
}

std::string LocalizationMLS::GetSystemLanguage() const {
    if (!jApplication->DeviceLanguage.empty()) return jApplication->DeviceLanguage;
    Logging::LogWarning(LoggingChannel::Debug, "The system language of this application is Unknown");
    return "Unknown";
}

void LocalizationMLS::ChangeLanguage(std::string language) {
    const std::vector<std::string>& offered = jBuildSettings->AvailableLanguages;
    // The empty check guards offered[0], so a build without a list ends in English. With "fr" and
    // "es" offered, a request for "de" gives "fr".
    if (!IsOffered(language))
        language = IsOffered(EnglishLanguageCode) || offered.empty() ? EnglishLanguageCode : offered[0];

    jPreferences->SetString(DefLangPrefs, language);
    jPreferences->Save();
    _language = language;
    jTerms->SetCode(std::move(language));
    // Last, because listeners refresh from _language and the term store, which must both be
    // switched by then.
    OnChangedLanguage.Dispatch();
}

bool LocalizationMLS::IsOffered(std::string_view code) const {
    return std::ranges::count(jBuildSettings->AvailableLanguages, code) > 0;
}

bool LocalizationMLS::SearchLang(std::string_view code) const {
    return std::ranges::count(jTerms->Codes(), code) > 0;
}

}  // namespace tarvello
