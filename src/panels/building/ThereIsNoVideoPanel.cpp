/*
 * Shows a localized notice that no video is available and passes opening and closing on as events.
 * A click on the close button raises `CloseEvent`, and the mediator answers that by hiding the
 * view.
 */
#include "panels/building/ThereIsNoVideoPanel.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(ThereIsNoVideoPanelView);

void ThereIsNoVideoPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CloseButton", _closeButton)("TextField", _textField);
}

void ThereIsNoVideoPanelView::OnCreate() {
    UIPanelView::OnCreate();
    _closeButton->OnClick.AddListener(this, [this] { CloseEvent.Dispatch(); });
}

void ThereIsNoVideoPanelView::Show() {
    UIPanelView::Show();
    ShowEvent.Dispatch();
    _textField->SetTerm("Localization/NO_ADS_AVAILABLE_FOR_REGION");
}

void ThereIsNoVideoPanelMediator::OnRegister() {
    View().CloseEvent.AddListener(this, [this] { View().Hide(); });
    // Forwards the view's own event to the injected signal, so the view needs no knowledge of who
    // listens.
    View().ShowEvent.AddListener(this, [this] { jSignalShowThereIsNoVideoPanel->Dispatch(); });
}

}  // namespace tarvello
