#pragma once

#include "platform/context/View.h"

namespace tarvello {

class Camera;
class IGameCameraModel;
struct OnHudBottomPanelIsVisibleSignal;
struct SwitchBuildingAttentionsSignal;

/// Turns the city grey when the camera's model says so, and clears the bubbles and the HUD's bottom panel away
/// meanwhile.
class CameraEffects final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void PostConstruct() override;
    void SetGrayscale(bool isActive);

    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<SwitchBuildingAttentionsSignal> jSwitchBuildingAttentionsSignal{this};

    Ref<Camera> _camera;
    Scope _whileGrey;

    // The shape of the vignette, for the shaders.
    float _screenSpaceXscale = 1;
    float _screenSpaceYscale = 1;
    float _vignetteMax = 0;
    float _vignetteMin = 0;
    float _vignettePow = 1;
};

}  // namespace tarvello
