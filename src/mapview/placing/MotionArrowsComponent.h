#pragma once

#include "mapview/MapObjectViewComponent.h"

namespace tarvello {

class IGameCameraModel;

/// Puts the four arrows around its building while that is held.
class MotionArrowsComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

    bool IsEnabled() const { return _isEnabled; }

private:
    void OnSelectChanged(bool isSelected);

    Inject<IGameCameraModel> jGameCameraModel{this};
    bool _isEnabled = false;
};

}  // namespace tarvello
