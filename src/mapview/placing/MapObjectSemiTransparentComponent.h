/*
 * Toggles a see-through state on its own view as building mode comes and goes, and tells its
 * listeners about each change. The flag records whether the state is on, so disposal restores only
 * a view that is still see-through.
 */
#pragma once

#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/MapObjectViewComponent.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IGameCameraModel;
struct SignalOnConstructControllerChangeState;

/// Lets the player see and reach through its building while something else is being placed.
class MapObjectSemiTransparentComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    bool IsSemiTransparentActive() const { return _isSemiTransparentActive; }

    Signal<MapObjectView&, bool> SignalOnSemiTransparentChanged;

private:
    void OnConstructionControllerStateChangedSignal(bool isBuilding);
    void SetSemiTransparent(bool on);

    Inject<IGlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    // The main sprite's material when the view was bound, used to restore it.
    MaterialRef _regularMaterial;
    bool _isSemiTransparentActive = false;
};

}  // namespace tarvello
