/*
 * Edits the run of tiles that the player draws. Tiles are added and cut at the back, and the start
 * point follows, so the next step goes on from the right place. One tile can have several entries,
 * and it is undone only when its last entry goes. A sketch ends either by keeping its tiles and
 * restoring their look, or by undoing them one by one; both ways then reset the drag and hide the
 * end flags.
 */
#include "roads/drawing/RoadSketchData.h"

#include "core/values/VectorExtensions.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/MapObjectLooker.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "roads/RoadMapObjectView.h"
#include "roads/drawing/RoadConstructorModel.h"

namespace tarvello {

namespace {

/// In entries of the sketch: about five tiles.
constexpr size_t StepToTrackBack = 10;

}  // namespace

// Not by its id: a saved tile keeps its temporary one until the server answers.
bool RoadSketchData::IsNew(const MapObjectPtr& tile) const {
    const ICityMap* map = jGameManager->GetMap(tile->SectorId);
    // The map must hold this very object at the cell; another object there, or no map for the
    // sector, leaves the tile new.
    return !map || map->GetMapObject(tile->MapPosition) != tile;
}

RoadMapObjectView* RoadSketchData::ViewOf(const MapObjectPtr& tile) const {
    // Gives null for a null tile too, so the ends of an empty sketch can be passed in.
    return tile ? dynamic_cast<RoadMapObjectView*>(jGameManager->GetMapObjectView(tile)) : nullptr;
}

MapObjectList RoadSketchData::Tiles() const {
    MapObjectList tiles;
    // Going backwards and keeping the first sight of each tile, the entries A, B, B, C give C, B,
    // A.
    for (auto tile = jModel->RoadSketch.rbegin(); tile != jModel->RoadSketch.rend(); ++tile) {
        if (!std::ranges::count(tiles, *tile)) tiles.push_back(*tile);
    }
    return tiles;
}

MapObjectList RoadSketchData::NewTiles() const {
    MapObjectList tiles = Tiles();
    std::erase_if(tiles, [this](const MapObjectPtr& tile) { return !IsNew(tile); });
    return tiles;
}

void RoadSketchData::AddToRoadSketch(const MapObjectPtr& tile) {
    jModel->RoadSketch.push_back(tile);
    jModel->FromPoint = ToVector2Int(tile->MapPosition);
}

bool RoadSketchData::DrawBackCheck(Vec2i cell) {
    const MapObjectList& sketch = jModel->RoadSketch;
    const auto isAtCell = [cell](const MapObjectPtr& tile) { return ToVector2Int(tile->MapPosition) == cell; };
    if (sketch.empty() || isAtCell(sketch.back())) return false;

    // The minimum keeps the search inside a sketch shorter than the window. The earliest match in
    // the window is taken, so later entries of the same tile are cut as well.
    const auto found = std::find_if(sketch.end() - std::min(sketch.size(), StepToTrackBack), sketch.end(), isAtCell);
    if (found == sketch.end()) return false;

    // With A, B, B, C and the finger back on B, three entries go and A is left. The start point
    // moves to A, and the path from there adds A and B again, so only C is lost.
    for (auto surplus = sketch.end() - found; surplus > 0; --surplus) RemoveLastRoad();
    // When nothing is left, the drag starts afresh from the cell itself.
    jModel->FromPoint = sketch.empty() ? cell : ToVector2Int(sketch.back()->MapPosition);
    return true;
}

void RoadSketchData::RemoveLastRoad() {
    const MapObjectPtr tile = jModel->HeadObject();
    jModel->RoadSketch.pop_back();
    // An earlier entry still needs the tile, so it stays as it is.
    if (std::ranges::count(jModel->RoadSketch, tile)) return;

    // A new tile is removed altogether, while a road that was there before only gets its normal
    // look back.
    if (IsNew(tile)) return tile->RemoveMapObject();
    if (RoadMapObjectView* view = ViewOf(tile)) view->SetTileState(RoadTileState::Normal);
}

void RoadSketchData::Select() {
    for (const MapObjectPtr& tile : jModel->RoadSketch) {
        if (RoadMapObjectView* view = ViewOf(tile)) view->SetTileState(RoadTileState::New);
    }
    if (RoadMapObjectView* head = ViewOf(jModel->HeadObject())) head->ShowRoadEnd(true);
    if (RoadMapObjectView* tail = ViewOf(jModel->TailObject())) tail->ShowRoadEnd(false);
}

void RoadSketchData::ClearAndShowEffects() {
    // Each tile comes once here, so one with several entries raises dust only once.
    for (const MapObjectPtr& tile : Tiles()) {
        RoadMapObjectView* view = ViewOf(tile);
        if (!view) continue;
        view->ShowRoadDust();
        view->SetTileState(RoadTileState::Normal);
    }
    ClearSketchData();
}

void RoadSketchData::ClearAndRemoveNewRoadObjects() {
    while (!jModel->RoadSketch.empty()) RemoveLastRoad();
    // The loop has emptied the sketch, but the drag's points and the end flags still need
    // resetting.
    ClearSketchData();
}

void RoadSketchData::ClearSketchData() {
    jModel->RoadSketch.clear();
    jModel->FromPoint.reset();
    jModel->LastTryPosition.reset();
    for (const bool isHead : {true, false}) jWorldCanvas->GetEndRoadTile(isHead).GetNode().SetActive(false);
}

}  // namespace tarvello
