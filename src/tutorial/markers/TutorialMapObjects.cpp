#include "tutorial/markers/TutorialMapObjects.h"

#include "app/IGameManager.h"
#include "app/settings/ICityMapSettings.h"
#include "mapview/maps/CityMapView.h"
#include "platform/json/Fields.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

REGISTER_COMPONENTS(TutorialBuildPlace, TutorialRoadPlace, TutorialMapObjects);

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
    fields("Start", _gameObjectStart)("End", _gameObjectEnd)("RoadSprite", _roadSprite);
}

void TutorialRoadPlace::Show(BusinessSectorsTypes sector, Vector2F start, Vector2F end) {
    const Vector2F corner{std::min(start.X, end.X), std::min(start.Y, end.Y)};
    const auto middleOf = [corner](Vector2F cell) {
        return Vec3{cell.X - corner.X + 0.5f, 0, cell.Y - corner.Y + 0.5f};
    };

    ShowAt(sector, corner);
    _roadSprite->SetSize({std::abs(end.X - start.X) + 1, std::abs(end.Y - start.Y) + 1});
    _gameObjectStart->SetLocalPosition(middleOf(start));
    _gameObjectEnd->SetLocalPosition(middleOf(end));
}

void TutorialMapObjects::Describe(Fields& fields) {
    fields("BuildPlace", _tutorialBuildPlace)("RoadPlace", _tutorialRoadPlace);
}

void TutorialMapObjects::ShowBuildPlace(BusinessSectorsTypes sector, Vector2F gridPosition, Vector2F dimensions) {
    SetActive(true);
    _tutorialBuildPlace->Show(sector, gridPosition, dimensions);
}

void TutorialMapObjects::ShowRoadPlace(BusinessSectorsTypes sector, Vector2F start, Vector2F end) {
    _tutorialRoadPlace->Show(sector, start, end);
}

void TutorialMapObjects::Hide() {
    _tutorialBuildPlace->Hide();
    _tutorialRoadPlace->Hide();
}

}  // namespace tarvello
