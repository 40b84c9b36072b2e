#include "tutorial/hints/HintTriggers.h"

#include "model/city/IGameManager.h"
#include "model/objects/IMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "net/player/PlayerSignals.h"
#include "ui/framework/PlayersHands.h"

namespace tarvello {

void HintTrigger::Activate() {
    OnActivate();
    CheckWhenFree();
}

void HintTrigger::CheckWhenFree() {
    jPlayersHands->WhenFree({_whileActive, this, &HintTrigger::IsCompleteOnActivate});
}

void UserLevelUpHintTrigger::OnActivate() {
    jUserLevelUpSignal->AddListener(_whileActive, this, &UserLevelUpHintTrigger::CheckWhenFree);
}

void UserLevelUpHintTrigger::IsCompleteOnActivate() {
    if (jPlayerProfile->CurrentLevelData().CurrentLevel >= TriggerUserLevel) jHintTriggeredSignal->Dispatch(*this);
}

void BuildingNearRoadHintTrigger::OnActivate() {
    const auto check = [this](const MapObjectPtr& building) {
        if (building->ObjectTypeID == TargetBuildingId) CheckWhenFree();
    };
    jSignalOnMapObjectBuildFinished->AddListener(_whileActive, check);
    jSignalOnBuildingRoadConnectionChanged->AddListener(_whileActive, check);
}

void BuildingNearRoadHintTrigger::IsCompleteOnActivate() {
    const MapObjectPtr building = jGameManager->FindMapObjectByTypeId(TargetBuildingId);
    if (building && building->IsConstructed() && building->IsConnectedToGeneralRoad())
        jHintTriggeredSignal->Dispatch(*this);
}

}  // namespace tarvello
