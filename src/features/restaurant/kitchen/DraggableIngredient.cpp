/*
 * Moves an ingredient with the pointer and returns it, unseen, to its place on the shelf. A grab
 * lifts it into the dragging container and fades it in; a release or a placement fades it out and
 * then deactivates it.
 */
#include "features/restaurant/kitchen/DraggableIngredient.h"

#include "client/sound/ISoundManager.h"
#include "features/restaurant/kitchen/AnimationUtils.h"
#include "features/restaurant/kitchen/RestaurantConst.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(DraggableIngredient);

void DraggableIngredient::Describe(Fields& fields) {
    fields("DraggingContainer", _draggingContainer)("DefaultContainer", _defaultContainer);
    fields("ImageIngredient", _imageIngredient);
}

void DraggableIngredient::Init(SpriteRef sprite) {
    _imageIngredient->SetSprite(std::move(sprite));
}

void DraggableIngredient::SetGrabbable(bool grabbable) {
    _isGrabbable = grabbable;
    // Sets the same state again just to refresh the raycast target, so a piece in mid-drag stays
    // dragged when its stack runs out.
    SetActived(_isActived);
}

// A dragged piece lets the pointer through to the burgers.
void DraggableIngredient::SetActived(bool actived) {
    _isActived = actived;
    _imageIngredient->SetRaycastTarget(_isGrabbable && !_isActived);
}

void DraggableIngredient::OnBeginDrag(const Pointer& pointer) {
    jSoundManager->Play(SfxSoundTypes::IngredientTaken01, SoundChannel::SoundFX);
    // Drops a return still pending from an earlier fade, which would pull the piece away in
    // mid-drag.
    StopAllRoutines();
    SetActived(true);
    // Starts from the press, so the first move also covers the way to where the drag began.
    _pointerPosition = pointer.PressPosition;
    GetNode().SetParent(*_draggingContainer, Keep::World);
    AnimationUtils::FadeIn(*_imageIngredient);
}

void DraggableIngredient::OnDrag(const Pointer& pointer) {
    // A reset can deactivate the piece while the finger is still down.
    if (!_isActived) return;
    // From (100, 100) to (110, 105) the piece moves by (10, 5), which keeps the grip where it was
    // taken.
    const Vec2 movement = pointer.Position - std::exchange(_pointerPosition, pointer.Position);
    GetNode().SetPosition(GetNode().Position() + Vec3{movement, 0});
}

void DraggableIngredient::HideAndDeactivate() {
    AnimationUtils::FadeOut(*_imageIngredient);
    AnimationUtils::ProcessAfterDelay(*this, RestaurantConst::FadeTime, [this] { Deactivate(); });
}

void DraggableIngredient::Deactivate() {
    SetActived(false);
    GetNode().SetParent(*_defaultContainer);
    // Follows the change of parent, since the zero is relative to the new one.
    GetNode().SetLocalPosition({});
    AnimationUtils::SetColorAtOnce(*_imageIngredient, RestaurantConst::ColorWhite0);
}

}  // namespace tarvello
