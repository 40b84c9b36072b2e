/*
 * Shows, places and hides the accept and cancel buttons as construction goes on, and passes the
 * player's answer to the construction controller. Buildings and roads take different paths: for a
 * building the buttons return at the release of the touch, for a road a routine waits for the
 * release after the latest drawn tile. An answer is settled with the controller first, then the
 * panel is hidden and the outcome is signalled.
 */
#include "panels/shop/ConstractConfirmPanelMediator.h"

#include "client/input/InputSignals.h"
#include "mapview/maps/CityMapView.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/player/IPlayerResources.h"
#include "panels/common/OverBuilding.h"
#include "panels/common/Shortage.h"
#include "platform/input/Input.h"
#include "roads/IRoadConstructor.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadSignals.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

void ConstractConfirmPanelMediator::OnRegister() {
    using Self = ConstractConfirmPanelMediator;
    UIMediator::OnRegister();
    jSignalOnConstructControllerChangeState->AddListener(this, &Self::OnConstructionControllerStateChangedSignal);
    jSignalOnConfirmConstractInView->AddListener(this, &Self::OnConfirmBuild);
    jSignalOnCancelConstractInView->AddListener(this, &Self::OnCancelBuild);
    jTileOfRoadEditedSignal->AddListener(this, &Self::OnTileDrawn);
    jPlayerOpenedPanelSignal->AddListener(this, [this] {
        // Opening another panel counts as pressing cancel.
        if (IsOpen()) View().OnCancelClicked();
    });
}

bool ConstractConfirmPanelMediator::IsOpen() const {
    return jUIManager->IsViewVisible(GetViewType());
}

void ConstractConfirmPanelMediator::OnConstructionControllerStateChangedSignal(bool isBuilding) {
    // Acts only when the state and the panel disagree, so a repeated signal neither reopens nor
    // hides it twice.
    if (isBuilding != IsOpen()) isBuilding ? HandleShow({}) : Hide();
}

void ConstractConfirmPanelMediator::OnShown() {
    View().HideButtons();
    View().SetTarget(jConstructionController->SelectedObjectView());
    // Road mode needs none of what follows, since `OnTileDrawn` places its buttons.
    if (jConstructionController->IsRoadBuildingMode()) return;

    jBuildingDragBegin->AddListener(WhileShown(), [this] { View().HideButtons(); });
    jSignalOnReleaseTouch->AddListener(WhileShown(), this, &ConstractConfirmPanelMediator::SetPosition);
    // If the finger is still down, the release signal places the buttons later.
    if (!jInput->MouseIsHeld()) SetPosition();

    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
}

// Without its buttons the player could neither put down nor drop what is held.
void ConstractConfirmPanelMediator::OnHidden() {
    if (jConstructionController->HasChangeInHand()) View().OnCancelClicked();
}

void ConstractConfirmPanelMediator::SetPosition() {
    const MapObjectView* placed = jConstructionController->SelectedObjectView();
    if (!placed) return;
    View().ShowButtonsAt(TopOf(*placed), BottomOf(*placed));
    // Whether the spot is allowed is asked again at each placing, as the building may have been
    // dragged since.
    jModel->isAcceptButtonEnabled.Set(jConstructionController->IsConstructionAvailable());
}

void ConstractConfirmPanelMediator::OnTileDrawn() {
    if (!IsOpen()) HandleShow({});
    View().HideButtons();
    // Each tile replaces the wait begun by the one before, so a long stroke ends in a single
    // placing.
    _awaitingRelease.Cancel();
    _awaitingRelease = tarvello::StartRoutine(WhileShown(), ShowOverRoadAtRelease());
}

Routine ConstractConfirmPanelMediator::ShowOverRoadAtRelease() {
    while (jInput->MouseIsHeld()) co_await NextFrame();

    const MapObjectPtr road = jRoadConstructor->SelectedModel();
    if (!road) co_return;
    const MapObjectView* tile = jConstructionController->SelectedObjectView();
    const CityMapView* map = jGameManager->GetMapView(road->SectorId);
    // Without a selected view, the tile at the constructor's last position is used, if the road's
    // sector has a map.
    if (!tile && map) tile = map->GetRoadElement(jRoadConstructor->LastPosition());
    if (tile) View().ShowButtonsAt(tile->WorldPosition() + Vec3{0, 1, 0}, tile->WorldPosition() - Vec3{0, 1, 0});
}

void ConstractConfirmPanelMediator::OnConfirmBuild() {
    const MapObjectPtr held = jConstructionController->SelectedModel();
    // The type and price are taken before confirming, which may change what is selected. With
    // nothing held there is no price, and so no shortage to report.
    const auto price = held ? jBuildingsUnlockService->GetNewBuildingInstancePrice(held->ObjectTypeID) : std::nullopt;
    const bool isAccepted = jConstructionController->ConfirmChangeObject();
    // Drawing goes on after a confirmed road, so the panel stays open with its buttons hidden.
    if (jConstructionController->IsRoadBuildingMode()) return View().HideButtons();
    Hide();
    if (isAccepted) return jSignalOnConfirmConstructSucceed->Dispatch();
    jSignalOnCancelConstruct->Dispatch();
    if (price) ReportMissingMoney(*price, *jPlayerResources, *jPopupManager);
}

void ConstractConfirmPanelMediator::OnCancelBuild() {
    // The mode is read first, because cancelling may end it and the signal below depends on it.
    const bool wasDrawingRoads = jConstructionController->IsRoadBuildingMode();
    // Comes before `Hide`, since `OnHidden` presses cancel again if the controller still has a
    // change in hand.
    jConstructionController->CancelChangeObject();
    Hide();
    wasDrawingRoads ? jSignalOnCancelConstractWithoutExit->Dispatch() : jSignalOnCancelConstruct->Dispatch();
}

}  // namespace tarvello
