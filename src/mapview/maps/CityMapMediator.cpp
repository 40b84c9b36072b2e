/*
 * Connects one sector's map view to the signals about maps, objects and locked land. Registration
 * hands the view to the game manager and then adds the listeners in three groups. Handlers written
 * here compare the sector in the signal with the view's own, while a few signals go straight to
 * the view or its locked land. A tap on locked land takes the opposite way and ends in the locked
 * land's view or in a popup.
 */
#include "mapview/maps/CityMapMediator.h"

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "mapview/land/LockedSubMapView.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/CitySignals.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "model/sectors/SectorSignals.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

// Only named as a template argument below, so the declaration is enough.
class UnlockAreaPopupView;

void CityMapMediator::OnRegister() {
    jGameManager->RegisterMapView(View());
    FollowMap();
    FollowObjects();
    FollowLockedLand();
}

bool CityMapMediator::IsOwn(BusinessSectorsTypes sector) const {
    return sector == View().BusinessSector();
}

void CityMapMediator::FollowMap() {
    jStartCityMapInitializationSignal->AddListener(this, [this](ICityMap& map) {
        // Height goes first, as Initialize expects. Both are plain numbers, so a swap would still
        // compile.
        if (IsOwn(map.BusinessSector)) View().Initialize(map.CityGrid().Height(), map.CityGrid().Width());
    });
    jFinishCityMapInitSignal->AddListener(this, [this](ICityMap& map) {
        if (IsOwn(map.BusinessSector)) View().FinishInitialization();
    });
    jSignalOnFullClearMap->AddListener(this, [this](ICityMap& map) {
        if (IsOwn(map.BusinessSector)) View().ClearMap();
    });
}

void CityMapMediator::FollowObjects() {
    jMapObjectAddedSignal->AddListener(this, [this](Vec2i cell, const MapObjectPtr& object, const Callback<>& added) {
        // The object may be null here, so it is tested before its sector is read. For an object of
        // another sector this handler does not call `added`.
        if (object && IsOwn(object->SectorId)) View().SetMapObject(cell, object, added);
    });
    jSignalMoveMapObjectView->AddListener(this, [this](Vec2i cell, const MapObjectPtr& object) {
        if (IsOwn(object->SectorId)) View().MoveMapObject(cell, object);
    });
    // Needs no sector test, because the view looks the object up by its id and ignores one it does
    // not hold.
    jSignalOnMapObjectUpgradedOnMap->AddListener(&View(), &CityMapView::UpgradeMapObject);

    // Serves both removal signals. If both come for one object, the second finds no view under
    // that id and changes nothing.
    const auto remove = [this](const MapObjectPtr& object) {
        if (IsOwn(object->SectorId)) View().RemoveMapObject(object->MapID);
    };
    jSignalRemoveMapObjectView->AddListener(this, remove);
    jSignalOnMapObjectRemoved->AddListener(this, remove);
}

void CityMapMediator::FollowLockedLand() {
    jLockedSectorAddedSignal->AddListener(this, [this](const CityLockedSectorPtr& land) {
        if (IsOwn(land->BusinessSectorId)) View().AddLockedSector(land);
    });
    jSignalOnSubSectorsUpdated->AddListener(&View().LockedLand(), &LockedSubMapView::UpdateMap);
    jSignalOnSubSectorUnlocked->AddListener(&View(), &CityMapView::UnlockSector);
    jSignalOnLockedSubSectorTap->AddListener(this, &CityMapMediator::OnLockedSubSectorTap);
}

void CityMapMediator::OnLockedSubSectorTap(CityLockedSectorPtr land) {
    // The signal is not bound to one sector, so without this test the mediator of another sector
    // would answer the same tap.
    if (!IsOwn(land->BusinessSectorId)) return;
    if (!jHardTutorial->IsTutorialCompleted() || jHintTutorial->IsHintTutorialActive()) return;
    if (jConstructionController->IsCurrentlySelectObject() || jConstructionController->IsRoadBuildingMode()) return;

    // In a grey city the tap closes the panel that stands out, and no more.
    if (jGameCameraModel->GrayscaleActive()) return;

    // Land that cannot be unlocked yet gets its answer from its own view, and no popup opens.
    if (!land->LockedSector.Unlockable) return View().LockedLand().TapSector(*land);
    jShowWindowSignal->Show<UnlockAreaPopupView>(land);
}

}  // namespace tarvello
