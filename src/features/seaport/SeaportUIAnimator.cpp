/*
 * Picks a random rectangle while the mouse is held and tweens its height, one animation at a time.
 */
#include "features/seaport/SeaportUIAnimator.h"

#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/input/Input.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Random.h"
#include "platform/scene/Scene.h"

namespace tarvello {

REGISTER_COMPONENTS(SeaportUIAnimator);

void SeaportUIAnimator::Describe(Fields& fields) {
    fields("ObjectsForAnimation", _objectsForAnimation)("Stops", _stops);
}

void SeaportUIAnimator::OnUpdate() {
    if (_objectsForAnimation.empty()) return Log::Error("List of objectsForAnimation is Empty");
    if (_stops.empty() || _animation.IsActive() || !GetScene().Service<Input>().MouseIsHeld()) return;

    RectTransform& rect = **Random::OneOf(_objectsForAnimation);
    // Takes the first stop that differs from the present height: with stops 200 and 280, 200 goes
    // to 280, and both 280 and 240 go to 200. If none differs, the first stop is used.
    const auto other = std::ranges::find_if(_stops, [&](float stop) { return stop != rect.Height(); });
    const float height = other == _stops.end() ? _stops.front() : *other;
    _animation = Tweens::SizeDelta(rect, {rect.Width(), height}, 2).SetEase(Ease::OutBounce);
}

}  // namespace tarvello
