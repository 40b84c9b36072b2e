/*
 * Fits the outline of a building's service area to its layout, its size and the grid's cell.
 * `InitializeArea` has to run first, since it supplies the building and the sprite that placing
 * the outline needs.
 */
#include "mapview/coverage/AreaOfEffectView.h"

#include "core/values/VectorExtensions.h"
#include "model/city/ICityMapSettings.h"
#include "model/services/AoeUtilities.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(AreaOfEffectView);

void AreaOfEffectView::InitializeArea(std::shared_ptr<IAoeBuilding> building) {
    _building = std::move(building);
    _borderSprite = GetNode().GetInChildren<SpriteRenderer>(Search::All);
    // Cancels the parent's scale: under a parent scaled by 2 the node gets 0.5, so the sprite's
    // size is in world units.
    GetNode().SetLocalScale(1.0f / GetNode().Parent()->LocalScale());
}

void AreaOfEffectView::SetActiveArea(bool isActive) {
    if (!_building) return;
    // Read again at each call, as the layout may have changed while the outline was hidden.
    _currentLayout = _building->AoeLayoutType;
    GetNode().SetActive(isActive);
    if (isActive) MoveAreaToLayout();
}

void AreaOfEffectView::ChangeLayout(AoeLayout layout) {
    if (std::exchange(_currentLayout, layout) != layout) MoveAreaToLayout();
}

void AreaOfEffectView::MoveAreaToLayout() {
    const float cell = jCityMapSettings->GridCellScale;
    const Vector2F offset =
        AoeUtilities::GetAoeOffsetPosition(_currentLayout, _building->Dimensions, _building->AoeSize) * cell;

    // Set in the parent's unscaled axes, since the building may be in the middle of a punch.
    const Quat toLocal = glm::conjugate(GetNode().Parent()->Rotation());
    GetNode().SetLocalRotation(toLocal);
    // The parent's scale also stretches this position, so the inverse scale is applied to it: an
    // offset of 3 becomes 1.5 under a scale of 2, and shows as 3.
    GetNode().SetLocalPosition(toLocal * Vec3{offset.X, 0, offset.Y} * GetNode().LocalScale());
    _borderSprite->SetSize(ToVector2(AoeUtilities::ConvertAreaToRealSize(_currentLayout, _building->AoeSize) * cell));
}

}  // namespace tarvello
