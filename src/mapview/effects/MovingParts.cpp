/*
 * Starts, stops and places the small animated parts of buildings. Machinery follows a power value
 * read from data, PlaceByLevel follows the level of the view above it, and RestsOutOfSight runs a
 * sprite animator only while its node is being drawn.
 */
#include "mapview/effects/MovingParts.h"

#include "client/animation/SpriteAnimator.h"
#include "mapview/MapObjectView.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

REGISTER_COMPONENTS(Machinery, PlaceByLevel, RestsOutOfSight);

void Machinery::Describe(Fields& fields) {
    // Every read of the data applies the power at once to the parts and the smoke below.
    fields("Power", _power).AfterRead([this] { Switch(); });
}

void Machinery::Switch() {
    // While inactive, nothing below is touched, and the new power is only stored.
    if (!IsActiveAndEnabled()) return;
    for (SpriteAnimator* part : GetNode().GetAllInChildren<SpriteAnimator>()) {
        _power > 0 ? part->Play() : part->Pause();
    }
    for (ParticleSystem* smoke : GetNode().GetAllInChildren<ParticleSystem>()) {
        _power > 0 ? smoke->Play() : smoke->Stop();
    }
}

void PlaceByLevel::Describe(Fields& fields) {
    fields("Places", _places);
}

void PlaceByLevel::OnStart() {
    const int level = GetNode().GetInParent<MapObjectView>()->VisualId().Level;
    // The third number is a scale and not a depth. With two places listed, level 2 finds none and
    // gets a scale of 0, which makes the node vanish.
    const Vec3 place = level < std::ssize(_places) ? _places[level] : Vec3{0};
    GetNode().SetLocalPosition({place.x, place.y, GetNode().LocalPosition().z});
    GetNode().SetLocalScale(place.z);
}

Bounds RestsOutOfSight::LocalBounds() const {
    return GetNode().Require<SpriteRenderer>().LocalBounds();
}

void RestsOutOfSight::OnEnable() {
    Renderer::OnEnable();
    // Rests until the first draw proves that it is seen.
    GetNode().Require<SpriteAnimator>().SetEnabled(false);
}

void RestsOutOfSight::Draw(DrawList&, const Camera&) {
    // Draws nothing itself: being called is the sign that the node is in view. The watch is
    // started only once, and later draws just renew the frame number.
    _seenInFrame = Time::Frame();
    if (_watching.IsActive()) return;
    GetNode().Require<SpriteAnimator>().SetEnabled(true);
    _watching = EveryFrame({WhileEnabled(), this, &RestsOutOfSight::Watch});
}

void RestsOutOfSight::Watch() {
    // One frame without a draw is let pass, as the watch may run before the drawing. Last seen in
    // frame 10, it still runs in 11 and rests in 12.
    if (Time::Frame() - _seenInFrame < 2) return;
    GetNode().Require<SpriteAnimator>().SetEnabled(false);
    // Ending the watch lets the next draw wake the animator again.
    _watching.Cancel();
}

}  // namespace tarvello
