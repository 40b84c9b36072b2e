/*
 * Declares the listener that stands between the injected signals and one sector's view. OnRegister
 * is the entry point and leaves the subscriptions to the three Follow methods, whose handlers use
 * IsOwn to pick out their sector. The services and signals are only declared by name here, and the
 * source file includes the headers of those it calls.
 */
#pragma once

#include "core/framework/Views.h"
#include "model/sectors/CitySector.h"

namespace tarvello {

class CityMapView;
class HighlightController;
class IConstructionController;
class IGameCameraModel;
class IGameManager;
class IHardTutorial;
class IHintTutorial;
struct FinishCityMapInitSignal;
struct LockedSectorAddedSignal;
struct MapObjectAddedSignal;
struct ShowWindowSignal;
struct SignalMoveMapObjectView;
struct SignalOnFullClearMap;
struct SignalOnLockedSubSectorTap;
struct SignalOnMapObjectRemoved;
struct SignalOnMapObjectUpgradedOnMap;
struct SignalOnSubSectorUnlocked;
struct SignalOnSubSectorsUpdated;
struct SignalRemoveMapObjectView;
struct StartCityMapInitializationSignal;

/// Passes on to a sector's view what the model says about that sector.
class CityMapMediator final : public AMediator<CityMapView> {
    // Private here, so it is reached through the base class.
    void OnRegister() override;
    void FollowMap();
    void FollowObjects();
    void FollowLockedLand();
    void OnLockedSubSectorTap(CityLockedSectorPtr land);
    // Asks the view for its sector at each call and keeps no copy, so the view must know its
    // sector before the first signal comes.
    bool IsOwn(BusinessSectorsTypes sector) const;
    // Map objects carry their sector as an id while the view holds the enum value. Converting here
    // leaves one comparison for both.
    bool IsOwn(Id_IBusinessSector sector) const { return IsOwn(ToBusinessSectorType(sector)); }

    Inject<IGameManager> jGameManager{this};
    // This service and the next three are consulted only when locked land is tapped, to decide
    // whether the tap counts.
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    // From here down to the tap signal, each one is listened to and none is dispatched by this
    // class.
    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};
    Inject<FinishCityMapInitSignal> jFinishCityMapInitSignal{this};
    Inject<SignalOnFullClearMap> jSignalOnFullClearMap{this};
    Inject<MapObjectAddedSignal> jMapObjectAddedSignal{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};
    Inject<SignalRemoveMapObjectView> jSignalRemoveMapObjectView{this};
    Inject<SignalOnMapObjectRemoved> jSignalOnMapObjectRemoved{this};
    Inject<LockedSectorAddedSignal> jLockedSectorAddedSignal{this};
    Inject<SignalOnSubSectorsUpdated> jSignalOnSubSectorsUpdated{this};
    Inject<SignalOnSubSectorUnlocked> jSignalOnSubSectorUnlocked{this};
    Inject<SignalOnLockedSubSectorTap> jSignalOnLockedSubSectorTap{this};
    // The one signal that this class raises itself, when the tapped land can be unlocked.
    Inject<ShowWindowSignal> jShowWindowSignal{this};

    // Made now, so that it hears of the build mode before any building does: a grey city stays opaque.
    Inject<HighlightController> jHighlightController{this};
};

}  // namespace tarvello
