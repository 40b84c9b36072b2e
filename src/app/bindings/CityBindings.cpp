/*
 * Binds the city: its maps and sectors, the classes of map objects, the policies for their
 * attentions, and the services that build and place them. A map object can be reached by its
 * interface or by its kind, and its attention policy is found by its concrete class. A new
 * building type therefore needs an entry among the map objects, and one among the policies if it
 * has its own. BuildingSystemBinds is the entry point that pulls in the building groups and the
 * features that depend on them.
 */
#include "app/bindings/Bindings.h"
#include "features/casino/MCasinoBuilding.h"
#include "features/foodsupply/FoodSupplyBuilding.h"
#include "features/metro/CityOrderDeskMapBuilding.h"
#include "features/seaport/OrderDeskMapBuilding.h"
#include "mapview/bubbles/BuildingAttentionsController.h"
#include "mapview/placing/BaseConstructor.h"
#include "mapview/placing/BuildingConstructor.h"
#include "mapview/placing/ConstructionController.h"
#include "mapview/placing/PlotFinder.h"
#include "model/attentions/AttentionPolicies.h"
#include "model/attentions/AttentionSignals.h"
#include "model/attentions/BuildingAttentionPolicy.h"
#include "model/buildings/BuildingService.h"
#include "model/buildings/BuildingsUnlockService.h"
#include "model/buildings/MQuestsBuilding.h"
#include "model/buildings/MapBuilding.h"
#include "model/buildings/SimpleBuildings.h"
#include "model/city/CitySignals.h"
#include "model/city/MCityGrid.h"
#include "model/city/MCityMap.h"
#include "model/city/MGlobalCityMap.h"
#include "model/city/MUserCity.h"
#include "model/construction/MapObjectPlacementService.h"
#include "model/objects/MMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "model/objects/MapObjectsData.h"
#include "model/prices/SkipTables.h"
#include "model/production/AgroFieldBuilding.h"
#include "model/production/FactoryObject.h"
#include "model/production/MineObject.h"
#include "model/sectors/CityAreaData.h"
#include "model/sectors/CitySectorService.h"
#include "model/sectors/SectorSignals.h"
#include "model/sectors/UnlockSectorService.h"
#include "model/services/AoeBuilding.h"
#include "model/services/BuildingNeedHappiness.h"
#include "model/services/DecorationBuilding.h"
#include "model/services/MCityHall.h"
#include "model/services/MDwellingHouseMapObject.h"
#include "net/serialization/Kinds.h"
#include "panels/warehouse/WarehouseMapObject.h"
#include "roads/MRoad.h"

namespace tarvello {

namespace {

// Binds a class twice: under its own interface, for code that knows which building it wants, and
// under IMapObject by kind, for code that has only the kind. For example, IRoad, MRoad and
// Kind::Road make a fresh IRoad an MRoad and also tie Kind::Road to MRoad. With one type given,
// that type is its own interface.
template <class Interface, class Class = Interface>
void BindMapObject(Injector& binder, MapObjectintTypes kind) {
    binder.BindFresh<Interface, Class>();
    // The kind is tied to the concrete class, not to the interface. Each kind must be passed once,
    // so that it names one class.
    BindKind<IMapObject, Class>(binder, kind);
}

void BindMapObjects(Injector& binder) {
    using Kind = MapObjectintTypes;
    // These three are bound by interface alone: no kind leads to them, so asking for a plain
    // IMapObject without a kind gives an MMapObject.
    binder.BindFresh<IMapObject, MMapObject>();
    binder.BindFresh<IMapBuilding, MapBuilding>();
    binder.BindFresh<IBuildingNeedHappiness, BuildingNeedHappiness>();
    BindMapObject<IDwellingHouseMapObject, MDwellingHouseMapObject>(binder, Kind::DwellingHouse);
    BindMapObject<IFactoryObject, FactoryObject>(binder, Kind::Factory);
    BindMapObject<IWarehouseMapObject, WarehouseMapObject>(binder, Kind::Warehouse);
    BindMapObject<IRoad, MRoad>(binder, Kind::Road);
    BindMapObject<ICityHall, MCityHall>(binder, Kind::CityHall);
    BindMapObject<IAgroFieldBuilding, AgroFieldBuilding>(binder, Kind::AgriculturalField);
    // A school has no interface of its own, nor do the police and the hospital below; each is
    // requested by its class.
    BindMapObject<SchoolBuilding>(binder, Kind::School);
    BindMapObject<IFoodSupplyBuilding, FoodSupplyBuilding>(binder, Kind::FoodSupply);
    BindMapObject<IPowerPlantBuilding, PowerPlantBuilding>(binder, Kind::PowerPlant);
    BindMapObject<IMineObject, MineObject>(binder, Kind::Mine);
    // The names differ here: the kind EntertainmentBuilding leads to HappinessBuilding, and so
    // does a request for IBuildingProduceHappiness.
    BindMapObject<IBuildingProduceHappiness, HappinessBuilding>(binder, Kind::EntertainmentBuilding);
    BindMapObject<PoliceBuilding>(binder, Kind::Police);
    BindMapObject<ICinemaBuilding, CinemaMapObject>(binder, Kind::Cinema);
    BindMapObject<IOrderDeskMapBuilding, OrderDeskMapBuilding>(binder, Kind::OrderDesk);
    BindMapObject<IDecorationMapObject, DecorationBuilding>(binder, Kind::Decoration);
    BindMapObject<ILaboratory, MLaboratory>(binder, Kind::Laboratory);
    // The attention policy for this class is bound with the metro, in BindFeatures.
    BindMapObject<ICityOrderDeskMapBuilding, CityOrderDeskMapBuilding>(binder, Kind::CityOrderDesk);
    BindMapObject<ICasinoBuilding, MCasinoBuilding>(binder, Kind::Casino);
    BindMapObject<IBurgerBuilding, MBurgerBuilding>(binder, Kind::Burger);
    BindMapObject<ITradingShopBuilding, MTradingShopBuilding>(binder, Kind::TradingShop);
    BindMapObject<ITradingMarketBuilding, TradingMarketBuilding>(binder, Kind::TradingMarket);
    BindMapObject<IIntercityRoad, MIntercityRoad>(binder, Kind::IntercityRoad);
    BindMapObject<IQuestsBuilding, MQuestsBuilding>(binder, Kind::Quests);
    BindMapObject<IGroundBlock, GroundBlock>(binder, Kind::GroundBlock);
    BindMapObject<HospitalBuilding>(binder, Kind::Hospital);
}

// Pairs buildings with the policies for their attentions. The list is not complete: the casino and
// the city order desk are paired in FeatureBindings.cpp, next to their services.
void BindAttentions(Injector& binder) {
    binder.BindShared<IBuildingAttentionsController, BuildingAttentionsController>();
    // Bound under the base type with no building named, unlike the pairs that follow.
    binder.BindFresh<BuildingAttentionPolicy, DefaultBuildingAttentionPolicy>();
    // The key is the class that BindMapObjects ties to the kind, so changing the class there means
    // changing it here too. An interface such as IDwellingHouseMapObject would be a different key.
    BindAttentionPolicy<MDwellingHouseMapObject, DwellingBuildingAttentionPolicy>(binder);
    BindAttentionPolicy<MCityHall, CityHallAttentionPolicy>(binder);
    BindAttentionPolicy<CinemaMapObject, CinemaAttentionPolicy>(binder);
    BindAttentionPolicy<FoodSupplyBuilding, FoodSupplyAttentionPolicy>(binder);
    BindAttentionPolicy<TradingMarketBuilding, TradingMarketAttentionPolicy>(binder);
    BindAttentionPolicy<MQuestsBuilding, QuestBuildingAttentionPolicy>(binder);
    BindAttentionPolicy<MineObject, MineAttentionPolicy>(binder);
    BindAttentionPolicy<FactoryObject, FactoryAttentionPolicy>(binder);
    // The tap on the casino's spin attention is not in this list; CasinoBinds has it.
    binder.BindSignals<SwitchBuildingAttentionsSignal, InteractBuildingAttentionsSignal, SignalOnBuildingAttentionTap,
                       SignalOnBuildingUpgradeAttentionTap, SignalOnDwellingHouseCoinAttentionTap,
                       SignalOnQuestsBuildingQuestsAttentionTap, SignalOnTaxesAttentionTap,
                       SignalOnAchievementAttentionTap>();
}

}  // namespace

// There is one user city and one global map for the whole context, while city maps and grids are
// made anew on each request. Code that needs a map already in use must get it from its holder,
// since asking the injector for ICityMap gives another one.
void UserCityBinds(Injector& binder) {
    binder.BindShared<IUserCity, MUserCity>();
    binder.BindShared<IGlobalCityMap, MGlobalCityMap>();
    binder.BindFresh<ICityMap, MCityMap>();
    binder.BindFresh<ICityGrid, MCityGrid>();
    binder.BindSignals<StartCityMapInitializationSignal, FinishCityMapInitSignal, SignalOnFullClearMap,
                       SignalOnInitGlobalCityMap, CityMapViewInitializedSignal, SignalOnUserBusinessSectorsUpdate,
                       SignalOnMountObjects, SignalOnDeleteRoads>();
}

// All three are shared, so the sector data that one service changes is the data the others see.
void BusinessSectorsBinds(Injector& binder) {
    binder.BindShared<ICityAreaData, CityAreaData>();
    binder.BindShared<ICitySectorService, CitySectorService>();
    binder.BindShared<IUnlockSectorService, UnlockSectorService>();
    binder.BindSignals<LockedSectorAddedSignal, SignalOnSubSectorUnlocked, SignalOnSubSectorUnlockedVerified,
                       SignalOnSubSectorsUpdated, SignalOnSectorUpdate>();
}

// BuildingSystemBinds calls this, so MapBindings has no line for it.
void BuildingsBinds(Injector& binder) {
    BindMapObjects(binder);
    BindAttentions(binder);
    // The data tables and services from here on are shared, in contrast with the buildings above,
    // which are fresh because each one on the map has its own state.
    binder.BindShared<IMapObjectsData, MapObjectsData>();
    binder.BindShared<ISkipIntervalsData, MSkipIntervalsData>();
    binder.BindShared<IMapBuildingsSkipData, MapBuildingsSkipData>();
    binder.BindShared<IBuildingService, BuildingService>();
    binder.BindShared<IBuildingsUnlockService, BuildingsUnlockService>();
    // Signals are told apart by type, so near names are separate channels: a listener of
    // SignalOnBuildStared hears nothing of SignalOnBuildStartedVerified. A new signal must be
    // bound in some group before it is used.
    binder.BindSignals<SignalOnBuildStared, BuildingConstructionStartedSignal, SignalOnBuildStartedVerified,
                       SignalOnMapObjectBuildFinished, SignalBuildFinishVerificated, SignalOnMapBuildingsUpgradeStarted,
                       SignalOnMapObjectUpgradedOnMap, SignalOnMapBuildingUpgradeVerificated, MapObjectAddedSignal,
                       SignalMoveMapObjectView, SignalOnMovedMapObjectOnServer, SignalOnMapObjectRemoved,
                       SignalRemoveMapObjectView, SignalOnBuildingRoadConnectionChanged, MapBuildingSyncSignal,
                       MapBuildingVerifiedSignal, SignalOnBuildingUnlocked, SignalOnBuildingRepaired,
                       SignalOnBuildingShipAward>();
}

// Gathers the groups that buildings lean on, then adds the services for placing and constructing.
// The groups only register types here, so a service may depend on one that a later group binds.
void BuildingSystemBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    BuildingsBinds(binder);
    BindFeatures(binder);
    BindTrade(context);
    CityMapLogicBings(context);
    // Binds IGameCamera well before BindingCamera binds its model, which works as long as nothing
    // requests the camera during the mapping.
    CityCameraBinds(context);
    // The conditions are declared with the quests but are bound from here; MapBindings does not
    // call them directly.
    ConditionsBinds(binder);
    ConditionsLinksBinds(binder);
    BindRoads(context);

    binder.BindShared<IMapObjectPlacementService, MapObjectPlacementService>();
    binder.BindShared<IConstructionController, ConstructionController>();
    // This and the next two have no interface and are requested by class. They are shared, so
    // their users work on the same instance.
    binder.BindShared<BuildingConstructor>();
    binder.BindShared<PlotFinder>();
    binder.BindShared<TemporaryMapIds>();
    binder.BindSignals<SignalOnConstructControllerChangeState>();
}

}  // namespace tarvello
