/*
 * Decides when a hint is due and reports it by signal. Activation subscribes to the game events
 * that could make it due and also checks at once; both ways wait for the player's hands to be free
 * before asking IsDue. Listeners and waiting checks hang on one scope, so deactivating drops them
 * together.
 */
#include "tutorial/hints/HintTriggers.h"

#include "model/city/IGameManager.h"
#include "model/objects/IMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "ui/framework/PlayersHands.h"

namespace tarvello {

// The check is needed besides the listeners, because a condition that was met earlier sends no
// further signal.
void HintTrigger::Activate() {
    OnActivate();
    CheckWhenFree();
}

void HintTrigger::CheckWhenFree() {
    jPlayersHands->WhenFree({_whileActive, this, &HintTrigger::IsCompleteOnActivate});
}

void HintTrigger::IsCompleteOnActivate() {
    // Asked only now, so a change during the wait counts. The trigger stays active after firing;
    // the receiver has to deactivate it.
    if (IsDue()) jHintTriggeredSignal->Dispatch(*this);
}

void UserLevelUpHintTrigger::OnActivate() {
    jUserLevelUpSignal->AddListener(_whileActive, this, &UserLevelUpHintTrigger::CheckWhenFree);
    jSignalOnMapObjectBuildFinished->AddListener(_whileActive, [this](const MapObjectPtr& building) {
        if (building->ObjectTypeID == TargetBuildingId) CheckWhenFree();
    });
}

// A site becomes a house of level 1 by an upgrade.
bool UserLevelUpHintTrigger::IsDue() const {
    if (jPlayerProfile->CurrentLevelData().CurrentLevel < TriggerUserLevel) return false;
    const MapObjectPtr building = jGameManager->FindMapObjectByTypeId(TargetBuildingId);
    // No such building counts as due. Otherwise level 0 fails, level 1 passes when at rest but
    // fails during an upgrade (1 > 1), and level 2 passes even then.
    return !building || building->Level > (building->IsUpgradingNow() ? 1 : 0);
}

void BuildingNearRoadHintTrigger::OnActivate() {
    // Finishing and road connection can come in either order, so both signals lead to the same
    // check.
    const auto check = [this](const MapObjectPtr& building) {
        if (building->ObjectTypeID == TargetBuildingId) CheckWhenFree();
    };
    jSignalOnMapObjectBuildFinished->AddListener(_whileActive, check);
    jSignalOnBuildingRoadConnectionChanged->AddListener(_whileActive, check);
}

bool BuildingNearRoadHintTrigger::IsDue() const {
    const MapObjectPtr building = jGameManager->FindMapObjectByTypeId(TargetBuildingId);
    return building && building->IsConstructed() && building->IsConnectedToGeneralRoad();
}

}  // namespace tarvello
