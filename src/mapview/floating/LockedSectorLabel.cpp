/*
 * Places a sign over a locked sector, sized to the sector's grid, and shows its lock only while
 * the sector can be unlocked. SetTarget must come before UpdateView, which reads the stored model
 * unchecked.
 */
#include "mapview/floating/LockedSectorLabel.h"

#include "mapview/floating/SceneryLookers.h"
#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(LockedSectorLabel);

constexpr float SizeDeltaScale = 100;  // Units to a cell.

}  // namespace

void LockedSectorLabel::Describe(Fields& fields) {
    _hints.Describe(fields);
    fields("LockedTexture", _lockedTexture)("LockRendererObj", _lockRendererObj)("Looker", _looker);
}

void LockedSectorLabel::SetTarget(CityLockedSectorPtr lockedSector, LockedSectorView& target) {
    _model = std::move(lockedSector);
    _looker->SetTarget(&target);
    // A sector of 3 by 2 cells gets a size of 300 by 200.
    _lockedTexture->SetSize(Vec2{_model->LockedSector.GridDimensions()} * SizeDeltaScale);
    _lockedTexture->GetNode().SetEuler({90, 45, 0});
    UpdateView();
}

void LockedSectorLabel::UpdateView() {
    _lockRendererObj->SetActive(_model->LockedSector.Unlockable);
}

void LockedSectorLabel::OnPush() {
    _looker->SetTarget(nullptr);
    // An open tooltip would otherwise outlast the sign it belongs to.
    _hints.RemoveBubble();
    Pullable::OnPush();
}

}  // namespace tarvello
