#include "tutorial/hints/HintTriggers.h"

#include "app/IGameManager.h"
#include "model/objects/IMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "net/player/PlayerSignals.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

void HintTrigger::Activate() {
    OnActivate();
    IsCompleteOnActivate();
}

void UserLevelUpHintTrigger::OnActivate() {
    jUserLevelUpSignal->AddListener(_whileActive, this, &UserLevelUpHintTrigger::IsCompleteOnActivate);
}

void UserLevelUpHintTrigger::IsCompleteOnActivate() {
    if (jPlayerProfile->CurrentLevelData().CurrentLevel >= TriggerUserLevel) PushHintTriggeredEvent();
}

void BuildingNearRoadHintTrigger::OnActivate() {
    jSignalOnMapObjectBuildFinished->AddListener(_whileActive, this, &BuildingNearRoadHintTrigger::Check);
    jSignalOnBuildingRoadConnectionChanged->AddListener(_whileActive, this, &BuildingNearRoadHintTrigger::Check);
}

void BuildingNearRoadHintTrigger::IsCompleteOnActivate() {
    Check(jGameManager->FindMapObjectByTypeId(TargetBuildingId));
}

void BuildingNearRoadHintTrigger::Check(const MapObjectPtr& building) {
    if (!building || building->ObjectTypeID != TargetBuildingId) return;
    if (!building->IsConstructed() || !building->IsConnectedToGeneralRoad()) return;

    jPlayerOpenedPanelSignal->Dispatch();  // Puts the road tools away.
    PushHintTriggeredEvent();
}

}  // namespace tarvello
