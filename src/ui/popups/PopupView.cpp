/*
 * Fills the four labels and two buttons of the message popup from the settings given at each
 * opening. An instance may be shown again with other settings, so `Initialize` sets every text and
 * both buttons' visibility anew.
 */
#include "ui/popups/PopupView.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(PopupView);

// Hidden means no text at all: an empty string still shows the button, with a blank label.
void ShowButton(Node& button, Label& label, const std::optional<std::string>& text) {
    button.SetActive(text.has_value());
    label.SetText(text.value_or(""));
}

}  // namespace

void PopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("HeaderText", _headerText)("MessageText", _messageText);
    fields("OkButton", _okButton)("OkButtonText", _okButtonText);
    fields("CancelButton", _cancelButton)("CancelButtonText", _cancelButtonText);
}

void PopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(settings);
    _headerText->SetText(settings->Title);
    _messageText->SetText(settings->Message);
    ShowButton(*_okButton, *_okButtonText, settings->ConfirmButtonText);
    ShowButton(*_cancelButton, *_cancelButtonText, settings->CancelButtonText);
}

}  // namespace tarvello
