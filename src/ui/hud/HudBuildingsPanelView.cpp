/*
 * Each button asks for the shop of its sector, except that a locked farm shows its hint instead.
 * The counters are recounted together, once in `OnStart` and then at every signal joined there. A
 * count goes from the sector to its level 0 prototypes, from these to their distinct types, and on
 * to the unlock service, which returns the number. The farm's lock changes its look and its click,
 * but not its count.
 */
#include "ui/hud/HudBuildingsPanelView.h"

#include <algorithm>

#include "model/buildings/IBuildingsUnlockService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/PlayerSignals.h"
#include "model/quests/AchievementSignals.h"
#include "model/quests/QuestSignals.h"
#include "panels/shop/BuildingShopData.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "roads/RoadSignals.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudNotificationButton.h"
#include "ui/hud/HudViewTooltip.h"

namespace tarvello {

class BuildingsShopPanelView;

REGISTER_COMPONENTS(HudBuildingsPanelView);

void HudBuildingsPanelView::ShopButton::Describe(Fields& fields) {
    fields("Button", Button)("Notification", Notification);
}

void HudBuildingsPanelView::ShopButton::Pulse(bool play) {
    // The old pulse may stop at any size, so the scale goes back to 1 before a new one starts, and
    // also when none does.
    Pulsing.Kill();
    Button->GetNode().SetLocalScale(1);
    if (play) Pulsing = Tweens::PunchScale(Button->GetNode(), {0.1f, 0.1f, 0}, 2, 1, 0.5f).SetLoops(Tween::Endless);
}

void HudBuildingsPanelView::Describe(Fields& fields) {
    fields("City", _city)("Farm", _farm)("Industry", _industry);
    fields("FarmImages", _farmImages)("FarmLock", _farmLock)("Locked", _locked)("HudViewTooltip", _hudViewTooltip);
}

void HudBuildingsPanelView::OnStart() {
    AView::OnStart();
    _city.Button->OnClick.AddListener(this, [this] { StartBuildingInSector(BusinessSectorsTypes::Town); });
    _farm.Button->OnClick.AddListener(this, &HudBuildingsPanelView::OnAgroClicked);
    _industry.Button->OnClick.AddListener(this, [this] { StartBuildingInSector(BusinessSectorsTypes::HeavyIndustry); });

    const auto recountOn = [this](auto&... signals) {
        (signals->AddListener(this, &HudBuildingsPanelView::UpdateBuildingsNotifications), ...);
    };
    recountOn(jUserLevelUpSignal, jOnMapBuildFinishedSignal, jOnBuildingUnlockedSignal,
              jBuildingConstructionStartedSignal, jSignalOnBuildingRepaired, jSignalOnUserAchievmentsInit,
              jAchievementCompletedSignal, jSignalOnUserAchievementUnlocked, jSignalOnQuestAchive,
              jSignalOnQuestComplete);
    // The first numbers must not wait for a signal.
    UpdateBuildingsNotifications();
}

void HudBuildingsPanelView::UpdateBuildingsNotifications() {
    const auto available = [this](BusinessSectorsTypes sector) {
        return jBuildingsUnlockService->GetAvailableBuildingsCountFromList(GetMapObjectTypes(sector));
    };
    _city.Notification->SetValue(available(BusinessSectorsTypes::Town));
    _industry.Notification->SetValue(available(BusinessSectorsTypes::HeavyIndustry));
    _farm.Notification->SetValue(available(BusinessSectorsTypes::Farm));
}

std::vector<Id_IMapObjectType> HudBuildingsPanelView::GetMapObjectTypes(BusinessSectorsTypes sector) const {
    const MapObjectList* prototypes = jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(sector));
    // A sector without a list is passed on as an empty one.
    if (!prototypes) return {};

    std::vector<Id_IMapObjectType> types;
    for (const MapObjectPtr& prototype : *prototypes) {
        // Higher levels of a building are left out, so that a type counts once and not once per
        // level.
        if (prototype->Level != 0 || !IsAvailableBuildingType(*prototype)) continue;
        // Several prototypes may share a type: types 7, 7 and 9 give 7 and 9, in the order of the
        // list.
        if (std::ranges::count(types, prototype->ObjectTypeID) == 0) types.push_back(prototype->ObjectTypeID);
    }
    return types;
}

void HudBuildingsPanelView::StartBuildingInSector(BusinessSectorsTypes sector) {
    jRoadConstructSetActiveSignal->Dispatch(false);
    jShowWindowSignal->Show<BuildingsShopPanelView>(BuildingShopData{sector});
    jSignalPlayerOpenedPanel->Dispatch();
}

void HudBuildingsPanelView::SetFarmLocked(bool locked) {
    _farmLocked = locked;
    _farmLock->SetActive(locked);
    // A null material takes the locked look off again.
    for (const Ref<Image>& image : _farmImages) image->SetMaterial(locked ? _locked : nullptr);
}

void HudBuildingsPanelView::SetUnlockGetter(std::string level) {
    _hudViewTooltip->SetUnlockLevel(std::move(level));
}

void HudBuildingsPanelView::OnAgroClicked() {
    // The lock is read at the click, so `SetFarmLocked` need not touch the listener.
    _farmLocked ? OnFarmLockedClick() : StartBuildingInSector(BusinessSectorsTypes::Farm);
}

void HudBuildingsPanelView::OnFarmLockedClick() {
    Node& hint = _hudViewTooltip->GetNode();
    // Only the height follows the button: a hint at x 40 and a button at y 120 give (40, 120, 0).
    hint.SetPosition({hint.Position().x, _farm.Button->GetNode().Position().y, 0});
    _hudViewTooltip->AnimationIn();
}

}  // namespace tarvello
