/*
 * Cuts a tooltip's show and hide effects short, and lets the next touch close it.
 */
#include "ui/balance/UiTooltipPanelView.h"

#include "client/input/InputSignals.h"

namespace tarvello {

REGISTER_COMPONENTS(HudTooltipElecticity);

void UiTooltipPanelView::Show() {
    UIPanelView::Show();
    // Not yet visible means that the show effect is still running, so it is ended here. Hide does
    // the reverse.
    if (!Visible()) ShowEffectEnded();
    jSignalOnBeginTouch->AddUniqueListener(_whileShown, this, &UiTooltipPanelView::Hide);
}

void UiTooltipPanelView::Hide() {
    UIPanelView::Hide();
    _whileShown.Reset();
    if (Visible()) HideEffectEnded();
}

}  // namespace tarvello
