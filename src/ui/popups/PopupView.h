#pragma once

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class Label;

/// A title, a message, and up to two buttons.
class PopupView : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    Ref<Label> _headerText;
    Ref<Label> _messageText;
    Ref<Node> _okButton;
    Ref<Node> _cancelButton;
    Ref<Label> _okButtonText;
    Ref<Label> _cancelButtonText;
};

}  // namespace tarvello
