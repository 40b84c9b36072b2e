#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"
#include "platform/reactive/VisibilitySignal.h"

namespace tarvello {

class BuildingStatesAttentionView;
class IDwellingHouseMapObject;
class IQuestsBuilding;

/// For all the bubbles together.
struct SwitchBuildingAttentionsSignal : VisibilitySignal {};

/// Whether the bubbles that are out take taps.
struct InteractBuildingAttentionsSignal : Signal<bool> {};

// A bubble was tapped. The first is for the attentions that have no signal of their own.
struct SignalOnBuildingAttentionTap : Signal<BuildingStatesAttentionView&> {};
struct SignalOnBuildingUpgradeAttentionTap : Signal<MapBuildingPtr> {};
struct SignalOnDwellingHouseCoinAttentionTap : Signal<std::shared_ptr<IDwellingHouseMapObject>> {};
struct SignalOnQuestsBuildingQuestsAttentionTap : Signal<std::shared_ptr<IQuestsBuilding>> {};
struct SignalOnTaxesAttentionTap : Signal<> {};
struct SignalOnAchievementAttentionTap : Signal<> {};

}  // namespace tarvello
