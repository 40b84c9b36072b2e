#pragma once

#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

/// Hides the HUD's buttons for a panel, and again while `whileShown` lasts: the panel that was open before may still
/// be fading, and gives them back when it has gone.
inline void KeepHudButtonsHidden(const Scope& whileShown, OnHudBottomPanelIsVisibleSignal& buttonsVisible,
                                 WindowClosedSignal& windowClosed) {
    buttonsVisible.Dispatch(false);
    windowClosed.AddListener(whileShown, [&buttonsVisible] { buttonsVisible.Dispatch(false); });
}

}  // namespace tarvello
