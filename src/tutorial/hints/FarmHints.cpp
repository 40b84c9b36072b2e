/*
 * Queues the actions of the farm lessons: buying two fields, sowing them, cutting the growing
 * short and harvesting. Each step lets its base queue first, then reads the map and returns early
 * when there is nothing to teach, so a player who is ahead is not led through it again. The steps
 * pass nothing to one another; what links them is the fields on the map, looked up afresh each
 * time.
 */
#include "tutorial/hints/FarmHints.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "tutorial/actions/FarmActions.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace FirstField{Farm, Known::Field, {20, 2}};
constexpr BuildingPlace SecondField{Farm, Known::Field, {20, 0}};

// Both plots lie within this rectangle, so a plot that is moved has to be checked against it.
BuildingLesson FieldLesson(const BuildingPlace& place) {
    return {place, BuildingsCategories::Crops, BuildingSubCategories::Common, Rect{16, 0, 22, 4}};
}

void LookAtFields(TutorialAction& action) {
    action.SetCameraInSector(FirstField.Position, Farm);
}

}  // namespace

// Any that the player has built already will do.
bool FieldHintStep::NeedsField(size_t wanted, const BuildingPlace& plot) const {
    // The count comes first: with one field and wanted 2, 1 < 2 holds and the plot is tested; with
    // two fields the plot no longer matters. An occupied plot also gives false, so the lesson is
    // left out even when a field is wanted.
    return FindAllMapObjects(Farm, MapObjectintTypes::AgriculturalField).size() < wanted && HasRoomFor(plot);
}

void BuildFirstFarmStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    AddWaitForSecondsAction(2);
    // The pause above is queued by now, so it stays even when no lesson follows.
    if (!NeedsField(1, FirstField)) return;

    LookAtFields(Say("FARM_START", Girl, Idle, DialogPosition::Right));
    Say("FARM_BARNIE", Farmer, Cool);
    MarkPlace(Say("FARM_FIRST_PLOT", Farmer, Idle), FirstField);
    AddBuildBuildingActions(FieldLesson(FirstField));
}

void BuildSecondFarmStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    if (!NeedsField(2, SecondField)) return;

    // Whoever would not build the first has none yet.
    const bool hasField = FindMapObject(Farm, MapObjectintTypes::AgriculturalField) != nullptr;
    // The marker goes to the second plot, but the camera to the first, as in the other farm talks.
    LookAtFields(MarkPlace(Say(hasField ? "FARM_SECOND_PLOT" : "FARM_FIRST_PLOT", Farmer, Idle), SecondField));
    AddBuildBuildingActions(FieldLesson(SecondField));
}

void ProduceWheatTutorialHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    auto fields = FindAllMapObjects<IAgroFieldBuilding>(Farm, MapObjectintTypes::AgriculturalField);
    if (fields.empty()) return SkipHint("Field not found");
    const auto isBare = [](const auto& field) { return field->CurrentState() == AgriculturalFieldState::Empty; };
    // One bare field is enough, and the action then gets the whole list, sown fields included.
    if (std::ranges::none_of(fields, isBare)) return;

    LookAtFields(Say("FARM_SOW_PLOTS", Farmer, Cool));
    CreateActionAndAdd<StartFarmProductionTutorialAction>()
        .SetBuildingModel(std::move(fields), Known::Wheat)
        .SetInputState(InputActionType::Tap);
    AddWaitForSecondsAction(1);
}

MapObjectView* SkipGrowingHintStep::FindGrowingField() const {
    for (const AgroFieldPtr& field :
         FindAllMapObjects<IAgroFieldBuilding>(Farm, MapObjectintTypes::AgriculturalField)) {
        if (field->GrowingTimeLeft() > 0) return jGameManager->GetMapObjectView(field);
    }
    return nullptr;
}

// Takes a reference, so callers must first rule out the null of FindGrowingField.
void SkipGrowingHintStep::AddSkipGrowing(MapObjectView& field) {
    CreateActionAndAdd<TutorialActionCropsReadyToHarvest>()
        .SetBuildingModel(field.ModelAs<IAgroFieldBuilding>())
        .SetHighlight(&field.GetNode(), true)
        .SetInputState(InputActionType::Tap)
        .SetCamera(*field.MapObjectModel())
        .LockBuildings(&field);
}

void SkipHarvestTutorialHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    MapObjectView* field = FindGrowingField();
    if (!field) return;

    Say("FARM_SKIP_PLOTS", Farmer, Idle);
    AddSkipGrowing(*field);
}

void SkipSecondHarvestTutorialHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    // A field with no growing time left is passed over, so this finds one that still grows.
    MapObjectView* field = FindGrowingField();
    if (!field) return;

    Introduce(*field, "FARM_SKIP_PLOTS", Farmer);
    AddSkipGrowing(*field);
}

void CollectWheatTutorialHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    auto fields = FindAllMapObjects<IAgroFieldBuilding>(Farm, MapObjectintTypes::AgriculturalField);
    const auto isRipe = [](const auto& field) { return field->CurrentState() == AgriculturalFieldState::Completed; };
    // Read before the list is moved into the action below. With one ripe field and one growing,
    // both are handed over.
    if (std::ranges::none_of(fields, isRipe)) return;

    LookAtFields(Say("FARM_HARVEST", Farmer, Idle));
    CreateActionAndAdd<TutorialActionStartHarvestCrops>()
        .SetBuildingModel(std::move(fields))
        .SetInputState(InputActionType::Tap);
    Say("FARM_ELECTRICITY", Farmer, Cool);
    Say("FARM_FIND_ME", Farmer, Idle);
    AddWaitForSecondsAction(1);
}

}  // namespace tarvello
