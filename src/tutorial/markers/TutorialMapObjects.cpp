/*
 * Puts the tutorial's marks on the ground of a sector: a footprint for a building and a strip for
 * a straight road. TutorialMapObjects passes a request on to the mark concerned, whose Show first
 * calls ShowAt to place and scale the node. After that, sizes and offsets below the node are given
 * in cells, not in world units.
 */
#include "tutorial/markers/TutorialMapObjects.h"

#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "platform/json/Fields.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/values/Find.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TutorialBuildPlace, TutorialRoadPlace, TutorialMapObjects);

/// How the strip lies for a road that leads from its first cell that way. Unturned, it covers the cells below its node.
struct StripPlace {
    Vector2F Direction;
    Vec3 Rotation;
    Vec3 Position;
};

// The offsets keep the start cell covered. Down sets out from Z 1, the upper edge of that cell, so
// a length of 6 covers Z 1 to -5; up sets out from Z 0 and covers 0 to 6.
const StripPlace StripPlaces[] = {{Vector2F::down, {0, 0, 0}, {0, 0, 1}},
                                  {Vector2F::up, {180, 0, 0}, {0, 0, 0}},
                                  {Vector2F::right, {180, 90, 180}, {0, 0, 0}},
                                  {Vector2F::left, {0, 90, 180}, {1, 0, 0}}};

}  // namespace

void BaseTutorialMapObject::ShowAt(BusinessSectorsTypes sector, Vector2F cell) {
    RegisterWithContext();
    const CityMapView* map = jGameManager->GetMapView(sector);
    if (!map) return Hide();

    const float cellSize = jCityMapSettings->GridCellScale;
    GetNode().SetActive(true);
    GetNode().SetLocalScale(cellSize);
    GetNode().SetPosition(map->GetNode().Position() + Vec3{cell.X, 0, cell.Y} * cellSize);
}

void TutorialBuildPlace::Describe(Fields& fields) {
    fields("HighlightArea", _highlightArea)("PulsingBorder", _pulsingBorder);
}

void TutorialBuildPlace::Show(BusinessSectorsTypes sector, Vector2F gridPosition, Vector2F dimensions) {
    ShowAt(sector, gridPosition);
    _highlightArea->SetSize({dimensions.X, dimensions.Y});
}

void TutorialRoadPlace::Describe(Fields& fields) {
    fields("Start", _gameObjectStart)("End", _gameObjectEnd)("Strip", _strip)("RoadSprite", _roadSprite);
}

void TutorialRoadPlace::Show(BusinessSectorsTypes sector, Vector2F start, Vector2F end) {
    const Vector2F way = end - start;
    ShowAt(sector, start);
    _gameObjectEnd->SetLocalPosition(_gameObjectStart->LocalPosition() + Vec3{way.X, 0, way.Y});
    // Counts both end cells: from (9, 20) to (9, 15) the way is 5 long and the strip 6.
    _roadSprite->SetSize({way.magnitude() + 1, 1});

    // Only the four axis directions match; after a slanting way the strip keeps the turn and
    // offset it had.
    const StripPlace* place = FindBy(StripPlaces, &StripPlace::Direction, way.normalized());
    if (!place) return;
    _strip->SetLocalEuler(place->Rotation);
    _strip->SetLocalPosition(place->Position);
}

void TutorialMapObjects::Describe(Fields& fields) {
    fields("BuildPlace", _tutorialBuildPlace)("RoadPlace", _tutorialRoadPlace);
}

void TutorialMapObjects::ShowBuildPlace(BusinessSectorsTypes sector, Vector2F gridPosition, Vector2F dimensions) {
    SetActive(true);
    _tutorialBuildPlace->Show(sector, gridPosition, dimensions);
}

// Leaves the root as it is, so the strip is seen only if the root has been switched on.
void TutorialMapObjects::ShowRoadPlace(BusinessSectorsTypes sector, Vector2F start, Vector2F end) {
    _tutorialRoadPlace->Show(sector, start, end);
}

void TutorialMapObjects::Hide() {
    _tutorialBuildPlace->Hide();
    _tutorialRoadPlace->Hide();
}

}  // namespace tarvello
