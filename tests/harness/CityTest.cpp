/*
 * Turns buildings and map cells into screen points, so that tests can touch them. A test takes a
 * view from ViewOf and hands it to the clicking and lifting helpers, which jump the camera first.
 * AtBuilding and AtCellOf only work out a point, which holds until the camera moves.
 */
#include "harness/CityTest.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/IGameManager.h"

namespace tarvello {

MapObjectView& CityTest::ViewOf(int buildingType) {
    const IGameManager& game = Get<IGameManager>();
    MapObjectView* view = game.GetMapObjectView(game.FindMapObjectByTypeId(Id_IMapObjectType{buildingType}));
    if (!view) throw std::runtime_error(fmt::format("No building of type {} is shown", buildingType));
    return *view;
}

void CityTest::LookAt(const MapObjectView& view) {
    IGameCamera& camera = Get<IGameCamera>();
    camera.SwipeTo(camera.GetMapObjectPosition(*view.MapObjectModel()), CameraSwipeMode::Jump,
                   IGameCamera::DefaultSpeed, true);
    // Callers work out a screen point right after this, so the jump gets two frames to take
    // effect.
    RunFrames(2);
}

Vec2 CityTest::AtBuilding(const MapObjectView& view) {
    return AtWorld(view.GetNode().ToWorld(view.OutlineBounds().Center()));
}

Vec2 CityTest::AtCellOf(BusinessSectorsTypes sector, Vec2i cell) {
    const Vec3 origin = Get<IGameManager>().GetMapView(sector)->GetNode().Position();
    // Cells lie in the world's x and z, so the height of the map's origin is dropped.
    return AtCell(cell, {origin.x, origin.z});
}

void CityTest::ClickBuilding(const MapObjectView& view) {
    LookAt(view);
    Click(AtBuilding(view));
}

void CityTest::LiftBuilding(const MapObjectView& view) {
    LookAt(view);
    Press(AtBuilding(view));
    WaitUntil("the building to lift", [&] { return view.IsSelected(); });
}

}  // namespace tarvello
