#pragma once

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class IUserReportClient;
class TextInput;
struct SignalReloadApplication;

/// Sending ends in a reload, whether the report arrived, failed or was empty.
class UserReportPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    void OnUpdate() override;
    void Send();
    void OnSent(bool arrived);
    void ShowSending(bool isSending);

    Inject<IUserReportClient> jUserReportClient{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};

    Ref<Button> _sendButton;
    Ref<TextInput> _messageInput;
    Ref<Node> _sendingInfoObject;
};

}  // namespace tarvello
