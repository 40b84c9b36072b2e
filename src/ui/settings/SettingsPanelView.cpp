/*
 * Fills the settings panel and turns its clicks into signals, windows or calls to the context.
 * OnCreate attaches the listeners, and Initialize ties each toggle to its setting before it
 * refreshes the texts. The social login is a round trip: a click locks the button and shows the
 * loading image, and SetSocialButtonState, called from outside with the result, ends the wait.
 */
#include "ui/settings/SettingsPanelView.h"

#include "net/login/LoginSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/framework/WindowSignals.h"
#include "ui/loader/LoadingIndicators.h"
#include "ui/settings/SettingsPanelContext.h"
#include "ui/settings/SettingsToggleChange.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

class CreditsPanelView;
class RenameCityPanelView;

REGISTER_COMPONENTS(SettingsPanelView);

void SettingsPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CityNameText", _cityNameText)("RenameButton", _renameCityButton)("BuildDataText", _buildDataText);
    fields("MusicToggle", _musicToggle)("EffectsToggle", _effectsToggle)("PushToggle", _pushToggle);
    fields("LanguagePanel", _languagePanleObject)("Languages", _langagesContainer)("Flags", _langaugeSprites);
    fields("SocialButton", _socialButton)("SocialLoading", _fbLoadingImage);
    fields("LoggedInLook", _socialButtonEnabled)("LoggedOutLook", _socialButtonDisabled);
    fields("HelpButton", _helpButton)("CreditsButton", _creditsButton)("ReportButton", _sendUserReportButton);
}

void SettingsPanelView::OnCreate() {
    UIPanelView::OnCreate();
    _renameCityButton->OnClick.AddListener(this, [this] { jShowWindowSignal->Show<RenameCityPanelView>(); });
    _creditsButton->OnClick.AddListener(this, [this] { jShowWindowSignal->Show<CreditsPanelView>(); });
    _helpButton->OnClick.AddListener(this, [this] { HelpButtonClick.Dispatch(); });
    _sendUserReportButton->OnClick.AddListener(this, [this] { jSettingsPanelContext->WriteToSupport(); });
    _socialButton->OnClick.AddListener(this, &SettingsPanelView::OnSocialNetworkButtonClick);
}

void SettingsPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // Until InitToggle has run, a toggle neither shows the stored setting nor writes a change
    // back.
    _musicToggle->InitToggle(SettingsToggleType::Music);
    _effectsToggle->InitToggle(SettingsToggleType::Effects);
    _pushToggle->InitToggle(SettingsToggleType::Notifications);
    UpdatePanel();
}

void SettingsPanelView::UpdatePanel() {
    _buildDataText->SetText(jSettingsPanelContext->BuildText());
    _cityNameText->SetText(jSettingsPanelContext->CityName());
}

void SettingsPanelView::SetVisibleLanguagePanleObject(bool visible) {
    _languagePanleObject->SetActive(visible);
}

void SettingsPanelView::OnSocialNetworkButtonClick() {
    // Locked before the request goes out, so that a second click can't start another login. If a
    // listener answers within Dispatch, its SetSocialButtonState still comes last and leaves the
    // button usable.
    _socialButton->SetInteractable(false);
    _fbLoadingImage->Show();
    jSignalSocialAuthorize->Dispatch();
}

// Needed after a failed login too, with false, as nothing else in this class unlocks the button or
// hides the loading image.
void SettingsPanelView::SetSocialButtonState(bool isLogged) {
    _socialButtonEnabled->GetNode().SetActive(isLogged);
    _socialButtonDisabled->GetNode().SetActive(!isLogged);
    // The listener gets the label that has just been made active.
    SocialButtonTextRequest.Dispatch(isLogged ? *_socialButtonEnabled : *_socialButtonDisabled, isLogged);
    _socialButton->SetInteractable(true);
    _fbLoadingImage->Hide();
}

// Closes the panel at once, where the social button keeps it open and waits.
void SettingsPanelView::OnSocialGameButtonClick() {
    jSignalGameAuthorize->Dispatch();
    Hide();
}

}  // namespace tarvello
