/*
 * Drives the markers around a building that is being placed: labels that follow it, a tinted quad
 * over its footprint, and arrows at its edges. The indicator and the arrow set each store
 * themselves in a file-wide reference when created, and Instance() hands that out, so it gives
 * null before then. The indicator and the arrows forget their building when hidden, so it must be
 * given again before the next showing.
 */
#include "mapview/floating/PlacingMarkers.h"

#include "mapview/MapObjectView.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/render/Renderer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(PopulationInfoView, PlotLacksView, ConstructingCellsIndicatorComponent, ConstructMapObjectArrow,
                    ArrowsComponent);

Ref<ConstructingCellsIndicatorComponent> liveIndicator;
Ref<ArrowsComponent> liveArrows;

// As shares of the footprint.
Vec2 PlaceOnFootprint(PivotModes pivot) {
    using enum PivotModes;
    // These are corners and edge middles of the ground rectangle, not of the drawn outline. For
    // dimensions of {4, 2}, TopRight gives {4, 1}, the middle of the far x edge. Modes that are
    // not listed fall back to the corner at {0, 0}.
    switch (pivot) {
        case Center: return {0.5f, 0.5f};
        case Top: return {1, 1};
        case Left: return {0, 1};
        case Right: return {1, 0};
        case BottomLeft: return {0, 0.5f};
        case BottomRight: return {0.5f, 0};
        case TopLeft: return {0.5f, 1};
        case TopRight: return {1, 0.5f};
        default: return {0, 0};
    }
}

}  // namespace

void PopulationInfoView::Describe(Fields& fields) {
    fields("CounterLabel", _counterLabel);
}

void PopulationInfoView::ShowIcon(MapObjectView& target, int populationCount) {
    Follow(target);
    GetNode().SetActive(true);
    // The plus sign is fixed text, so 12 reads "+12".
    _counterLabel->SetText(fmt::format("+{}", populationCount));
}

void PlotLacksView::Describe(Fields& fields) {
    fields("Road", _road)("Power", _power);
}

void PlotLacksView::ShowLacks(MapObjectView& target, AttentionsTypes lacks) {
    Follow(target);
    // Both icons are set on every call, so one that was lit for an earlier spot goes out once its
    // flag is gone.
    _road->SetActive(HasFlag(lacks, AttentionsTypes::Road));
    _power->SetActive(HasFlag(lacks, AttentionsTypes::Electricity));
}

ConstructingCellsIndicatorComponent* ConstructingCellsIndicatorComponent::Instance() {
    return liveIndicator.Get();
}

void ConstructingCellsIndicatorComponent::Describe(Fields& fields) {
    fields("QuadTransform", _quadTransform)("QuadRenderer", _quadRenderer)("CellsOffset", _cellsOffset);
    fields("AreaFreeColor", _areaFreeColor)("AreNotFreeColor", _areNotFreeColor);
}

void ConstructingCellsIndicatorComponent::OnCreate() {
    View::OnCreate();
    liveIndicator = this;
    // Hide() uses the quad's node at once, so that reference must be filled before creation.
    Hide();
}

void ConstructingCellsIndicatorComponent::SetBuildingView(MapObjectView& view) {
    _mapObjectView = &view;
}

void ConstructingCellsIndicatorComponent::Show(bool isAreaFree) {
    _quadTransform->SetActive(true);
    UpdateComponent(isAreaFree);
}

void ConstructingCellsIndicatorComponent::Hide() {
    _quadTransform->SetActive(false);
    // With no view, Place() returns at once, so the late updates of a hidden indicator move
    // nothing.
    _mapObjectView = nullptr;
}

void ConstructingCellsIndicatorComponent::UpdateComponent(bool isAreaFree) {
    _quadRenderer->OwnMaterial().Tint = isAreaFree ? _areaFreeColor : _areNotFreeColor;
    Place();
}

// Also after every frame, since a view takes its place only at its map's next sort.
void ConstructingCellsIndicatorComponent::Place() {
    if (!_mapObjectView) return;
    const float cell = jCityMapSettings->GridCellScale;
    const Vec2 size = Vec2{_mapObjectView->GridDimensions()} * cell;
    // Half the size along x and z puts the quad's corner, not its middle, at the local origin.
    // With 3 by 2 cells of 0.5, the size is {1.5, 1} and the position {0.75, 0, 0.5}.
    _quadRenderer->GetNode().SetLocalPosition({size.x / 2, 0, size.y / 2});
    _quadRenderer->GetNode().SetLocalScale({size, 1});
    // The offset is counted in cells, so it grows with the grid's scale.
    _quadTransform->SetPosition(_mapObjectView->WorldPosition() + Vec3{_cellsOffset * cell, 0});
}

void ConstructMapObjectArrow::Describe(Fields& fields) {
    MapObjectLooker::Describe(fields);
    fields("ArrowRenderer", _arrowRenderer);
}

void ConstructMapObjectArrow::Show() {
    // Show() finds the map through the target's sector, so the target has to be set first.
    if (!Target()) return;
    const CityMapView* map = jGameManager->GetMapView(Target()->MapObjectModel()->SectorId);
    // Without a map the arrow is still switched on, but UpdateLookerPosition() leaves it where it
    // was.
    _currentCityMapView = map ? &map->GetNode() : nullptr;
    _arrowRenderer->SetEnabled(true);
}

void ConstructMapObjectArrow::Hide() {
    SetTarget(nullptr);
    _currentCityMapView = nullptr;
    _arrowRenderer->SetEnabled(false);
}

// Replaces the outline-based placing of the base class: the pivot picks a point on the footprint,
// counted from the map's origin.
void ConstructMapObjectArrow::UpdateLookerPosition() {
    const MapObjectView* target = Target();
    if (!target || !_currentCityMapView) return;

    const Vec3 origin = _currentCityMapView->Position();
    const Vec2 ground = Vec2{origin.x, origin.z} + target->WorldSpacePosition() +
                        target->WorldSpaceDimensions() * PlaceOnFootprint(Pivot);
    // The target's depth becomes the arrow's height, and x and z both step back by the offset for
    // that height and camera angle. The angle is 0 until SetMapData() is called.
    const float shift = MapObjectGeometry::GetHeightOffset(target->Depth, _cameraDegrees);
    GetNode().SetPosition({ground.x - shift, target->Depth, ground.y - shift});
    GetNode().SetRotation(target->GetNode().Rotation());
}

ArrowsComponent* ArrowsComponent::Instance() {
    return liveArrows.Get();
}

void ArrowsComponent::Describe(Fields& fields) {
    fields("Arrows", _arrows);
}

void ArrowsComponent::OnCreate() {
    liveArrows = this;
}

void ArrowsComponent::SetArrows(MapObjectView& target, float cameraAngleDereees) {
    for (const auto& arrow : _arrows) {
        // The order matters: Show() does nothing for an arrow that has no target yet.
        arrow->SetTarget(&target);
        arrow->SetMapData(cameraAngleDereees);
        arrow->Show();
    }
}

void ArrowsComponent::RemoveArrows() {
    for (const auto& arrow : _arrows) arrow->Hide();
}

}  // namespace tarvello
