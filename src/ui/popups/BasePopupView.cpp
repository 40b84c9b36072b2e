#include "ui/popups/BasePopupView.h"

#include "core/logging/Logging.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

void BasePopupView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("OkButtons", _okButtons)("CancelButtons", _cancelButtons);
}

void BasePopupView::OnCreate() {
    UIPanelView::OnCreate();
    for (const Ref<Button>& button : _okButtons) button->OnClick.AddListener(this, &BasePopupView::OnOkButtonClick);
    for (const Ref<Button>& button : _cancelButtons)
        button->OnClick.AddListener(this, &BasePopupView::OnCancelButtonClick);
}

void BasePopupView::Initialize(PopupSettingsPtr settings) {
    RegisterWithContext();
    _whileOpen.Reset();
    _settings = std::move(settings);
}

// A question goes with whoever has asked it, such as a panel: nobody would hear the answer.
void BasePopupView::OnUpdate() {
    if (_currentPopupCallback.WasGiven() && !_currentPopupCallback) Hide();
}

void BasePopupView::Show(Callback<PopupResult> callback) {
    Logging::Log(LoggingChannel::Ui, fmt::format("Popup <b>{}</b> Show", GetNode().Name()));
    Open(std::move(callback));
}

void BasePopupView::Open(Callback<PopupResult> callback) {
    RegisterWithContext();
    CurrentPopupResult = PopupResult::Cancel;
    _currentPopupCallback = std::move(callback);
    jPopupOpenedSignal->Dispatch(*this);
}

// The answer is taken first: whoever hears of the closing may open this popup again, and it is given only once.
void BasePopupView::Hide() {
    const Callback<PopupResult> callback = TakeCallback();
    const PopupResult result = CurrentPopupResult;
    _whileOpen.Reset();
    UIPanelView::Hide();
    jPopupClosedSignal->Dispatch(*this);
    callback(result);
}

void BasePopupView::Close(PopupResult result) {
    CurrentPopupResult = result;
    Hide();
}

}  // namespace tarvello
