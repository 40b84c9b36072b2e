/*
 * Shows one sector's map and keeps the views of its objects twice: in a list for the depth sort
 * and in a lookup by map id. Initialize must come first, since it makes the road grid that added
 * roads need. Objects then arrive through SetMapObject, and FinishInitialization brings the road
 * tiles and the depth order up to date in one go. Locked land lives in a view of its own, and its
 * borders are redrawn after each change made through this class. Taps and selection changes are
 * checked against the sector before they have an effect.
 */
#include "mapview/maps/CityMapView.h"

#include "client/input/InputSignals.h"
#include "core/logging/IDebug.h"
#include "core/values/VectorExtensions.h"
#include "mapview/IMapObjectsGenerator.h"
#include "mapview/MapViewSignals.h"
#include "mapview/depth/IsometryUtils.h"
#include "mapview/floating/UpdateWorldSpaceDepth.h"
#include "mapview/land/LockedSubMapView.h"
#include "mapview/land/LockedSubSectorBorderGenerator.h"
#include "model/city/ICityMap.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "platform/json/Fields.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadSignals.h"
#include "roads/RoadViewGrid.h"

namespace tarvello {

REGISTER_COMPONENTS(CityMapView);

void CityMapView::Describe(Fields& fields) {
    fields("BusinessSector", _businessSector)("SectorOrigin", _sectorOrigin);
    fields("LockedSubMapView", _lockedSubMapView)("SubSectorBorderGenerator", _subSectorBorderGenerator);
}

void CityMapView::PostConstruct() {
    jSignalOnMapObjectChangedSelect->AddListener(this, &CityMapView::CancelRoadSelection);
    jSignalOnMapObjectViewTap->AddListener(this, &CityMapView::OnTouchMapObjectView);
}

ICityMap* CityMapView::CityMapModel() const {
    // Looked up at each call rather than stored. The result can be null, which the caller has to
    // allow for.
    return jGameManager->GetMap(_businessSector);
}

void CityMapView::Initialize(int height, int width) {
    _mapSize = {width, height};
    _roadGrid = std::make_shared<RoadViewGrid>(width, height);
    // Roads added during loading wait for the single UpdateRoads in FinishInitialization.
    _roadGrid->SetUpdateRoadTiles(false);
    _lockedSubMapView->Clear();
}

void CityMapView::FinishInitialization() {
    _roadGrid->SetUpdateRoadTiles(true);
    _roadGrid->UpdateRoads();
    // Until this is set, SetObjectPosition returns before it sorts, so loading 200 objects costs
    // one sort here instead of 200.
    _isSortEnabled = true;
    SortDepthObjects();
}

void CityMapView::ClearMap() {
    _mapObjectsById.clear();
    // The list is emptied before the first view is disposed of, so whatever that sets off does not
    // find half-cleared entries in it.
    for (const Ref<MapObjectView>& view : std::exchange(_mapObjects, {})) {
        if (view) view->DisposeView();
    }
    // There is no grid before the first Initialize, and clearing must work then too.
    if (_roadGrid) _roadGrid->Clear();
    _lockedSubMapView->Clear();
}

void CityMapView::SetMapObject(Vec2i cell, const MapObjectPtr& object, const Callback<>& completed) {
    // Ground blocks get no view. Here, and when the generator has none to give, `completed` is not
    // called.
    if (!object || object->MapObjectType() == MapObjectintTypes::GroundBlock) return;

    MapObjectView* view = jMapObjectsGenerator->GetMapObjectView(object->Id());
    if (!view) {
        return jDebug->LogWarning(
            fmt::format("Map Objects Generator not contains: {} with level:{}", object->ObjectTypeID, object->Level));
    }

    try {
        AddMapObjectView(*view, object, cell);
        completed();
        // The road enters the grid before it is announced, so a listener can already find it
        // there.
        if (auto* road = dynamic_cast<RoadMapObjectView*>(view)) {
            _roadGrid->AddRoad(*road);
            jSignalRoadCreate->Dispatch(*road);
        }
    } catch (const std::exception& error) {
        // An exception from the placing, the callback or a listener ends as a log entry, so one
        // object does not stop those that follow.
        jDebug->LogError(error.what());
    }
}

void CityMapView::AddMapObjectView(MapObjectView& view, const MapObjectPtr& object, Vec2i cell) {
    view.AddTo(GetNode(), object);

    // Listed first, since only a listed view is placed by the sort.
    _mapObjects.emplace_back(view);
    _mapObjectsById[object->MapID] = view;
    SetObjectPosition(view, cell);

    // A negative id is provisional and is replaced when the building is committed. An id of zero
    // or more stays, so there is nothing to wait for.
    if (object->MapID.Value >= 0) return;
    object->EventOnCommitBuilding.AddOnce(view.Lease(), [this, &view](Id_IMapObject oldId, const MapObjectPtr& built) {
        // A view listed under -3 and built as 57 moves from the one key to the other. The old key
        // is erased only if it still leads to this view, as another may have taken it meanwhile.
        if (GetMapObjectById(oldId) == &view) _mapObjectsById.erase(oldId);
        _mapObjectsById[built->MapID] = view;
    });
}

void CityMapView::RemoveMapObject(Id_IMapObject mapId) {
    MapObjectView* view = GetMapObjectById(mapId);
    if (!view) return;

    // The grid and the listeners get the road while its view is still intact, so this has to come
    // before the disposal.
    if (auto* road = dynamic_cast<RoadMapObjectView*>(view)) {
        _roadGrid->RemoveRoad(*road);
        jSignalRoadRemove->Dispatch(*road);
    }
    RemoveMapObjectView(*view);
}

void CityMapView::RemoveMapObjectView(MapObjectView& view) {
    view.DisposeView();
    std::erase(_mapObjects, &view);
    // Searched by view and not by id, so the entry goes whichever id it is filed under.
    std::erase_if(_mapObjectsById, [&](const auto& entry) { return entry.second == &view; });
}

void CityMapView::MoveMapObject(Vec2i cell, const MapObjectPtr& object) {
    MapObjectView* view = GetMapObjectById(object->MapID);
    if (!view) return;
    SetObjectPosition(*view, cell);
    // Sent after the move, so listeners read the new cell.
    jOnMapObjectMovedSignal->Dispatch(*view);
}

void CityMapView::UpgradeMapObject(const MapObjectPtr& object) {
    MapObjectView* old = GetMapObjectById(object->MapID);
    // The new view is fetched before the old one is touched. If there is none for the new level,
    // the old one stays on the map.
    MapObjectView* upgraded = old ? jMapObjectsGenerator->GetMapObjectView(object->Id()) : nullptr;
    if (!upgraded) return;

    // Taken over while the old view still has it, because adding the new one does not always lead
    // to a sort.
    upgraded->Depth = old->Depth;
    RemoveMapObjectView(*old);
    AddMapObjectView(*upgraded, object, ToVector2Int(object->MapPosition));
}

void CityMapView::SetObjectPosition(MapObjectView& view, Vec2i cell) {
    view.SetGridPosition(cell);
    if (!_isSortEnabled) return;
    // Such a view orders itself. For others the whole list is sorted, since one move can change
    // what stands in front of its neighbours.
    if (view.IgnoreDepthSort()) return view.SortObject();
    SortDepthObjects();
}

void CityMapView::SortDepthObjects() {
    _currentMaxDepth = static_cast<float>(IsometryUtils::SortObjects(_mapObjects));
    // Sent once the depths and the new maximum are in place.
    jUpdateWorldSpaceDepth->Dispatch();
}

MapObjectView* CityMapView::GetMapObjectById(Id_IMapObject mapId) const {
    // An unknown id gives null, which the callers take to mean that the object is not on this map.
    // This is how upgrades in other sectors drop out.
    const auto found = _mapObjectsById.find(mapId);
    return found == _mapObjectsById.end() ? nullptr : found->second.Get();
}

MapObjectView* CityMapView::GetMapObjectViewByType(MapObjectintTypes kind) const {
    // If several views are of that kind, the first in the list is returned.
    const auto found = std::ranges::find_if(_mapObjects, [kind](const Ref<MapObjectView>& view) {
        return view->MapObjectModel()->MapObjectType() == kind;
    });
    return found == _mapObjects.end() ? nullptr : found->Get();
}

Vec2i CityMapView::ConvertToGridPos(Vec3 worldPoint) const {
    // Measured from the map's node: with the node at x 10 and a cell scale of 2, a world x of 15
    // is 2.5 cells along. The world's z becomes the grid's y.
    const Vec3 cells = (worldPoint - GetNode().Position()) / jCityMapSettings->GridCellScale;
    return ToVector2Int({cells.x, cells.z});
}

bool CityMapView::Contains(Vec3 worldPoint) const {
    const Vec2i cell = ConvertToGridPos(worldPoint);
    // The upper bounds are exclusive, so a width of 20 accepts 0 to 19.
    return cell.x >= 0 && cell.x < _mapSize.x && cell.y >= 0 && cell.y < _mapSize.y;
}

Vector2F CityMapView::GetAverageBuildingsPosition() const {
    const ICityMap* map = CityMapModel();
    const Vector2F average = map ? map->GetAverageBuildingsPosition() : Vector2F::zero;
    // Zero stands for having no average, as when there is no map, and the sector's origin is used
    // instead.
    if (!average.Equals(Vector2F::zero)) return average;
    return {_sectorOrigin->Position().x, _sectorOrigin->Position().z};
}

RoadMapObjectView* CityMapView::GetRoadElement(Vector2F cell) const {
    // The position is checked before the grid is read. A missing grid is treated like a cell
    // outside it.
    if (_roadGrid && _roadGrid->IsPositionCorrect(ToVector2Int(cell))) return _roadGrid->At(ToVector2Int(cell));
    jDebug->LogWarning("The are not exist road in position " + cell.ToString());
    return nullptr;
}

void CityMapView::DeselectRoads() {
    if (_roadGrid) _roadGrid->DeselectRoads();
}

void CityMapView::AddLockedSector(CityLockedSectorPtr sector) {
    _lockedSubMapView->Add(std::move(sector));
    RedrawSubSectorsBorders();
}

void CityMapView::UnlockSector(CityLockedSectorPtr sector) {
    _lockedSubMapView->UnlockSector(*sector);
    RedrawSubSectorsBorders();
}

void CityMapView::RedrawSubSectorsBorders() {
    // The mesh is made from the whole set of locked views, so that set has to be changed first.
    _subSectorBorderGenerator->CreateMesh(_lockedSubMapView->Views(), 0);
    _subSectorBorderGenerator->GetNode().SetActive(true);
}

bool CityMapView::Shows(const MapObjectView& view) const {
    // A view without a model belongs to no sector and is never counted as shown here.
    return view.MapObjectModel() && ToBusinessSectorType(view.MapObjectModel()->SectorId) == _businessSector;
}

void CityMapView::OnTouchMapObjectView(MapObjectView& view) {
    if (!Shows(view)) return;
    auto* road = dynamic_cast<RoadMapObjectView*>(&view);
    // In build mode a road does not get the ordinary tap. SelectRoad then acts only while roads
    // are being removed, so during road creation the tap does nothing.
    if (road && jConstructionController->IsBuildModeEnabled()) return SelectRoad(*road);
    view.OnMapObjectViewTap();
}

void CityMapView::SelectRoad(RoadMapObjectView& road) {
    const bool isRemoving = jConstructionController->IsRoadBuildingMode() && !jConstructionController->IsCreateRoad();
    if (!isRemoving || !jGameManager->IsMapObjectSelectEnable || road.IsSelected()) return;

    // The run that was selected before may lie in another sector.
    jGameManager->DeselectRoads();
    // The old selection is dropped and the listeners are told before the new run is selected.
    // Deselecting afterwards would let go of the new run as well.
    jSignalRoadMapReselect->Dispatch();
    road.SelectRoadSegment();
}

// A run of roads is let go as a whole already.
void CityMapView::CancelRoadSelection(MapObjectView& sender, bool isSelected) {
    // Only the deselection of something other than a road, in this sector, gets past this line.
    if (isSelected || !Shows(sender) || sender.MapObjectModel()->MapObjectType() == MapObjectintTypes::Road) return;
    jGameManager->DeselectRoads();
}

}  // namespace tarvello
