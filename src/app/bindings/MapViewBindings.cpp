#include "app/GameManager.h"
#include "app/bindings/Bindings.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/MapViewSignals.h"
#include "mapview/VanticMapObjectsGenerator.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "mapview/maps/CityMapMediator.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/ColorHighlightComponent.h"
#include "mapview/placing/LongTapComponents.h"
#include "mapview/placing/MapObjectSelect.h"
#include "mapview/sites/ConstractAnimationsContainer.h"
#include "mapview/sites/ConstructionComponent.h"
#include "platform/json/Fields.h"
#include "roads/RoadSignals.h"
#include "ui/world/UpdateWorldSpaceDepth.h"

namespace tarvello {

namespace {

template <class Class>
void BindComponent(Injector& binder, std::string_view name) {
    binder.BindFresh<IMapObjectViewComponent, Class>(name);
}

void BindViewComponents(Injector& binder) {
    BindComponent<MapObjectSelect>(binder, "SelectComponent");
    BindComponent<MapObjectStaticAnimations>(binder, "StaticAnimationsComponent");
    BindComponent<ConstructionComponent>(binder, "ConstractAnimationsComponent");
    BindComponent<ColorHighlightComponent>(binder, "ColorHighlightComponent");
    BindComponent<DefaultLongTapComponent>(binder, "DefaultLongTapComponent");
    BindComponent<OpenPanelLongTapComponent>(binder, "OpenPanelLongTapComponent");
}

}  // namespace

void BindMapView(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IGameManager, GameManager>();
    binder.BindShared<IMapObjectsGenerator, VanticMapObjectsGenerator>();
    binder.BindValue<IBuildingSitesContainer>(context.SceneObject<ConstractAnimationsContainer>());
    binder.BindValue<IGlobalMapObjectViewSettings>(
        context.Settings<GlobalMapObjectViewSettings>("MapObjectViewSettings"));
    binder.BindSignals<SignalOnMapObjectChangedSelect, SignalOnMapObjectViewMoved, UpdateWorldSpaceDepth>();
    binder.BindSignals<RoadConstructSetActiveSignal, SignalRoadMapReselect, SignalTutorialRoadCreate,
                       SignalTutorialRoadRemove>();
    context.BindMediators<CityMapView, CityMapMediator>();
    BindViewComponents(binder);
}

}  // namespace tarvello
