/*
 * Moves a target along a line between two points, with each axis eased by its own curve. Play
 * fixes both points once, Advance places the target for each position, and the flight stops when
 * the point comes within 0.1 of the end, not when time runs out.
 */
#include "ui/effects/FlyEffects.h"

#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(GameObjectFlyEffect, CanvasObjectFlyEffect);

void CurvedFlightEffect::Describe(Fields& fields) {
    PacedEffect::Describe(fields);
    fields("CurveX", CurveX)("CurveY", CurveY);
}

Vec2 CurvedFlightEffect::PointAt(float position, bool unclamped) const {
    const Vec2 share{CurveX.Evaluate(position), CurveY.Evaluate(position)};
    // With a share of 0.5 in x and 1 in y, the point is halfway across and already at the final
    // height.
    return _start + (_end - _start) * (unclamped ? share : glm::clamp(share, 0.0f, 1.0f));
}

void GameObjectFlyEffect::Describe(Fields& fields) {
    CurvedFlightEffect::Describe(fields);
    fields("Target", Target)("Destination", Destination)("UnclampedCurve", UnclampedCurve);
}

void GameObjectFlyEffect::Play() {
    _start = Target->Position();
    _end = Destination->Position();
    if (const RectTransform* rect = Destination->Get<RectTransform>()) {
        // Aims a quarter of the width inwards when the pivot is off centre. For a width of 200, a
        // pivot at 0 adds 50, one at 1 takes 50 away, and one at 0.5 changes nothing.
        _end.x += glm::sign(0.5f - rect->Pivot().x) * rect->Width() / 4;
    }
    CurvedFlightEffect::Play();
}

void GameObjectFlyEffect::Stop() {
    // Cleared before the stop is announced, so a listener can already set the speed of the next
    // flight.
    _customSpeed.reset();
    CurvedFlightEffect::Stop();
}

void GameObjectFlyEffect::Advance(float position) {
    const Vec2 point = PointAt(position, UnclampedCurve);
    Target->SetPosition({point, Target->Position().z});
    if (!HasArrived(point)) return;
    Stop();
    Completed.Dispatch();
}

void CanvasObjectFlyEffect::Describe(Fields& fields) {
    CurvedFlightEffect::Describe(fields);
    fields("Target", Target)("StartPositionOffset", StartPositionOffset)("EndPositionOffset", EndPositionOffset);
}

void CanvasObjectFlyEffect::Initialize() {
    // Taken only once. If it were read again after a flight, the offsets would add up and the
    // target would drift.
    if (!_rest) _rest = Target->AnchoredPosition();
}

void CanvasObjectFlyEffect::Play() {
    SetCourse(StartPositionOffset, EndPositionOffset);
    CurvedFlightEffect::Play();
}

void CanvasObjectFlyEffect::PlayReverse() {
    // No end offset is used here: the flight leaves from the place of rest itself.
    SetCourse({}, StartPositionOffset);
    CurvedFlightEffect::PlayReverse();
}

void CanvasObjectFlyEffect::SetCourse(Vec2 startOffset, Vec2 endOffset) {
    Initialize();
    _start = *_rest + startOffset;
    _end = *_rest + endOffset;
    Target->SetAnchoredPosition(_start);
}

void CanvasObjectFlyEffect::Advance(float position) {
    const Vec2 point = PointAt(position, true);
    Target->SetAnchoredPosition(point);
    if (HasArrived(point)) Stop();
}

}  // namespace tarvello
