#pragma once

#include <string>
#include <string_view>

#include "core/framework/Views.h"
#include "platform/object/Signal.h"
#include "platform/terms/TermStore.h"

namespace tarvello {

class Application;
class Preferences;
struct IBuildSettings;

/// Owns the current language, remembers the player's choice, and turns keys into text.
class LocalizationMLS final : public AViewMediator {
public:
    static constexpr std::string_view DefLangPrefs = "mls_def_lang";
    static constexpr std::string_view EnglishLanguageCode = "en";

    /// The scene's, once it has been initialised; null before.
    static LocalizationMLS* Instance();

    /// The text of "Localization/" + key; the key itself when there is none, and nothing before the initialisation.
    static std::string GetText(std::string_view key, bool isRichText = false);

    /// Mends the tags that translators break.
    static std::string ClearRichText(std::string text);
    static bool CheckIsRtlLanguage(std::string_view code) { return TermStore::IsRightToLeft(code); }
    static bool IsArabicChar(char32_t character);

    void Describe(Fields& fields) override;
    void Init();

    /// A language that the build does not offer gives English, or else the first that it does.
    void ChangeLanguage(std::string language);

    const std::string& Language() const { return _language; }
    bool IsRtlLanguage() const { return CheckIsRtlLanguage(_language); }
    bool IsInited() const { return Instance() == this; }
    bool IsQuitting() const { return _isQuitting; }
    std::string GetSystemLanguage() const;
    const TermStore& Terms() const { return *jTerms; }

    Signal<> OnChangedLanguage;
    Signal<> OnInited;

private:
    void OnRegister() override;
    void OnQuit() override { _isQuitting = true; }

    std::string StartLanguage() const;
    bool IsOffered(std::string_view code) const;

    /// Whether a first start may choose this language.
    bool SearchLang(std::string_view code) const;

    Inject<IBuildSettings> jBuildSettings{this};
    Inject<Application> jApplication{this};
    Inject<Preferences> jPreferences{this};
    Inject<TermStore> jTerms{this};

    std::string _language{EnglishLanguageCode};
    std::string _defaultLanguage{EnglishLanguageCode};
    bool _initOnAwake = false;
    bool _useOnlyEnglish = false;
    bool _useDefaultLanguage = false;
    bool _useDeviceLanguageOnStart = false;
    bool _isQuitting = false;
};

}  // namespace tarvello
