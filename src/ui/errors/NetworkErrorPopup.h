#pragma once

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class Label;

/// Its `Title` is a text, and its `Message` a term.
struct NetworkErrorPopupSettings : IPopupSettings {
    NetworkErrorPopupSettings(std::string title, std::string messageTerm, Callback<> tryResend, Callback<> reload);

    Callback<> TryResendRequestCallback;
    Callback<> ReloadApplicationCallback;
};

/// Tells of a failed request. The game cannot go on from there, so closing it reloads too.
class NetworkErrorPopup final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    static constexpr bool IsVisibleTryContinueButton = false;

    void OnCreate() override;
    void OnReloadClicked();
    void OnTryContinueClicked();
    void OnSendUserReportClick();

    Inject<IPopupManager> jPopupManager{this};

    Ref<Label> _titleField;
    Ref<Label> _messageField;
    Ref<Button> _reloadGameButton;
    Ref<Button> _tryContinueButton;
    Ref<Button> _closeButton;
    Ref<Button> _sendUserReportButton;
};

}  // namespace tarvello
