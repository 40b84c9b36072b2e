/*
 * Drives three waiting indicators: one turns its node a step per update, one runs an endless tween
 * between start and stop, and one swaps its material depending on whether it has a sprite.
 */
#include "ui/loader/LoadingIndicators.h"

#include "platform/animation/Tweens.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(LoadingIconView, LoadingSpinner, LoadableImage);

void LoadingIconView::Describe(Fields& fields) {
    fields("RotationSpeed", RotationSpeed);
}

void LoadingIconView::Show() {
    GetNode().SetActive(true);
}

void LoadingIconView::Hide() {
    GetNode().SetActive(false);
}

void LoadingIconView::OnUpdate() {
    // Normalizing each step keeps rounding errors from building up over many multiplications.
    GetNode().SetLocalRotation(glm::normalize(GetNode().LocalRotation() * FromEuler({0, 0, RotationSpeed})));
}

void LoadingSpinner::Describe(Fields& fields) {
    fields("Angle", _angle)("Duration", _duration);
}

void LoadingSpinner::StartSpin() {
    // A second start first kills the running tween and resets the rotation, so two tweens never
    // turn the node together.
    StopSpin();
    GetNode().SetActive(true);
    _rotationTween = Tweens::RotateBeyond360(GetNode(), {0, 0, _angle}, _duration).SetLoops(Tween::Endless);
}

void LoadingSpinner::StopSpin() {
    _rotationTween.Kill();
    GetNode().SetActive(false);
    GetNode().SetLocalRotation(NoRotation);
}

void LoadableImage::Describe(Fields& fields) {
    Image::Describe(fields);
    fields("Spinner", Spinner);
}

void LoadableImage::SetLoadedSprite(SpriteRef sprite) {
    // The sprite is tested before the next line moves it away.
    SetMaterial(sprite ? nullptr : Spinner);
    SetSprite(std::move(sprite));
}

}  // namespace tarvello
