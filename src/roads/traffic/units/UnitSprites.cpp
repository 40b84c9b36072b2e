/*
 * Keeps a unit's picture over its parent's place on the ground and picks the sprite to show. When
 * the parent has moved, the base places the picture anew and calls `OnMoved`, from which a vehicle
 * with no side set works out its heading. A citizen instead runs through its frames by time.
 */
#include "roads/traffic/units/UnitSprites.h"

#include "mapview/depth/MapObjectGeometry.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(VehicleSprite, CitizenModelView);

void UnitSprite::Describe(Fields& fields) {
    fields("Renderer", _renderer);
}

void UnitSprite::OnEnable() {
    // A unit reused elsewhere is then placed without `OnMoved` taking the jump for a drive.
    _ground.reset();
    _renderer->Tint = Color{};  // A clip may have faded it out.
    GetNode().SetEuler({MapObjectGeometry::ViewPitch, MapObjectGeometry::ViewYaw, 0});
}

void UnitSprite::Show(const SpriteRef& sprite) {
    if (_renderer->GetSprite() != sprite) _renderer->SetSprite(sprite);
}

void UnitSprite::OnLateUpdate() {
    const Vec3 ground = GetNode().Parent()->Position();
    if (_ground == ground) return;
    if (_ground) OnMoved(*_ground, ground);
    _ground = ground;
    GetNode().SetPosition(MapObjectGeometry::PlaceObjectInDepth(ground, MapObjectGeometry::ShiftOfFootprint({})));
}

void VehicleSprite::Describe(Fields& fields) {
    UnitSprite::Describe(fields);
    fields("Headings", _headings)("Turns", _turns);
}

void VehicleSprite::SetSide(DirectionVectorType side) {
    _side = side;
    if (side != DirectionVectorType::Zero) Face(side);
}

void VehicleSprite::OnMoved(Vec3 from, Vec3 to) {
    if (_side != DirectionVectorType::Zero) return;
    // The length is not zero, since `OnLateUpdate` returns when the place is unchanged. A move of
    // (3, 0, 4) gives (0.6, 0, 0.8) and shows `RightToUp`; (5, 0, 1) counts as straight.
    const Vec3 way = glm::normalize(to - from);
    const bool isDiagonal = std::min(std::abs(way.x), std::abs(way.z)) > 0.4f;
    if (!isDiagonal) return Face(GetDirection(from, to));
    Face(AddDirection(GetDirection({}, {way.x, 0, 0}), GetDirection({}, {0, 0, way.z})));
}

void VehicleSprite::Face(DirectionVectorType side) {
    // Both lists need four sprites, as `at` throws past the end.
    Show((IsTurn(side) ? _turns : _headings).at(QuarterTurns(side)));
}

void CitizenModelView::Describe(Fields& fields) {
    UnitSprite::Describe(fields);
    fields("Frames", _frames)("Distance", _distance);
}

void CitizenModelView::PlayWalking(DirectionVectorType direction, float speed) {
    // Going on from here would jump to a random frame at each call.
    if (IsWalking() && direction == _direction) return;
    _direction = direction;
    // With 8 frames a cycle, speed 0.4 and distance 0.2 make 16 frames a second.
    _framesPerSecond = FramesPerCycle() * speed / _distance;
    _frame = Random::Range(0, static_cast<int>(FramesPerCycle()));
    ShowFrame(static_cast<size_t>(_frame));
}

void CitizenModelView::StopWalking() {
    _framesPerSecond = 0;
    ShowFrame(0);
}

void CitizenModelView::OnUpdate() {
    if (!IsWalking()) return;
    _frame = Repeat(_frame + _framesPerSecond * Time::Delta(), FramesPerCycle());
    ShowFrame(static_cast<size_t>(_frame));
}

void CitizenModelView::ShowFrame(size_t frame) {
    // With 32 frames, two quarter turns and frame 3 give 2 * 8 + 3 = 19.
    if (FramesPerCycle() > 0) Show(_frames[QuarterTurns(_direction) * FramesPerCycle() + frame % FramesPerCycle()]);
}

}  // namespace tarvello
