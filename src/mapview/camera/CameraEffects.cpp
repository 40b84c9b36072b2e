/*
 * Passes the vignette's settings to the shaders and follows the model's greyscale flag. While the
 * flag is on, a scope keeps the building bubbles and the bottom panel hidden, and resetting that
 * scope ends the hiding.
 */
#include "mapview/camera/CameraEffects.h"

#include "client/camera/IGameCamera.h"
#include "model/attentions/AttentionSignals.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "platform/render/ShaderValues.h"
#include "platform/scene/Scene.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

REGISTER_COMPONENTS(CameraEffects);

void CameraEffects::Describe(Fields& fields) {
    fields("Camera", _camera)("ScreenSpaceXscale", _screenSpaceXscale)("ScreenSpaceYscale", _screenSpaceYscale);
    fields("VignetteMax", _vignetteMax)("VignetteMin", _vignetteMin)("VignettePow", _vignettePow);
}

void CameraEffects::PostConstruct() {
    jGameCameraModel->GrayscaleActiveProperty.Subscribe(this, &CameraEffects::SetGrayscale);

    // The values are sent once, here, so a later change to these fields doesn't reach the shaders
    // by itself.
    auto& globals = GetScene().Service<ShaderGlobals>();
    globals.SetFloat("_ScreenSpaceXscale", _screenSpaceXscale);
    globals.SetFloat("_ScreenSpaceYscale", _screenSpaceYscale);
    globals.SetFloat("_VignetteMax", _vignetteMax);
    globals.SetFloat("_VignetteMin", _vignetteMin);
    globals.SetFloat("_VignettePow", _vignettePow);
}

void CameraEffects::SetGrayscale(bool isActive) {
    _camera->Grayscale = isActive;
    // Reset in both cases: on false it lets the bubbles and the panel return, and on a repeated
    // true it drops the old hold before a new one is taken.
    _whileGrey.Reset();
    if (!isActive) return;
    jSwitchBuildingAttentionsSignal->HideWhile(_whileGrey);
    jOnHudBottomPanelIsVisibleSignal->HideWhile(_whileGrey);
}

}  // namespace tarvello
