#pragma once

#include "model/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// False while a panel needs the room of the HUD's buttons.
struct OnHudBottomPanelIsVisibleSignal : Signal<bool> {};

struct OnPlayerTooltipClickSignal : Signal<> {};
struct HighlightHudQuestButtonSignal : Signal<BusinessSectorsTypes, bool> {};
struct SignalOnHudViewSoftCurrencyUpdated : Signal<int> {};
struct SignalOnHudViewHardCurrencyUpdated : Signal<int> {};

}  // namespace tarvello
