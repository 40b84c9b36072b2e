/*
 * Wires the map side of the game: the components that can be attached to a map object view, the
 * generator of map objects, the highlight controller, and the mediators of the city map and its
 * objects. Components are registered under string names against one interface, so a view can be
 * put together from a list of names. MapObjectViewBinds supplies settings, construction sites and
 * components, while CityMapLogicBings supplies the generator and mediators; a full map draws on
 * both.
 */
#include "app/bindings/Bindings.h"
#include "core/values/ModelIds.h"
#include "mapview/MapObjectView.h"
#include "mapview/MapObjectViewComponent.h"
#include "mapview/MapViewSignals.h"
#include "mapview/VanticMapObjectsGenerator.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/ProductFlights.h"
#include "mapview/bubbles/ReadyProductsComponent.h"
#include "mapview/coverage/HighlightComponents.h"
#include "mapview/coverage/HighlightController.h"
#include "mapview/effects/BuildingAnimationComponents.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "mapview/effects/MapObjectsVFXComponent.h"
#include "mapview/effects/ProductionInProgressComponent.h"
#include "mapview/floating/UpdateWorldSpaceDepth.h"
#include "mapview/maps/CityMapMediator.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/ColorHighlightComponent.h"
#include "mapview/placing/ConstructPlaceIndicatorComponent.h"
#include "mapview/placing/LongTapComponents.h"
#include "mapview/placing/MapObjectDrag.h"
#include "mapview/placing/MapObjectSelect.h"
#include "mapview/placing/MapObjectSemiTransparentComponent.h"
#include "mapview/placing/MotionArrowsComponent.h"
#include "mapview/sites/ConstractAnimationsContainer.h"
#include "mapview/sites/ConstructionComponent.h"
#include "mapview/sites/MapObjectProgressBarComponent.h"
#include "roads/RoadSignals.h"
#include "social/gifts/CitizenGiftBuildingComponent.h"

namespace tarvello {

namespace {

// Ties a component class to the shared interface under a name. The binding is a fresh one, not a
// shared one, because a component works for a single map object and two buildings must not end up
// with the same instance.
template <class Class>
void BindComponent(Injector& binder, std::string_view name) {
    binder.BindFresh<IMapObjectViewComponent, Class>(name);
}

// The name is the lookup key and is independent of the class name. Renaming a class is harmless
// here, but changing a string breaks whoever asks for that string.
void BindViewComponents(Injector& binder) {
    BindComponent<MapObjectSelect>(binder, "SelectComponent");
    BindComponent<MapObjectDrag>(binder, "DragComponent");
    BindComponent<MotionArrowsComponent>(binder, "MotionArrowsComponent");
    BindComponent<ConstructPlaceIndicatorComponent>(binder, "ConstructPlaceIndicatorComponent");
    BindComponent<MapObjectSemiTransparentComponent>(binder, "ObjectSemiTransparentComponent");
    BindComponent<DefaultLongTapComponent>(binder, "DefaultLongTapComponent");
    BindComponent<OpenPanelLongTapComponent>(binder, "OpenPanelLongTapComponent");
    // Key and class differ here: asking for "ConstractAnimationsComponent" yields a
    // ConstructionComponent. The spelling of the key has to be kept as it stands.
    BindComponent<ConstructionComponent>(binder, "ConstractAnimationsComponent");
    BindComponent<MapObjectProgressBarComponent>(binder, "ProgressBarComponent");
    BindComponent<MapObjectStaticAnimations>(binder, "StaticAnimationsComponent");
    BindComponent<ProductionBuildingAnimationComponent>(binder, "ProductionBuildingAnimationComponent");
    BindComponent<DwellingObjectAnimationComponent>(binder, "DwellingObjectAnimationComponent");
    BindComponent<MapObjectsVFXComponent>(binder, "VFXComponent");
    BindComponent<ProductionInProgressComponent>(binder, "ProductionInProgressComponent");
    BindComponent<BuildingAttentionComponent>(binder, "BuildingAttentionComponent");
    // The key comes from the class itself, so code that looks this component up can use the same
    // constant instead of repeating a literal.
    BindComponent<ReadyProductsComponent>(binder, ReadyProductsComponent::Key);
    BindComponent<CitizenGiftBuildingComponent>(binder, "CitizenGiftBuildingComponent");
    BindComponent<ColorHighlightComponent>(binder, "ColorHighlightComponent");
    BindComponent<AoeHighlightComponent>(binder, "AoeHighlightComponent");
    // The key has a double s that the class name lacks, so the one cannot be copied from the
    // other.
    BindComponent<HighlightHappinesComponent>(binder, "HighlightHappinessComponent");
    BindComponent<PowerNeedHighlightComponent>(binder, "PowerNeedHighlightComponent");
    BindComponent<DwellingFoodSupplyHighlightComponent>(binder, "SupplyFoodNeedHighlightComponent");
}

}  // namespace

void MapObjectViewBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    // The settings object is fetched while this function runs, not when the interface is first
    // requested, so the settings must be available by then.
    binder.BindValue<IGlobalMapObjectViewSettings>(
        context.Settings<GlobalMapObjectViewSettings>("MapObjectViewSettings"));
    // The container lives in the scene and is bound through its interface, so consumers do not
    // depend on the scene class.
    binder.BindValue<IBuildingSitesContainer>(context.SceneObject<ConstractAnimationsContainer>());
    binder.BindShared<ProductFlights>();
    binder.BindSignals<SignalOnMapObjectChangedSelect, SignalOnMapObjectViewMoved, UpdateWorldSpaceDepth>();
    BindViewComponents(binder);
}

void CityMapLogicBings(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IMapObjectsGenerator, VanticMapObjectsGenerator>();
    binder.BindShared<HighlightController>();
    // These road signals are bound with the map, while BindRoads binds those for road controls and
    // edited tiles. A context with roads needs both sets.
    binder.BindSignals<RoadConstructSetActiveSignal, SignalRoadMapReselect, SignalTutorialRoadCreate,
                       SignalTutorialRoadRemove>();
    context.BindMediators<CityMapView, CityMapMediator>();
    // BindProductionPanels registers this same pair for its own set of panels.
    context.BindMediators<MapObjectView, MapObjectMediator>();
}

}  // namespace tarvello
