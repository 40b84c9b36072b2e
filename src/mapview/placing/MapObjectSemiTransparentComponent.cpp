/*
 * Follows the construction controller's state signal: when building starts, the view takes the
 * semi-transparent material and loses its collider, and when it ends, both are put back.
 */
#include "mapview/placing/MapObjectSemiTransparentComponent.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "model/construction/IConstructionController.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

void MapObjectSemiTransparentComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    _regularMaterial = view.MainSprite->GetMaterial();
    jSignalOnConstructControllerChangeState->AddListener(
        WhileBound(), this, &MapObjectSemiTransparentComponent::OnConstructionControllerStateChangedSignal);
}

void MapObjectSemiTransparentComponent::DisposeComponent() {
    // Comes before the listeners are removed, so they still hear that the state has ended.
    if (_isSemiTransparentActive) SetSemiTransparent(false);
    SignalOnSemiTransparentChanged.RemoveAllListeners();
    MapObjectViewComponent::DisposeComponent();
}

void MapObjectSemiTransparentComponent::OnConstructionControllerStateChangedSignal(bool isBuilding) {
    // Only switching on is skipped for a held building or in grayscale. Switching off goes through
    // in either case, and listeners hear nothing if the state was already off.
    if (isBuilding && (Target->IsSelected() || jGameCameraModel->GrayscaleActive())) return;
    SetSemiTransparent(isBuilding);
}

void MapObjectSemiTransparentComponent::SetSemiTransparent(bool on) {
    Target->SetColliderActive(!on);
    DressBuilding(*Target, on ? jGlobalMapObjectViewSettings->BuildingSemiTransparentMaterial : _regularMaterial, !on);
    if (std::exchange(_isSemiTransparentActive, on) != on) SignalOnSemiTransparentChanged.Dispatch(*Target, on);
}

}  // namespace tarvello
