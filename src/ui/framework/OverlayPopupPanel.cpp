/*
 * Passes a click on the overlay button to the UI manager, which picks the panel to close, once the
 * tutorial is completed.
 */
#include "ui/framework/OverlayPopupPanel.h"

#include "core/game/IHardTutorial.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

REGISTER_COMPONENTS(OverlayPopupPanel);

void OverlayPopupPanel::Describe(Fields& fields) {
    fields("OverlayButton", _overlayButton);
}

void OverlayPopupPanel::OnEnable() {
    // Lasts only while enabled, so enabling again does not add a second listener.
    _overlayButton->OnClick.AddListener(WhileEnabled(), this, &OverlayPopupPanel::OnOverlayClicked);
}

void OverlayPopupPanel::OnOverlayClicked() {
    if (jHardTutorial->IsTutorialCompleted()) jUiManager->HideLastActivePanel();
}

}  // namespace tarvello
