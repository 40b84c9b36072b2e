/*
 * Works the road tools as a player does: TakeTool looks at a cell and picks the tool, Draw drags
 * over the cells, and Confirm or Cancel ends the work. Draw does not move the camera, so its cells
 * must already be on the screen.
 */
#include "harness/RoadTest.h"

#include "client/camera/IGameCamera.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/IGameManager.h"

namespace tarvello {

RoadViewGrid& RoadTest::Grid(BusinessSectorsTypes sector) {
    return *Get<IGameManager>().GetMapView(sector)->RoadGrid();
}

void RoadTest::LookAtCell(Vec2i cell, BusinessSectorsTypes sector) {
    const Vec3 origin = Get<IGameManager>().GetMapView(sector)->GetNode().Position();
    // A cell is one world unit wide: cell (3, 5) lies 3 along x and 5 along z from the map's
    // origin.
    Get<IGameCamera>().SwipeTo(Vector2F{origin.x + cell.x, origin.z + cell.y}, CameraSwipeMode::Jump,
                               IGameCamera::DefaultSpeed, true);
    RunFrames(2);
}

void RoadTest::TakeTool(std::string_view tool, Vec2i cell) {
    LookAtCell(cell);
    if (!TryFind("Hud/roads/tools")) ClickOn("Hud/roads/open");
    ClickOn(fmt::format("Hud/roads/{}", tool));
}

void RoadTest::Draw(const std::vector<Vec2i>& cells) {
    // The list must not be empty. The first glide ends where the press began, so the first cell
    // gets its rest too.
    Press(AtTown(cells.front()));
    for (const Vec2i cell : cells) {
        GlideTo(AtTown(cell));
        RunFor(0.4);
    }
    Release();
}

void RoadTest::Confirm() {
    RunFor(1);
    ClickOn("Confirm/accept");
    RunFor(0.2);
}

void RoadTest::Cancel() {
    RunFor(1);
    ClickOn("Confirm/cancel");
    RunFor(0.2);
}

}  // namespace tarvello
