/*
 * Sets up a scene from the showcase templates, with a camera, a meadow, a generated town and the
 * widgets. `TownPlan` writes the town as rows of letters, and `AddTown` gives them to a `Diorama`
 * with the street's pieces. `AddHinterland` repeats that town around the first, under one node.
 */
#include "BenchScene.h"

#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/templates/TemplateLibrary.h"
#include "showcase/Diorama.h"

namespace tarvello {
namespace {

/// In places along the screen's width and height, one sprite each.
constexpr Vec2i Places{40, 50};
constexpr float CameraSize = 36;

/// The plan of a town that is a rectangle on the screen, and so a diamond on the map.
std::vector<std::string> TownPlan() {
    const int side = 2 * Places.x + Places.y;
    std::vector<std::string> rows(side, std::string(side, '.'));
    for (int up = 0; up < Places.y; ++up) {
        for (int right = 0; right < Places.x; ++right) {
            // A step right adds 2 to x and takes 2 from y, while steps up raise x and y in turn.
            // Place (0, 0) is cell (0, 78), in row 129 - 78 = 51. The largest coordinate is 128,
            // within the side of 130.
            const Vec2i cell = 2 * Vec2i{right + (up + 1) / 2, Places.x - 1 - right + up / 2};
            rows[side - 1 - cell.y][cell.x] = "hhaaAt"[(right * 7 + up * 3) % 6];
        }
    }
    return rows;
}

void AddTown(Node& parent, Vec3 middle) {
    auto& templates = parent.GetScene().Service<TemplateLibrary>();
    Node& town = parent.CreateChild("Town");
    // Moves back by 40 + 25 = 65, half the plan's side, so that `middle` is its centre.
    town.SetPosition(middle - Vec3{1, 0, 1} * (Places.x + Places.y / 2.0f));
    town.Add<Diorama>([&](Diorama& diorama) {
        diorama.Pieces = templates.Get("showcase/Street").GetInChildren<Diorama>()->Pieces;
        diorama.Rows = TownPlan();
    });
}

}  // namespace

void BuildBenchScene(Scene& scene) {
    const Node& street = scene.Service<TemplateLibrary>().Get("showcase/Street");
    scene.Root().Instantiate(*street.GetInChildren<Camera>()).OrthographicSize = CameraSize;

    Node& meadow = scene.Root().Instantiate(*street.Find("Meadow"));
    meadow.SetLocalScale(400);
    meadow.Require<MeshRenderer>().UvScale = Vec2{50};
    AddTown(scene.Root(), {});
    scene.Service<TemplateLibrary>().Instantiate("showcase/Widgets", scene.Root());
}

Node& AddHinterland(Scene& scene) {
    Node& hinterland = scene.Root().CreateChild("Hinterland");
    for (const Vec3 middle : {Vec3{100, 0, -100}, Vec3{-100, 0, 100}, Vec3{100, 0, 100}}) AddTown(hinterland, middle);
    return hinterland;
}

}  // namespace tarvello
