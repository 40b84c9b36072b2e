#pragma once

#include "core/framework/Views.h"
#include "core/values/ModelIds.h"
#include "core/values/Vector2F.h"
#include "platform/scene/Node.h"

namespace tarvello {

class IGameManager;
class SpriteRenderer;
struct ICityMapSettings;

/// A mark on the ground of a sector. Its node is scaled so that a unit below it is a cell.
class BaseTutorialMapObject : public View {
public:
    void Hide() { GetNode().SetActive(false); }

protected:
    /// Stands on the lowest corner of that cell.
    void ShowAt(BusinessSectorsTypes sector, Vector2F cell);

private:
    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<IGameManager> jGameManager{this};
};

/// The footprint on which a building is to stand.
class TutorialBuildPlace final : public BaseTutorialMapObject {
public:
    void Describe(Fields& fields) override;
    void Show(BusinessSectorsTypes sector, Vector2F gridPosition, Vector2F dimensions);

    /// Around the footprint's lowest cell: a dragged building puts that cell under the finger.
    Node& GetPulsingBorder() const { return *_pulsingBorder; }

private:
    Ref<SpriteRenderer> _highlightArea;
    Ref<Node> _pulsingBorder;
};

/// The strip along which a straight road is to be drawn, with a mark in the middle of each end cell.
class TutorialRoadPlace final : public BaseTutorialMapObject {
public:
    void Describe(Fields& fields) override;
    void Show(BusinessSectorsTypes sector, Vector2F start, Vector2F end);

    Node& Start() const { return *_gameObjectStart; }
    Node& End() const { return *_gameObjectEnd; }

private:
    Ref<Node> _gameObjectStart;
    Ref<Node> _gameObjectEnd;
    Ref<Node> _strip;
    Ref<SpriteRenderer> _roadSprite;
};

/// The tutorial's marks on the map.
class TutorialMapObjects final : public AView {
public:
    void Describe(Fields& fields) override;

    /// Also switches the root on.
    void ShowBuildPlace(BusinessSectorsTypes sector, Vector2F gridPosition, Vector2F dimensions);
    void ShowRoadPlace(BusinessSectorsTypes sector, Vector2F start, Vector2F end);
    void SetActive(bool active) { GetNode().SetActive(active); }

    /// Both marks; the root stays as it is.
    void Hide() override;

    Node& PulsingBorder() const { return _tutorialBuildPlace->GetPulsingBorder(); }
    Node& RoadStart() const { return _tutorialRoadPlace->Start(); }
    Node& RoadEnd() const { return _tutorialRoadPlace->End(); }

private:
    Ref<TutorialBuildPlace> _tutorialBuildPlace;
    Ref<TutorialRoadPlace> _tutorialRoadPlace;
};

}  // namespace tarvello
