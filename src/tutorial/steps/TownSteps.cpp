/*
 * Queues the town lessons that follow the first road: the quest reward, the level it brings, the
 * school and its area, and the taxes. Each AddTutorialActions adds what can be known at the start.
 * What needs an open panel is added by a second method from a completion listener, once that panel
 * can be looked up. If the panel is gone by then, the quest and school lessons start over, while
 * the tax lesson just runs out. Listeners that hide or block something are paired with ones that
 * undo it, or use locks bound to the running step.
 */
#include "tutorial/steps/TownSteps.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/quests/IQuest.h"
#include "model/quests/IUserQuestData.h"
#include "model/services/ICityTaxesService.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "panels/cityhall/CityHallTaxesView.h"
#include "platform/canvas/controls/Button.h"
#include "quests/panel/QuestInfoView.h"
#include "quests/panel/QuestsBuildingPanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudQuestButtonsView.h"
#include "ui/hud/HudView.h"

namespace tarvello {

// Used only as template arguments that name a panel or popup, so no full definition is needed.
class EntertaimentPanelView;
class LevelUpPanelView;
class RewardBoxPopupView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr int TargetLevel = 1;  // The player sees one more.

constexpr BuildingPlace School{Town, Known::School, {2, 5}};
constexpr Vector2F SchoolCamera{-8, 15};
constexpr AoeLayout OverDwellings = AoeLayout::TopRight;

}  // namespace

void FinishFirstQuestTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    const QuestPtr quest = jUserQuestData->GetQuestById(TutorialConst::FirstQuestID);
    HudQuestButtonsView& questButtons = hudView().HudQuestsPanel();
    Button* townQuests = questButtons.GetQuestItemButton(Town);
    // Both pointers are tested before the quest's state is read, and the button is used by the
    // actions below.
    if (!quest || !townQuests) return SkipStep("Quest not found");
    if (quest->QuestState == UserQuestStates::Completed) return SkipStep("Quest already completed");

    // The quest buttons are switched on as this line completes, in time for the press that comes
    // next.
    Say("ASSISTANT_QUEST", Girl, Attention, DialogPosition::Right)
        .OnComplete.AddListener(questButtons, [&questButtons] { questButtons.GetNode().SetActive(true); });
    // Once pressed, the button is switched off, so the quests cannot be opened from it a second
    // time during the lesson.
    AddPressButtonAction(*townQuests, true, VeilParams{PointerMode::TapRight})
        .OnComplete.AddListener(townQuests, [townQuests] { townQuests->SetEnabled(false); });
    AddWaitForPanelShowAction(TypeId::Of<QuestsBuildingPanelView>(), true).LockBuildings();
    // The card is searched for half a second after the panel shows, not now, when the panel is not
    // yet open.
    AddWaitForSecondsAction(0.5f).AddCompleteListener([this] { AddCollectReward(); });
}

void FinishFirstQuestTutorialView::AddCollectReward() {
    auto* panel = jUIManager->GetActiveView<QuestsBuildingPanelView>();
    if (!panel) return StartOver();
    QuestInfoView* card = panel->SelectQuestById(TutorialConst::FirstQuestID, true);
    if (!card) return SkipStep("Quest card not found");
    card->PlayBounce(-1);
    // Goes through all the buttons beneath the panel and spares only the card's own, so the reward
    // is the one thing left to press.
    for (Button* button : panel->GetNode().GetAllInChildren<Button>(Search::All)) {
        if (button != &card->CollectButton()) button->LockWhile(WhileRunning());
    }

    TutorialAction& collect = AddPressButtonAction(card->CollectButton(), true, VeilParams{PointerMode::TapRight});
    // The list is held still while the button is pointed at; scrolling would move the button away
    // from its highlight.
    collect.OnActivate.AddListener(panel, [panel] { panel->SetScrollAvailability(false); });
    collect.OnDeactivate.AddListener(panel, [panel] { panel->SetScrollAvailability(true); });
    collect.AddCompleteListener([this] { ClosePanel<QuestsBuildingPanelView>(); });
    // The wait takes the level as the player sees it: TargetLevel is 1, so it waits for 2.
    AddWaitForLevelUpAction(TargetLevel + 1);
}

void LevelUpTutorialView::AddTutorialActions() {
    const TypeId celebration = TypeId::Of<LevelUpPanelView>();
    // Three cases. Below the target, the step waits for the level, then for its panel to close,
    // and congratulates. At the target with the panel still up, it waits for the panel and the
    // gift box. At the target with no panel, it adds no action at all.
    if (jPlayerProfile->CurrentLevelData().CurrentLevel != TargetLevel) {
        AddWaitForLevelUpAction(TargetLevel + 1);
        AddWaitForSecondsAction(0.2f);
        AddWaitForPanelCloseAction(celebration, false);
        AddWaitForSecondsAction(3);
        Say("ASSISTANT_LEVEL_GRATZ", Girl, Cool);
    } else if (jUIManager->IsViewVisible(celebration)) {
        // The gift box opens while the panel is still closing. Were that waited for, a panel that something else has
        // closed would leave the lesson there for ever.
        AddWaitForPanelCloseAction(celebration, false);
        AddWaitForPopupCloseAction(TypeId::Of<RewardBoxPopupView>(), true);
    }
}

void BuildSchoolTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasBuildingOnMap(School, 0)) return Skip("School already exists. TutorialStep: ");

    TutorialAction& complaint = Say("SERVICE_UNHAPPY", Girl, Attention);
    // The apartments only give the camera something to look at; without them the line is still
    // spoken.
    if (const MapObjectView* apartments = FindApartments()) complaint.SetCamera(*apartments->MapObjectModel());
    Say("SERVICE_PLACE_BUILDING", Girl, LookAt);

    const BuildingLesson lesson{School, BuildingsCategories::Service, BuildingSubCategories::Common,
                                Rect{0, 0, 10, 11}};
    AddOpenShop(lesson).SetCamera(SchoolCamera);
    AddBuildBuildingActions(lesson);
    AddWaitForConstructionFinishedAction(School).SetCamera(SchoolCamera);
}

void SchoolAoeTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    MapObjectView* view = FindMapObjectView(Town, MapObjectintTypes::School);
    if (!view) return SkipStep("School not found");
    const auto school = view->ModelAs<IAoeBuilding>();
    // The area counts as right only when it is TopRight, the same layout that AddTurning asks for.
    if (school->AoeLayoutType == OverDwellings) return SkipStep("School already correctly set up");

    AddWaitForSecondsAction(0.2f);
    AddTapToOpen(*view, TypeId::Of<EntertaimentPanelView>()).AddCompleteListener([this, school] {
        AddTurning(school);
    });
}

// The pad stays out of reach until the girl has explained it.
void SchoolAoeTutorialView::AddTurning(const std::shared_ptr<IAoeBuilding>& school) {
    // Both are needed, the pad for the toggle and the sign to be hidden, so the lesson starts over
    // when either is not open.
    auto* pad = jUIManager->GetActiveView<EntertaimentAoeLayoutPanelView>();
    UIView* sign = jUIManager->GetActiveView(TypeId::Of<EntertaimentPanelView>());
    if (!pad || !sign) return StartOver();

    // It would hide the homes that this is about.
    sign->GetNode().SetActive(false);
    // Bound to the end of the step rather than to an action, so the sign returns even if the
    // lesson breaks off halfway.
    OnDeactivate.AddListener(sign, [sign] { sign->GetNode().SetActive(true); });
    // The braces evaluate the two calls from left to right, so the lines are queued in the order
    // they are written. Each hides the pad for its own duration and shows it again when it
    // deactivates.
    for (TutorialAction* line : {&Say("SERVICE_HAPPINESS_AOE", Girl, Attention),
                                 &Say("SERVICE_HAPPINESS_REMINDER", Girl, Attention, DialogPosition::Right)}) {
        line->OnActivateCompleted.AddListener(pad, [pad] { pad->GetNode().SetActive(false); });
        line->OnDeactivate.AddListener(pad, [pad] { pad->GetNode().SetActive(true); });
    }
    // The toggle is looked up right here, before either line has played and hidden the pad.
    AddTurnArea(pad->ClassId(), school, OverDwellings);
    // Leaves the new area in view for a second before both panels close; the last two lines are
    // spoken after that.
    AddWaitForSecondsAction(1).AddCompleteListener([this] {
        ClosePanel<EntertaimentPanelView>();
        ClosePanel<EntertaimentAoeLayoutPanelView>();
    });
    Say("SERVICE_HAPPY", Girl, Cool);
    Say("SERVICE_BIGGER_AOE", Girl, Attention);
}

void CollectTaxesTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    MapObjectView* cityHall = FindMapObjectView(Global, MapObjectintTypes::CityHall);
    if (!cityHall) return SkipStep("City hall not found");

    AddWaitForSecondsAction(1).SetCamera(*cityHall->MapObjectModel());
    Say("ASSISTANT_HAPPY_TAXES", Girl, Idle);
    Say("ASSISTANT_CHECK_TAXES", Girl, Idle);
    AddTapToOpen(*cityHall, TypeId::Of<CityHallTaxesView>()).AddCompleteListener([this] { AddCollecting(); });
}

void CollectTaxesTutorialView::AddCollecting() {
    const auto* panel = jUIManager->GetActiveView<CityHallTaxesView>();
    // The service is asked only if the panel is open. With no panel or no taxes, a wait of three
    // seconds takes the place of the press, so the lesson cannot hang on a button that has nothing
    // to collect.
    const bool canCollect = panel && jCityTaxesService->AnyTaxesAccrued();
    TutorialAction& last = canCollect
                               ? AddPressButtonAction(*panel->CollectButton, true, VeilParams{PointerMode::TapBottom})
                               : AddWaitForSecondsAction(3);
    // Hangs on whichever action was chosen, so the panel is closed in both cases.
    last.AddCompleteListener([this] { ClosePanel<CityHallTaxesView>(); });
}

void CollectTaxesFinishTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    // Keeps the farewell from being spoken over the tax panel that the step before may have left
    // open.
    AddWaitForPanelCloseAction(TypeId::Of<CityHallTaxesView>(), true);
    Say("ASSISTANT_TAXES_REMINDER", Girl, Attention);
}

}  // namespace tarvello
