#pragma once

#include <memory>

#include "core/game/IBuildSettings.h"

namespace tarvello {

class Fields;

/// The build settings as their file has them.
class BuildSettingsObject {
public:
    NAMED_MEMBER_ENUM(LanguageType, None, English, Arabic, German, Spanish, French, Russian);

    /// Empty for `None` and for a value without a name.
    static std::string ConvertLanguageTypeToCode(LanguageType language);

    void Describe(Fields& fields);
    std::shared_ptr<IBuildSettings> ConvertToBuildSettings() const;

    std::string BuildVersion() const { return fmt::format("{}.{}", BundleVersion(), _bundleVersion); }
    std::string BundleVersion() const { return _majorVersion + '.' + _minorVersion; }
    int BundleVersionCode() const { return _bundleVersion; }

    /// A pause of this many seconds or more ends in a reload.
    float ApplicationPauseTimeout() const { return _applicationPauseTimeout; }

private:
    struct LegalPage {
        void Describe(Fields& fields);

        LanguageType Language = LanguageType::None;
        std::string Url;
    };

    static std::map<std::string, std::string> UrlsByLanguage(const std::vector<LegalPage>& pages);

    IBuildSettings _copiedAsTheyAre;
    std::string _majorVersion;
    std::string _minorVersion;
    int _bundleVersion = 0;
    float _applicationPauseTimeout = 60;
    std::vector<LanguageType> _availableLanguages;
    LanguageType _firstStartLanguage = LanguageType::None;
    std::vector<LegalPage> _privacyPolicySettings;
    std::vector<LegalPage> _termsOfUseSettings;
};

}  // namespace tarvello
