#pragma once

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class Label;
class Preferences;
class TextInput;

// The game opens none of these.

struct LicensePopupSettings : BasePopupSettings {
    explicit LicensePopupSettings(std::string licenseKey);

    std::string LicenseKey;  ///< The term of the text to show.
};

struct RateUsPopupSettings : BasePopupSettings {
    RateUsPopupSettings();
};

struct TradePurchaseErrorPopupSettings : BasePopupSettings {
    TradePurchaseErrorPopupSettings();
};

class LicensePopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    Ref<Label> _licenseLabel;
};

class RateUsPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;

private:
    void PostConstruct() override;

    Inject<Preferences> jPreferences{this};

    Ref<Button> _laterButton;
    Ref<Toggle> _laterToggle;
};

/// Asks for an e-mail address, and remembers it. After OK it stays open for its listener to close.
class ConfirmEmailPopupView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    Signal<bool, const std::string&> OnCloseSignal;

private:
    void PostConstruct() override;
    void OnOk();
    void OnCancel();

    Inject<Preferences> jPreferences{this};

    Ref<TextInput> _emailInput;
    Ref<Button> _okButton;
    Ref<Button> _cancelButton;
};

}  // namespace tarvello
