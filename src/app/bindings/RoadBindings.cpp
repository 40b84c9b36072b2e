/*
 * Wires road building, traffic and the farm sector. The tile configuration comes from the settings
 * and the traffic manager from the scene, while the constructor, remover, checkers and sketch data
 * are shared objects that work on the same road state. CityMapLogicBings binds the remaining road
 * signals.
 */
#include "app/bindings/Bindings.h"
#include "model/player/PlayerSignals.h"
#include "roads/FarmSectorUnlock.h"
#include "roads/FarmState.h"
#include "roads/RoadSignals.h"
#include "roads/drawing/RoadConstructor.h"
#include "roads/drawing/RoadConstructorCheckers.h"
#include "roads/drawing/RoadConstructorModel.h"
#include "roads/drawing/RoadRemover.h"
#include "roads/drawing/RoadSketchData.h"
#include "roads/tiles/RoadTileView.h"
#include "roads/traffic/TrafficManager.h"
#include "roads/traffic/TrafficSignals.h"

namespace tarvello {

void BindRoads(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<RoadTileConfig>(context.Settings<RoadTileConfig>("RoadTileConfig"));

    binder.BindShared<IRoadConstructor, RoadConstructor>();
    binder.BindShared<RoadConstructorModel>();
    binder.BindShared<RoadConstructorCheckers>();
    binder.BindShared<RoadSketchData>();
    binder.BindShared<RoadRemover>();
    binder.BindSignals<SignalOnRoadControlsSetVisible, SignalOnStartRoadCreation, TileOfRoadEditedSignal>();

    // The scene is searched while BindRoads runs, so the traffic manager must be in the loaded
    // scene before this call.
    binder.BindValue<ITrafficManager>(context.SceneObject<TrafficManager>());
    binder.BindSignals<MoveVehicleSignal, MoveCitizenSignal, SignalOnMovedVehicle, SignalOnMovedCitizen>();

    binder.BindShared<FarmState>();
    // No Runs::Once here, unlike the startup sequence, because a player can gain a level many
    // times in a session.
    context.BindCommands<UserLevelUpSignal, FarmSectorUnlockCommand>();
}

}  // namespace tarvello
