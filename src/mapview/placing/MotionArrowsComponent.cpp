#include "mapview/placing/MotionArrowsComponent.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/PlacingMarkers.h"

namespace tarvello {

// Nothing is left to do at the disposal, which deselects the view first.
void MotionArrowsComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    OnSelectionChange([this](bool isSelected) { OnSelectChanged(isSelected); });
}

void MotionArrowsComponent::OnSelectChanged(bool isSelected) {
    _isEnabled = isSelected;
    if (!isSelected) return ArrowsComponent::Instance()->RemoveArrows();

    ArrowsComponent::Instance()->SetArrows(*Target, jGameCameraModel->AngleDegrees());
    Target->Punch(1, 0);
}

}  // namespace tarvello
