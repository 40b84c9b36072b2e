/*
 * Queues the heavy industry lessons, from mine, smelter and road to the iron bar and the quest
 * rewards. The building and road steps look at the map first and add no lesson for what is already
 * there. Both iron bar steps lean on SequelStep's factory helpers, one starting the production and
 * the other collecting from the same kind of building.
 */
#include "tutorial/sequel/IndustrySequel.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"

namespace tarvello {

class FactoryPanelView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace IronMine{HeavyIndustry, Known::IronMine, {3, 18}};
// Given to SetCamera as it stands, whereas the smelter's camera is worked out from its cell and
// sector.
constexpr Vector2F IronMineCamera{-18, -17};
constexpr BuildingPlace Smelter{HeavyIndustry, Known::Smelter, {6, 15}};

// The cells in drawing order, a straight run of six along X 9 from Y 20 down to 15. The same list
// serves the check for an existing road and the lesson.
constexpr Vector2F SmelterRoad[] = {{9, 20}, {9, 19}, {9, 18}, {9, 17}, {9, 16}, {9, 15}};
// Passed as the level when the entrance is looked up among the sector's roads, where FindOrSkip
// passes 0 for a building.
constexpr int EntranceLevel = 200;

}  // namespace

void BuildIronMineTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    if (HasBuildingOnMap(IronMine, 0)) return Skip("Mine already exist. Tutorial Step : ");

    const BuildingLesson lesson{.Place = IronMine, .Category = BuildingsCategories::Metal};
    AddOpenShop(lesson, {"TUTORIAL_REPLIC_HELLO_INDUSTRIAL", Engineer, DialogPosition::Left, Idle})
        .SetCamera(IronMineCamera);
    AddBuildBuildingActions(lesson, "TUTORIAL_REPLIC_CONSTRUCT_METALMINE", Engineer);
    AddWaitForConstructionFinishedAction(IronMine);
}

void BuildSmelterTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    if (HasBuildingOnMap(Smelter, 0)) return;

    AddOpenShop({.Place = Smelter, .Category = BuildingsCategories::Factories},
                {"TUTORIAL_REPLIC_CONSTRUCT_SMELTER", Engineer, DialogPosition::Left, LookAt})
        .SetCameraInSector(Smelter.Position, HeavyIndustry);
    AddBuildBuildingActions({.Place = Smelter, .Category = BuildingsCategories::Metal});
    AddWaitForSecondsAction(2);
}

void BuildRoadToSmelterTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    if (HasRoadOn(SmelterRoad, HeavyIndustry)) return;
    // Needed only to aim the camera, yet the step is skipped without it.
    const MapObjectView* entrance = FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::Road, EntranceLevel);
    if (!entrance) return SkipStep("Main road not found");

    Tell("SOFT_TUTORIAL_REPLIC_LEVEL_4_CONNECT_CINEMA_TO_ROAD", Engineer, Idle);
    // The callback keeps a bare pointer, so the entrance view has to outlive it.
    AddDrawRoad(SmelterRoad, HeavyIndustry,
                [entrance](TutorialAction& action) { action.SetCamera(*entrance->MapObjectModel()); });
}

void ProduceIronBarTutorialView::AddTutorialActions() {
    AddFactoryJob(HeavyIndustry, Known::IronBar, "TUTORIAL_REPLIC_LETS_PRODUCE_IRON_BAR", Engineer);
}

void CollectIronBarTutorialView::AddTutorialActions() {
    if (!AddEmptyFactory(HeavyIndustry)) return;
    // The celebration has to be gone before the factory panel behind it is closed.
    AddWaitForFanfare();
    AddWaitForSecondsAction(0.1f).AddCompleteListener([this] { ClosePanel<FactoryPanelView>(); });
}

void FinishIndustryQuestTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    Tell("SOFT_TUTORIAL_REPLIC_LEVEL_4_REWARD", Engineer, Cool);
    // Both waits are queued at once, but a quest button is added only when its own wait ends. The
    // first belongs to this sector, the second to the town.
    AddWaitForSecondsAction(3).AddCompleteListener(
        [this] { AddHudQuestButtonAction(TutorialConst::OrderQuestID, HeavyIndustry); });
    AddWaitForSecondsAction(0.5f).AddCompleteListener(
        [this] { AddHudQuestButtonAction(TutorialConst::ApartmentsQuestID, Town); });
}

}  // namespace tarvello
