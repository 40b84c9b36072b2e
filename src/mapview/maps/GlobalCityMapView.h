/*
 * Declares the view of the Global map, whose buildings stand at places given as data instead of in
 * grid cells. A signal from the model starts the build, which runs over time, so `Objects` and
 * `GetView` may show only part of the map until the initialized signal for the Global sector goes
 * out.
 */
#pragma once

#include "core/framework/Views.h"
#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"

namespace tarvello {

class IBuildingService;
class IConstructionController;
class IGameManager;
class IGlobalCityMap;
class IKivoAnalytics;
class IMapObjectsGenerator;
class IPlayerExperience;
class IReloadOffer;
class MapObjectView;
struct CityMapViewInitializedSignal;
struct SignalOnBuildingRepaired;
struct SignalOnInitGlobalCityMap;
struct SignalOnMapObjectBuildFinished;
struct SignalOnMapObjectUpgradedOnMap;
struct SignalOnMapObjectViewTap;
struct UpdateWorldSpaceDepth;

/// Where the Global map's building of one type stands.
struct GlobalObjectInitData {
    void Describe(Fields& fields);

    // A building type, not the id of one object: it is compared with `ObjectTypeID`.
    Id_IMapObjectType BuildingId;
    Vec2 WorldPosition{};  ///< The x and z of its footprint's lowest corner.
};

/// Shows the buildings that belong to no sector, each at the place of its type; a type without one is not shown.
class GlobalCityMapView final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    // Also lists places whose building has no view at present.
    const std::vector<GlobalObjectInitData>& Places() const { return _globalObjectsInitDatas; }
    // Positions in this list are not stable: an upgrade removes the old view and appends the new
    // one.
    const std::vector<Ref<MapObjectView>>& Objects() const { return _globalCityViews; }
    // Null while the building's view is still waiting to be created, so callers must test the
    // result.
    MapObjectView* GetView(Id_IMapObject mapId) const;
    MapObjectView* GetView(Id_IMapObjectType type) const;
    // Zero until the first sort. `Clear` does not reset it, so it keeps the last value until the
    // next sort.
    float CurrentMaxDepth() const { return _currentMaxDepth; }

    // May be called in the middle of a build: it stops the routine as well as disposing the views
    // made so far.
    void Clear();

private:
    void OnRegister() override;
    void OnInitGlobalCityMap(IGlobalCityMap& map);
    Routine CreateViews(MapObjectList objects);
    void AddMapObjectView(MapObjectView& view, const MapObjectPtr& object, Vec2 position);
    void SortDepthObjects();
    void OnMapObjectViewTap(MapObjectView& view);
    void OnMapObjectUpgradedOnMap(const MapObjectPtr& object);
    void OnBuildingRepaired(Id_IMapObjectType type, Id_IMapObject mapId);

    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IBuildingService> jBuildingService{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IReloadOffer> jReloadOffer{this};
    Inject<SignalOnInitGlobalCityMap> jSignalOnInitGlobalCityMap{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
    Inject<CityMapViewInitializedSignal> jCityMapViewInitializedSignal{this};
    Inject<UpdateWorldSpaceDepth> jUpdateWorldSpaceDepth{this};

    // Filled through `Describe` under the name "Places". `CreateViews` looks here for each
    // object's type.
    std::vector<GlobalObjectInitData> _globalObjectsInitDatas;
    std::vector<Ref<MapObjectView>> _globalCityViews;
    // Holds the running `CreateViews` routine so that `Clear` can cancel it.
    Subscription _creation;
    float _currentMaxDepth = 0;
};

}  // namespace tarvello
