/*
 * Queues the farm lessons: building the field, mill and power plant, working the wheat, making the
 * flour and closing the quest. AddTutorialActions only fills the queue, which the player then
 * works through; what has to happen later, such as closing a panel, hangs on an action's
 * completion. The building steps use one BuildingPlace for the check on the map, the camera and
 * the lesson, so these stay in agreement.
 */
#include "tutorial/sequel/FarmSequel.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "panels/farm/AgroFieldPanelView.h"
#include "tutorial/actions/FarmActions.h"

namespace tarvello {

class FactoryPanelView;
class LevelUpPanelView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace WheatField{Farm, Known::Field, {20, 2}};
constexpr BuildingPlace Mill{Farm, Known::FlourMill, {15, 6}};
constexpr BuildingPlace FarmPowerPlant{Farm, Known::WindTurbine, {18, 6}};

}  // namespace

void BuildAgroFieldTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    // With the field in place, nothing follows the base call, which clears the screen.
    if (HasBuildingOnMap(WheatField, 0)) return;

    const BuildingLesson lesson{.Place = WheatField, .Category = BuildingsCategories::Crops};
    AddOpenShop(lesson, {"TUTORIAL_FARM_0", Farmer, DialogPosition::Left, Idle})
        .SetCameraInSector(WheatField.Position, Farm);
    AddBuildBuildingActions(lesson);
}

// Without a field nothing is queued, and FindOrSkip has logged the skip. The field's panel is
// opened first, then the farmer speaks, then the action works on the model and node of that same
// field.
template <class Action>
void FieldTutorialView::AddFieldWork(std::string term) {
    MapObjectView* field = FindOrSkip(Farm, MapObjectintTypes::AgriculturalField);
    if (!field) return;

    AddTapToOpen(*field, TypeId::Of<AgroFieldPanelView>());
    Tell(std::move(term), Farmer, Cool);
    // IsLookerCollidersActive is a plain member, so setting it has to end the chain.
    CreateActionAndAdd<Action>()
        .SetBuildingModel(field->ModelAs<IAgroFieldBuilding>())
        .SetHighlight(&field->GetNode(), true)
        .SetCamera(*field->MapObjectModel())
        .IsLookerCollidersActive = false;
    AddWaitForSecondsAction(0.5f);
}

void ProduceWheatTutorialView::AddTutorialActions() {
    AddFieldWork<TutorialActionPlantCrops>("SOFT_TUTORIAL_REPLIC_LEVEL_4_PLANTING_CROPS");
}

void CollectWheatTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    AddFieldWork<TutorialActionCropsHarvested>("TUTORIAL_FARM_1");
}

void FinishAgroQuestTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    AddHudQuestButtonAction(TutorialConst::FarmQuestID, Farm);
    AddWaitForPanelCloseAction(TypeId::Of<LevelUpPanelView>(), false);
    AddWaitForSecondsAction(2);
}

void BuildMillTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    if (HasBuildingOnMap(Mill, 0)) return Skip("Mill already exist. Tutorial Step : ");

    const BuildingLesson lesson{.Place = Mill, .Category = BuildingsCategories::Crops};
    Tell("TUTORIAL_REPLIC_FARM_BUILD_FLOURMILL", Farmer, LookAt);
    AddOpenShop(lesson).SetCameraInSector(Mill.Position, Farm);
    AddBuildBuildingActions(lesson);
}

void BuildAgroPowerPlantTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    if (HasBuildingOnMap(FarmPowerPlant, 0)) return Skip("Power plant already exists. TutorialStep: ");

    const BuildingLesson lesson{.Place = FarmPowerPlant, .Category = BuildingsCategories::Energy};
    AddOpenShop(lesson, {"TUTORIAL_REPLIC_CONSTRUCT_RESIDENTAL", Girl, DialogPosition::Left, Idle})
        .SetCameraInSector(FarmPowerPlant.Position, Farm);
    AddBuildBuildingActions(lesson, "TUTORIAL_REPLIC_PLACE_DWELLING_TO_MARKED_ZONE", Girl);
    // Holds the step until the turbine is finished; the field and mill steps have no such wait.
    AddWaitForConstructionFinishedAction(FarmPowerPlant);
}

void ProduceFlourTutorialView::AddTutorialActions() {
    AddFactoryJob(Farm, Known::Flour, "TUTORIAL_REPLIC_PRODUCE_FLOUR", Farmer);
}

void CollectFlourTutorialView::AddTutorialActions() {
    // A base call before this would clear the screen, and AddEmptyFactory could no longer find the
    // factory panel open and collect in it.
    if (!AddEmptyFactory(Farm)) return;
    AddWaitForSecondsAction(0.5f).AddCompleteListener([this] { ClosePanel<FactoryPanelView>(); });
}

}  // namespace tarvello
