#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"
#include "platform/reactive/VisibilitySignal.h"

namespace tarvello {

/// False while a panel needs the room of the HUD's buttons.
struct OnHudBottomPanelIsVisibleSignal : VisibilitySignal {};

// Nothing dispatches these.
struct OnPlayerTooltipClickSignal : Signal<> {};
struct HighlightHudQuestButtonSignal : Signal<BusinessSectorsTypes, bool> {};
struct SignalOnHudViewSoftCurrencyUpdated : Signal<int> {};
struct SignalOnHudViewHardCurrencyUpdated : Signal<int> {};

}  // namespace tarvello
