/*
 * Turns the player's controls on and off for a lesson: map touches, buildings, bubbles, the
 * camera, the HUD and the whole screen. TakeOver applies the restrictions that a lesson starts
 * from, the single setters adjust them in between, and GiveBack lifts them at the end. No state is
 * kept here; the switches live in the scene, the views and the injected models.
 */
#include "tutorial/TutorialControls.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "mapview/maps/InputLayerChecker.h"
#include "model/attentions/AttentionSignals.h"
#include "model/city/IGameManager.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/Scene.h"
#include "tutorial/veil/TutorialCanvas.h"
#include "tutorial/veil/TutorialLookAtPanelView.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudView.h"

namespace tarvello {

void TutorialControls::SetMapInput(InputState state) {
    Scene& scene = jUIManager->OverlayCanvasTransform().GetScene();
    // The checker is looked up on each call; a scene without one is left unchanged.
    if (auto* checker = scene.FindFirst<InputLayerChecker>()) checker->CurrentInputState = state;
}

void TutorialControls::SetBuildingsInteractable(bool interactable) {
    // Generic, since sector maps and the global map may differ in type; a null map is skipped.
    // Only views that exist at the time of the call are changed.
    const auto setOn = [interactable](const auto* map) {
        if (!map) return;
        for (const Ref<MapObjectView>& view : map->Objects()) view->Interactable = interactable;
    };
    for (const auto& [sector, map] : jGameManager->CityMapViews()) setOn(map.Get());
    setOn(jGameManager->GetGlobalCityMapView());
}

void TutorialControls::SetAttentionsInteractable(bool interactable) {
    jInteractBuildingAttentionsSignal->Dispatch(interactable);
}

void TutorialControls::SetCameraLocked(bool locked) {
    jGameCameraModel->IsNeedToLockSwipeProperty.Set(locked);
}

void TutorialControls::SetHudEnabled(bool enabled) {
    if (auto* hud = jUIManager->GetActiveView<HudView>()) hud->SetButtonsAndTogglesEnabled(enabled);
    if (auto* balance = jUIManager->GetActiveView<BalancePanelView>()) balance->SetButtonsAndTogglesEnabled(enabled);
}

// With the raycaster off, a touch would go through an open panel to the map; the veil catches it.
void TutorialControls::SetScreenBlocked(bool blocked) {
    Canvas::RootOf(jUIManager->OverlayCanvasTransform().GetNode())->SetRaycasterEnabled(!blocked);
    blocked ? jTutorialPanelProvider->Show(TypeId::Of<TutorialLookAtControllerOverlay>(), {})
            : jTutorialPanelProvider->Hide();
}

// The touch that closes a dialog also reaches the HUD, so a lesson switches on only the buttons that it points at.
void TutorialControls::TakeOver() {
    jPlayerOpenedPanelSignal->Dispatch();
    SetCameraLocked(true);
    SetHudEnabled(false);
}

// Leaves the buildings' flags and the screen block as they stand; whoever changed those has to
// undo it.
void TutorialControls::GiveBack() {
    SetMapInput(InputState::CreateDefault());
    SetCameraLocked(false);
    SetHudEnabled(true);
    SetAttentionsInteractable(true);
}

}  // namespace tarvello
