/*
 * Queues the four apartment lessons: placing the base, looking at what the construction needs,
 * delivering it, and skipping the timer. The steps pass nothing to one another; what came before
 * is read from the map and the player's resources. That is why they open with guards, which skip
 * with a log when the work is done already or cannot be done yet.
 */
#include "tutorial/steps/ApartmentSteps.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "tutorial/actions/BuildingActions.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace Apartments{Town, Known::Apartments, {6, 5}};
// With one ore the finishing step is skipped; with two it goes ahead.
constexpr int OreNeeded = 2;

}  // namespace

void BuildApartmentsTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasBuildingOnMap(Apartments, 0)) return SkipStep("Building base already placed");

    const BuildingLesson lesson{Apartments, BuildingsCategories::Residential, BuildingSubCategories::Common,
                                Rect{0, 0, 10, 11}};
    // The footprint is marked along with the first line, before the shop is opened.
    MarkPlace(Say("BUILD_APARTMENT_1", Girl, LookAt), Apartments).SetCameraInSector(Apartments.Position, Town);
    AddOpenShop(lesson);
    AddBuildBuildingActions(lesson);
    AddWaitForConstructionFinishedAction(Apartments);
}

void StartApartmentConstructionTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasBuildingOnMap(Apartments, 1)) return SkipStep("Building already exists and repaired");
    MapObjectView* apartments = FindApartments();
    if (!apartments) return SkipStep("Building does not exist");
    // Has to come after the null check, as it reads the building's model.
    if (!apartments->ModelAs<IMapBuilding>()->CanBeUpgraded()) return SkipStep("Building is already upgraded");

    Say("BUILD_APARTMENT_2", Girl, Attention).SetCamera(*apartments->MapObjectModel());
    // The tray is opened only to be explained: the second line is spoken above it, and its
    // completion closes the tray. Nothing is delivered until FinishApartmentConstruction opens it
    // again.
    AddOpenTray(*apartments);
    AddWaitForSecondsAction(1.5f);
    SayAbove("BUILD_APARTMENT_3", Girl, Attention, DialogPosition::Right).AddCompleteListener([this] {
        ClosePanel<UpgradeWithProductsPanelView>();
    });
}

void FinishApartmentConstructionTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasBuildingOnMap(Apartments, 1)) return SkipStep("Dwelling already constructed");
    // Checked before anything is queued, so the player is not led to an upgrade he cannot pay for.
    if (!jPlayerProfile->PlayerResources().HasEnoughProduct(Known::IronOre, OreNeeded))
        return SkipStep("Not enough resources for construction");
    MapObjectView* apartments = FindApartments();
    if (!apartments) return SkipStep("Building does not exist");

    Say("ASSISTANT_HAVE_IRON_ORE", Girl, LookAt).SetCamera(*apartments->MapObjectModel());
    AddOpenTray(*apartments);
    AddUpgradeBuildingActions();
}

void SkipTimerTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    const MapObjectView* view = FindApartments();
    if (!view) return SkipStep("Building does not exist");
    const IMapObject& apartments = *view->MapObjectModel();
    // Both conditions are needed: at level 1 with the construction still running there is a timer
    // left to skip, so the lesson goes on.
    if (apartments.Level > 0 && apartments.IsConstructed()) return SkipStep("Dwelling already upgraded");

    Say("ASSISTANT_SKIP_TIMER", Girl, Attention).SetCamera(apartments);
    CreateActionAndAdd<TutorialActionSkipConstructionTime>()
        .Init(Apartments.BuildingType, true)
        .SetInputState(InputActionType::Tap);
}

}  // namespace tarvello
