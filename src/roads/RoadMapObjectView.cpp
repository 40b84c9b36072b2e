/*
 * Shows one road tile and lets callers walk the road it belongs to. UpdateRoadTileType takes in
 * the neighbours, derives the tile's type from them and forgets the old look; UpdateRoadView then
 * settles the markings and redraws. Since each tile points to its neighbours, Spread can follow a
 * road without the grid, and SelectRoadSegment uses it to mark a run for removal. Types and
 * neighbours have to be current before such a walk, because its tests rest on them.
 */
#include "roads/RoadMapObjectView.h"

#include "client/input/InputSignals.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/MapObjectLooker.h"
#include "mapview/placing/MapObjectSelect.h"
#include "model/city/ICityMapSettings.h"
#include "model/construction/IConstructionController.h"
#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"
#include "roads/RoadSignals.h"
#include "roads/tiles/RoadMarkingsUtils.h"
#include "roads/tiles/RoadTileView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(RoadMapObjectView);

/// Enough for a touch to meet the tile before the ground, and too little to see.
constexpr float Lift = 0.002f;

}  // namespace

void RoadMapObjectView::Describe(Fields& fields) {
    MapObjectView::Describe(fields);
    fields("RoadTileView", _roadTileView);
    fields("NormalMaterial", _normalMaterial)("NewMaterial", _newMaterial)("DeleteMaterial", _deleteMaterial);
}

void RoadMapObjectView::PostConstruct() {
    MapObjectView::PostConstruct();
    GetNode().SetLocalScale(jCityMapSettings->RoadViewScale);
}

void RoadMapObjectView::InitializeView(MapObjectPtr model) {
    _ignoreDepthSort = true;
    // No neighbours are known until the grid hands them over, so none may remain from before.
    _adjacent = {};
    SetTileState(RoadTileState::Normal);
    MapObjectView::InitializeView(std::move(model));
}

void RoadMapObjectView::AddListeners() {
    MapObjectView::AddListeners();
    jSignalOnMapObjectViewTap->AddListener(Lease(), [this](MapObjectView& tapped) {
        // The signal names the tapped view, and every road tile listens, so each has to pick out
        // its own taps.
        if (&tapped == this) ShowTap();
    });
}

void RoadMapObjectView::SortObject() {
    // The node sits at the middle of its area: a position of (3, 5) with dimensions (1, 1) gives
    // (3.5, Lift, 5.5).
    const Vec2 center = WorldSpacePosition() + WorldSpaceDimensions() / 2.0f;
    const Vec3 place{center.x, Lift, center.y};
    if (GetNode().LocalPosition() != place) GetNode().SetLocalPosition(place);
}

int RoadMapObjectView::AdjacentCrossroadsCount() const {
    // A side without a road is null and does not count.
    return std::ranges::count_if(_adjacent.Values, [](const auto& road) { return road && road->IsCrossroads(); });
}

// A road may be as long as the map is large, so no recursion.
void RoadMapObjectView::Spread(const std::function<bool(RoadMapObjectView&, const RoadMapObjectView&)>& enter) {
    // The start is paired with itself, so `enter` can recognise it by comparing both tiles.
    std::vector<std::pair<RoadMapObjectView*, RoadMapObjectView*>> waiting{{this, this}};
    while (!waiting.empty()) {
        const auto [road, from] = waiting.back();
        waiting.pop_back();
        // A tile can wait here several times, once for each neighbour that leads to it, and the
        // tile just left is offered again. Only the refusal by `enter` ends a walk around a loop.
        if (!enter(*road, *from)) continue;
        // The last tile added is taken first, so adding the sides backwards visits them in the
        // order of AllSides.
        for (auto side = AllSides.rbegin(); side != AllSides.rend(); ++side) {
            if (RoadMapObjectView* next = road->Adjacent(*side)) waiting.emplace_back(next, road);
        }
    }
}

void RoadMapObjectView::UpdateRoadTileType(const Neighbours& neighbours) {
    _adjacent = neighbours;
    // The type is read from _adjacent and decides the markings in ResetView, hence this order of
    // the three steps.
    _roadTileType = GetRoadTileType();
    ResetView();
}

RoadTileType RoadMapObjectView::GetRoadTileType() const {
    // These levels have a fixed type whatever lies beside them; the others take theirs from the
    // sides on which a road joins.
    switch (Level()) {
        case RoadLevelType::Bridge:
        case RoadLevelType::EnterPoint: return RoadTileType::CityEnter;
        case RoadLevelType::OrderDeskCrossExit: return RoadTileType::Tside_RT_LT_RB;
        case RoadLevelType::OrderDeskExitToFakeMainRoad: return RoadTileType::Straight_LT_RB;
        default: break;
    }
    BySide<bool> isOpen;
    for (const Directions side : AllSides) isOpen[side] = Adjacent(side) != nullptr;
    return TileTypeOpenOn(isOpen);
}

void RoadMapObjectView::ResetView() {
    Depth = 0;
    _ignoreDepthSort = true;
    // Provisional markings, which stay in use as long as the road is under construction.
    _roadMarkingsType = IsCrossroads() ? RoadMarkingsType::Zebra : RoadMarkingsType::YellowDashLine;
    // Tells the grid that this tile still has to be painted.
    _isViewUpdated = false;
}

void RoadMapObjectView::UpdateRoadView(bool isUnderConstruction) {
    if (!isUnderConstruction) {
        // Chosen only once construction is over; until then the markings set by ResetView are
        // drawn.
        _roadMarkingsType = RoadMarkingsUtils::GetRoadTileMarkings(*this);
        _ignoreDepthSort = false;
    }
    _roadTileView->UpdateRoadTile(*this);
    _isViewUpdated = true;
}

void RoadMapObjectView::SetTileState(RoadTileState state) {
    _roadTileState = state;
    // Every state other than Normal and Delete gets the material for new tiles.
    const MaterialRef& marked = state == RoadTileState::Delete ? _deleteMaterial : _newMaterial;
    _roadTileView->Renderer().SetMaterial(state == RoadTileState::Normal ? _normalMaterial : marked);
}

void RoadMapObjectView::ShowRoadEnd(bool isHead) {
    MapObjectLooker& flag = jWorldSpaceCanvas->GetEndRoadTile(isHead);
    // There is one flag for each end, so showing it here takes it away from the tile it marked
    // before.
    flag.SetTarget(this);
    flag.TargetCustomRotation = {MapObjectGeometry::ViewPitch, MapObjectGeometry::ViewYaw, 0};
    flag.GetNode().SetActive(true);
}

void RoadMapObjectView::ShowRoadDust() {
    const auto dust = jWorldSpaceCanvas->GetRoadFinishedItem();
    // The canvas may have no effect to give, and the tile then goes without.
    if (!dust) return;
    dust->SetTarget(*this);
    dust->Play();
}

void RoadMapObjectView::ShowTap() {
    const auto puff = jWorldSpaceCanvas->GetTerrainRoadFxItem();
    if (!puff) return;
    puff->SetPosition(WorldPosition());
    puff->Play();
}

bool RoadMapObjectView::IsRemovable() const {
    if (!IsDefined(Level())) throw std::out_of_range(fmt::format("A road cannot have level {}", Level()));

    // The server could not be told which tile to delete until it has given it an id.
    return Level() == RoadLevelType::Simple && MapObjectModel()->MapID.Value >= 0;
}

// The order of the tests matters. A dead end always closes the run, even next to another dead end,
// so a road of two tiles is one run. Going out from a dead end, only a straight tile continues it.
// Otherwise the types must be equal and not just the shapes, so straights in different directions
// are separate runs.
bool RoadMapObjectView::RunGoesOnTo(const RoadMapObjectView& neighbour) const {
    if (_roadTileType == RoadTileType::Intersection) return false;
    if (neighbour.Shape() == RoadTileShape::Deadlock) return true;
    if (Shape() == RoadTileShape::Deadlock) return neighbour.Shape() == RoadTileShape::Straight;
    return neighbour._roadTileType == _roadTileType;
}

std::vector<RoadMapObjectView*> RoadMapObjectView::SelectRoadSegment() {
    std::vector<RoadMapObjectView*> run;
    Spread([&](RoadMapObjectView& road, const RoadMapObjectView& from) {
        // Selection doubles as the mark of a visited tile, which keeps Spread from accepting one
        // twice. A start that is already selected or not removable gives an empty run.
        if (road.IsSelected() || !road.IsRemovable()) return false;
        // The start has no tile before it to continue from, so it skips this test.
        if (&road != this && !from.RunGoesOnTo(road)) return false;

        road.SelectComponent()->ChangeSelect(true);
        // Outside build mode the tiles are selected but keep their material.
        if (jConstructionController->IsBuildModeEnabled()) road.SetTileState(RoadTileState::Delete);
        run.push_back(&road);
        return true;
    });
    // Sent even when the run is empty.
    jTileOfRoadEdited->Dispatch();
    return run;
}

void RoadMapObjectView::Deselect() {
    SetTileState(RoadTileState::Normal);
    SelectComponent()->ChangeSelect(false);
}

}  // namespace tarvello
