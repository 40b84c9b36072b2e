/*
 * Implements small popups for a licence text, a rating request, a failed purchase and an e-mail
 * address. Settings objects carry the texts or keys to show, and the licence view reads its key in
 * Initialize. Button listeners are attached in PostConstruct. The rating and e-mail views write
 * the player's answer to the preferences, and the e-mail view also reports it through
 * OnCloseSignal.
 */
#include "social/popups/InformationPopups.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/TextInput.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(LicensePopupView, RateUsPopupView, ConfirmEmailPopupView);

constexpr std::string_view EmailKey = "email";

}  // namespace

LicensePopupSettings::LicensePopupSettings(std::string licenseKey)
    : BasePopupSettings(TypeId::Of<LicensePopupView>()), LicenseKey(std::move(licenseKey)) {}

RateUsPopupSettings::RateUsPopupSettings() : BasePopupSettings(TypeId::Of<RateUsPopupView>()) {}

TradePurchaseErrorPopupSettings::TradePurchaseErrorPopupSettings() {
    Title = LocalizationMLS::GetText("BUYERRORPOPUP_LABEL_SHOPPING_SYSTEM");
    Message = LocalizationMLS::GetText("BUYERRORPOPUP_MSG_PRODUCT_UNAVAILABLE");
}

void LicensePopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("LicenseLabel", _licenseLabel);
}

void LicensePopupView::Initialize(PopupSettingsPtr settings) {
    // The base takes the settings first; the next line reads them back through Settings.
    BasePopupView::Initialize(std::move(settings));
    _licenseLabel->SetText(LocalizationMLS::GetText(Settings<LicensePopupSettings>().LicenseKey));
}

void RateUsPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("LaterButton", _laterButton)("LaterToggle", _laterToggle);
}

void RateUsPopupView::PostConstruct() {
    _laterButton->OnClick.AddListener(this, [this] {
        // Stored as 1 or 0, and only when the player leaves through this button.
        jPreferences->SetInt("is_show_rate_popup", _laterToggle->IsOn());
        OnCancelButtonClick();
    });
}

void ConfirmEmailPopupView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("EmailInput", _emailInput)("OkButton", _okButton)("CancelButton", _cancelButton);
}

void ConfirmEmailPopupView::PostConstruct() {
    // Starts from the address kept by an earlier confirmation.
    _emailInput->SetTextSilently(jPreferences->GetString(EmailKey));
    _okButton->OnClick.AddListener(this, &ConfirmEmailPopupView::OnOk);
    _cancelButton->OnClick.AddListener(this, &ConfirmEmailPopupView::OnCancel);
}

void ConfirmEmailPopupView::OnOk() {
    jPreferences->SetString(EmailKey, _emailInput->Text());
    // Saved before the dispatch, so listeners already find the new address in the preferences.
    jPreferences->Save();
    // Unlike OnCancel, this does not hide the panel, so a listener that wants it closed must do
    // that.
    OnCloseSignal.Dispatch(true, _emailInput->Text());
}

void ConfirmEmailPopupView::OnCancel() {
    OnCloseSignal.Dispatch(false, "");
    Hide();
}

}  // namespace tarvello
