/*
 * Moves the node along a straight line while its frames play. Every tick works out the position
 * from the time since the last start, and arriving swaps the two ends. The second arrival pauses
 * the animator and dispatches the end signal.
 */
#include "client/animation/FarmCropRenderSpriteMeshAnimator.h"

#include <algorithm>

#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(FarmCropRenderSpriteMeshAnimator);

constexpr Vec3 RollbackPosition{0, 0.01f, -0.02f};
constexpr float ArrivalDistance = 0.001f;

}  // namespace

void FarmCropRenderSpriteMeshAnimator::Describe(Fields& fields) {
    CustomRenderSpriteMeshAnimator::Describe(fields);
    fields("Speed", Speed)("StartPosition", StartPosition)("EndPosition", EndPosition);
}

void FarmCropRenderSpriteMeshAnimator::AddRender() {
    // The base copies this flag into the render, so it has to be cleared first.
    isSharedMaterial = false;
    CustomRenderSpriteMeshAnimator::AddRender();
}

void FarmCropRenderSpriteMeshAnimator::Play() {
    // The base ticks at once and measures the way from this time.
    _startTime = Time::Now();
    CustomRenderSpriteMeshAnimator::Play();
}

void FarmCropRenderSpriteMeshAnimator::RollbackAnimation() {
    _isReturn = true;
    HeadFor(RollbackPosition);
}

void FarmCropRenderSpriteMeshAnimator::Tick() {
    SpriteAnimator::Tick();

    const float journeyLength = glm::distance(StartPosition, EndPosition);
    const float covered = static_cast<float>(Time::Now() - _startTime) * Speed;
    // A way of 2 units at speed 0.5 gives 0.25 after one second. A way of no length counts as
    // covered, which avoids dividing by zero.
    const float share = journeyLength > 0 ? std::clamp(covered / journeyLength, 0.0f, 1.0f) : 1;
    const Vec3 position = glm::mix(StartPosition, EndPosition, share);
    GetNode().SetLocalPosition(position);

    if (!_isReturn && !_isQuarter && position.x < EndPosition.x / 2) {
        _isQuarter = true;
        QuarterPastCropSignal.Dispatch();
    }
    if (glm::distance(position, EndPosition) >= ArrivalDistance) return;

    HeadFor(StartPosition);
    _isReturn = !_isReturn;
    if (_isReturn) return;

    _isQuarter = false;
    Pause();
    CropEndedSignal.Dispatch();
}

// The end is taken by value because Tick passes StartPosition, which the first line overwrites.
void FarmCropRenderSpriteMeshAnimator::HeadFor(Vec3 end) {
    StartPosition = GetNode().LocalPosition();
    EndPosition = end;
    _startTime = Time::Now();
}

}  // namespace tarvello
