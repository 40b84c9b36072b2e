/*
 * Builds the views of the Global map one at a time after its init signal, then keeps them current
 * through taps, upgrades and repairs. `OnInitGlobalCityMap` clears the old views and starts the
 * `CreateViews` routine, which matches each object to a place by its building type and hands the
 * view to `AddMapObjectView`. Upgrades use that same method, so each view enters the list the same
 * way. Each full sort updates the greatest depth and then announces it.
 */
#include "mapview/maps/GlobalCityMapView.h"

#include "client/input/InputSignals.h"
#include "core/game/IKivoAnalytics.h"
#include "core/game/IReloadOffer.h"
#include "mapview/IMapObjectsGenerator.h"
#include "mapview/depth/IsometryUtils.h"
#include "mapview/floating/UpdateWorldSpaceDepth.h"
#include "mapview/landmarks/AGlobalCityBuildingView.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "model/city/IGlobalCityMap.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/values/Find.h"

namespace tarvello {

REGISTER_COMPONENTS(GlobalCityMapView);

namespace {

// The pause before each view spreads the work over time: twenty buildings take at least about one
// second.
constexpr double SecondsPerView = 0.05;

// A null object is not global, so callers can pass a view's model without testing it.
bool IsGlobal(const MapObjectPtr& object) {
    return object && ToBusinessSectorType(object->SectorId) == BusinessSectorsTypes::Global;
}

}  // namespace

void GlobalObjectInitData::Describe(Fields& fields) {
    fields("BuildingId", BuildingId)("WorldPosition", WorldPosition);
}

void GlobalCityMapView::Describe(Fields& fields) {
    fields("Places", _globalObjectsInitDatas);
}

// Registering comes first, so the game manager already knows this view when the first init signal
// arrives.
void GlobalCityMapView::OnRegister() {
    jGameManager->RegisterGlobalCityMapView(*this);
    jSignalOnInitGlobalCityMap->AddListener(this, &GlobalCityMapView::OnInitGlobalCityMap);
    jSignalOnMapObjectViewTap->AddListener(this, &GlobalCityMapView::OnMapObjectViewTap);
    jSignalOnMapObjectUpgradedOnMap->AddListener(this, &GlobalCityMapView::OnMapObjectUpgradedOnMap);
    jSignalOnBuildingRepaired->AddListener(this, &GlobalCityMapView::OnBuildingRepaired);
}

MapObjectView* GlobalCityMapView::GetView(Id_IMapObject mapId) const {
    return FindPointerBy(_globalCityViews, &MapObjectView::MapId, mapId).Get();
}

MapObjectView* GlobalCityMapView::GetView(Id_IMapObjectType type) const {
    return FindPointerBy(_globalCityViews, &MapObjectView::ObjectTypeId, type).Get();
}

// The routine is cancelled first, or it would go on adding views to the emptied list. The list is
// swapped out before the loop, so code that runs during `DisposeView` finds no view that is being
// disposed.
void GlobalCityMapView::Clear() {
    _creation.Cancel();
    for (const Ref<MapObjectView>& view : std::exchange(_globalCityViews, {})) {
        if (view) view->DisposeView();
    }
}

// Clearing first keeps a repeated init signal from leaving two routines running or two views for
// one building.
void GlobalCityMapView::OnInitGlobalCityMap(IGlobalCityMap& map) {
    Clear();
    _creation = StartRoutine(jReloadOffer->ShowIfFailed(CreateViews(map.MapObjects())));
}

// The list is taken by value because the routine outlives the call: it must keep its own copy
// across the waits.
Routine GlobalCityMapView::CreateViews(MapObjectList objects) {
    for (const MapObjectPtr& object : objects) {
        const auto* place = FindBy(Places(), &GlobalObjectInitData::BuildingId, object->ObjectTypeID);
        // Types without a place are skipped before the wait, so they cost no time.
        if (!place) continue;

        // The view is taken after the wait, so that a `Clear` meanwhile leaves none out of its pool.
        co_await Seconds(SecondsPerView);
        if (MapObjectView* view = jMapObjectsGenerator->GetMapObjectView(object->Id())) {
            Log::Guarded([&] { AddMapObjectView(*view, object, place->WorldPosition); });
        } else {
            Log::Error("Can't find map object view. MapObject: {}", object->Id().ToString());
        }
    }
    // Listeners run before the full sort, so `CurrentMaxDepth` does not yet cover the new views at
    // this point.
    jCityMapViewInitializedSignal->Dispatch(BusinessSectorsTypes::Global);
    SortDepthObjects();
}

// The position is set before `SortObject`, so the view is sorted for its new place and not for its
// former one.
void GlobalCityMapView::AddMapObjectView(MapObjectView& view, const MapObjectPtr& object, Vec2 position) {
    view.AddTo(GetNode(), object);
    view.SetWorldSpacePosition(position);
    view.SortObject();
    _globalCityViews.emplace_back(view);
}

// The new depth is stored before the signal, so listeners can read it from `CurrentMaxDepth`.
void GlobalCityMapView::SortDepthObjects() {
    _currentMaxDepth = static_cast<float>(IsometryUtils::SortObjects(_globalCityViews));
    jUpdateWorldSpaceDepth->Dispatch();
}

// The tap signal also carries views of other sectors, hence the test of the model's sector.
void GlobalCityMapView::OnMapObjectViewTap(MapObjectView& view) {
    if (!jConstructionController->IsBuildModeEnabled() && IsGlobal(view.MapObjectModel())) view.OnMapObjectViewTap();
}

// The old view is found by building type. The new one is fetched before anything is removed, so
// when the generator has none the old view stays on the map.
void GlobalCityMapView::OnMapObjectUpgradedOnMap(const MapObjectPtr& object) {
    MapObjectView* old = IsGlobal(object) ? GetView(object->ObjectTypeID) : nullptr;
    MapObjectView* upgraded = old ? jMapObjectsGenerator->GetMapObjectView(object->Id()) : nullptr;
    if (!upgraded) return;

    // Position and depth are taken from the old view before it is disposed, so the new one stands
    // exactly where it stood.
    const Vec2 position = old->WorldSpacePosition();
    upgraded->Depth = old->Depth;
    std::erase(_globalCityViews, old);
    old->DisposeView();
    AddMapObjectView(*upgraded, object, position);
    SortDepthObjects();
}

// A type with no view, or with a view of another class, ends here without any reward.
void GlobalCityMapView::OnBuildingRepaired(Id_IMapObjectType type, Id_IMapObject) {
    auto* view = dynamic_cast<AGlobalCityBuildingView*>(GetView(type));
    if (!view) return;

    const MapBuildingPtr building = view->MapBuildingModel();
    // The experience is added before the build-finished signal and the view's own reaction, so
    // both find it already granted.
    jPlayerExperience->AddExperience(jBuildingService->GetBuildingConstructionReward(building->MapID));
    jKivoAnalytics->OnExperienceUpdate(AwardSourcePlace::BuildingRepaired, building->GetMapIDString(),
                                       building->UserExpForConstruct);
    jSignalOnMapObjectBuildFinished->Dispatch(building);
    view->OnMapObjectBuildingRepaired();
}

}  // namespace tarvello
