/*
 * Queues the first lessons in the town: drawing a road and moving the duplex beside it. Both look
 * at the map first and skip themselves if the result is already there or the building they need is
 * missing. The cells and positions below serve both for that test and for the actions, so the
 * lesson asks for exactly what the test accepts.
 */
#include "tutorial/steps/OpeningSteps.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

// Seven cells in a row along y = 7. The test wants a road on all of them, so with six laid the
// whole lesson still plays.
constexpr Vector2F RoadCells[] = {{1, 7}, {2, 7}, {3, 7}, {4, 7}, {5, 7}, {6, 7}, {7, 7}};
constexpr Vector2F RoadCamera{-8, 15};

// The target, not the present place: {5, 8} borders the road cell {5, 7}.
constexpr BuildingPlace Duplex{Town, Known::Duplex, {5, 8}};
constexpr Vector2F DuplexCamera{-2, 9};

}  // namespace

void BuildCityRoadTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasRoadOn(RoadCells, Town)) return SkipStep("Road already constructed");
    const MapObjectPtr cityHall = FindMapObject(Global, MapObjectintTypes::CityHall);
    if (!cityHall) return SkipStep("City hall not found");

    Say("ASSISTANT_HELLO_1", Girl, Idle).SetCamera(*cityHall);
    Say("ASSISTANT_HELLO_2", Girl, Idle).SetCamera(*cityHall);
    Say("BUILDING_ROADS_1", Girl, LookAt).LockBuildings();
    AddDrawRoad(RoadCells, Town, [](TutorialAction& action) { action.SetCamera(RoadCamera); });
    Say("BUILDING_ROADS_2", Girl, Attention);
}

void ReplaceDuplexTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    // Asks for a duplex at the target; one standing elsewhere does not count and is looked up
    // below by its type.
    if (HasBuildingOnMap(Duplex, 1)) return SkipStep("Duplex already replaced");
    MapObjectView* duplex =
        jGameManager->FindMapObjectViewOnMapByType(Town, MapObjectintTypes::DwellingHouse, Duplex.BuildingType);
    if (!duplex) return SkipStep("Duplex not found");

    AllowOnly({Duplex.Position});
    // One action carries the whole lesson: the dialog is set on the move itself instead of being
    // said before it, so the text and the long tap on the duplex belong to the same step.
    auto& move = CreateActionAndAdd<ReplaceBuildingTutorialAction>();
    move.Initialize(duplex->MapObjectModel()->MapID, Duplex.Position, Town, Rect{0, 0, 10, 11});
    move.Init(&duplex->GetNode(), true, VeilParams{PointerMode::LongTap})
        .LockBuildings(duplex)
        .SetDialog({"Tutorial/TUTORIAL_DIALOG_REPLACE_DUPLEX", Girl, DialogPosition::Left, LookAt})
        .SetCamera(DuplexCamera);
}

}  // namespace tarvello
