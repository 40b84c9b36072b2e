/*
 * Opens the privacy policy or the terms of use in the current language when the matching button is
 * clicked.
 */
#include "social/popups/AgreementPopupView.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/IBuildSettings.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "ui/popups/PageOpener.h"

namespace tarvello {

REGISTER_COMPONENTS(AgreementPopupView);

void AgreementPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("PrivacyPolicyButton", _privacyPolicyButton)("TermsOfUseButton", _termsOfUseButton);
}

void AgreementPopupView::OnEnable() {
    // Bound to the enabled period, because OnEnable adds the listeners anew each time and they
    // would otherwise pile up.
    _privacyPolicyButton->OnClick.AddListener(WhileEnabled(),
                                              [this] { OpenPage(jBuildSettings->PrivacyPolicyUrlsByLanguage); });
    _termsOfUseButton->OnClick.AddListener(WhileEnabled(),
                                           [this] { OpenPage(jBuildSettings->TermsOfUseUrlsByLanguage); });
}

void AgreementPopupView::OpenPage(const std::map<std::string, std::string>& urlsByLanguage) const {
    const auto page = urlsByLanguage.find(LocalizationMLS::Instance()->Language());
    // A language without an entry opens nothing; there is no fallback to another one.
    if (page != urlsByLanguage.end()) jPageOpener->Open(page->second);
}

}  // namespace tarvello
