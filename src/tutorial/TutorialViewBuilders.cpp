/*
 * Builds tutorial steps as action objects and wires them to live controls, map buildings and
 * panels. Add methods append steps to the tutorial, while Get methods return a step that the
 * caller still has to pass to Add. Plain waits go through AddWait and control presses through
 * AddControlAction, and AddBuildBuildingActions strings three Get-built steps into one lesson.
 * Fields are filled in while a step is being built, but work that must wait for the step's turn
 * sits in activate or complete listeners. Calls to AllowOnly are not deferred in this way: they
 * run as soon as the builder does.
 */
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/quests/IQuest.h"
#include "model/quests/IUserQuestData.h"
#include "panels/production/ProductionPanelView.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "roads/HudRoadPanelView.h"
#include "tutorial/TutorialViewBase.h"
#include "tutorial/actions/BuildingActions.h"
#include "tutorial/actions/InterfaceActions.h"
#include "tutorial/actions/ProductionActions.h"
#include "tutorial/actions/WaitingActions.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudQuestButtonItem.h"
#include "ui/hud/HudQuestButtonsView.h"
#include "ui/hud/HudView.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

class BuildingsShopPanelView;

// Base of the waiting steps: the null target means that no node is highlighted, and block is
// handed on to SetHighlight. The concrete type T is returned rather than TutorialAction, so that
// callers can still set fields such as Seconds or TargetPanelType before they return the base
// reference.
template <class T>
T& TutorialViewBase::AddWait(bool block) {
    T& action = CreateActionAndAdd<T>();
    action.SetHighlight(nullptr, block);
    return action;
}

// Shared by the button and toggle steps. The control is enabled only when the step activates, so
// it may stay disabled while earlier steps run. It is captured by reference and also passed as the
// first argument of AddListener, so it has to be an object that lives on in the scene, not a
// temporary.
template <class T>
TutorialAction& TutorialViewBase::AddControlAction(Component& control, bool disableBuildings, const VeilParams& veil) {
    TutorialAction& action = CreateActionAndAdd<T>().Init(&control.GetNode(), true, veil);
    action.IsBuildingsNotInteractable = disableBuildings;
    action.OnActivate.AddListener(control, [&control] { control.SetEnabled(true); });
    return action;
}

// Passes false for block, unlike the timed, level-up and construction waits, which pass true. The
// term is taken by value and moved into the dialog data.
TutorialAction& TutorialViewBase::AddOnlyDialogAction(std::string term, DialogCharacter character,
                                                      DialogPosition position, CharacterExpression expression,
                                                      bool darkness) {
    return AddWait<TutorialActionMessage>(false).SetDialog(
        {std::move(term), character, position, expression, darkness});
}

// Buildings are locked on top of the blocking wait, so the pause covers the map as well as the
// interface.
TutorialAction& TutorialViewBase::AddWaitForSecondsAction(float seconds) {
    auto& action = AddWait<TutorialActionWaitForSecond>(true);
    action.Seconds = seconds;
    return action.LockBuildings();
}

TutorialAction& TutorialViewBase::AddWaitForPanelShowAction(TypeId panel, bool block) {
    auto& action = AddWait<TutorialActionShowPanel>(block);
    action.TargetPanelType = panel;
    return action;
}

TutorialAction& TutorialViewBase::AddWaitForPopupShowAction(TypeId popup, bool block) {
    auto& action = AddWait<TutorialActionWaitForPopupShow>(block);
    action.TargetPopupType = popup;
    return action;
}

TutorialAction& TutorialViewBase::AddWaitForPanelCloseAction(TypeId panel, bool block) {
    auto& action = AddWait<TutorialActionWaitForPanelClose>(block);
    action.TargetPanelType = panel;
    return action;
}

TutorialAction& TutorialViewBase::AddWaitForPopupCloseAction(TypeId popup, bool block) {
    auto& action = AddWait<TutorialActionWaitForPopupClose>(block);
    action.TargetPopupType = popup;
    return action;
}

TutorialAction& TutorialViewBase::AddWaitForLevelUpAction(int shownLevel) {
    auto& action = AddWait<TutorialActionWaitForLevelUp>(true);
    action.MinExpectedLevel = shownLevel;
    return action;
}

// A construction that ended before this step begins still counts, because the action checks the
// existing building in its Begin as well as listening for the signal.
TutorialAction& TutorialViewBase::AddWaitForConstructionFinishedAction(const BuildingPlace& place) {
    auto& action = AddWait<WaitFinishConstructionTutorialAction>(true);
    action.InitConstructionData(place);
    return action;
}

TutorialAction& TutorialViewBase::AddPressButtonAction(Button& button, bool disableBuildings, const VeilParams& veil) {
    return AddControlAction<HighlightPressButtonTutorialAction>(button, disableBuildings, veil);
}

TutorialAction& TutorialViewBase::AddPressToggleAction(Toggle& toggle, bool disableBuildings, const VeilParams& veil) {
    return AddControlAction<HighlightToggleTutorialAction>(toggle, disableBuildings, veil);
}

// Returns null and appends nothing when the quest is unknown, when the sector has no quest button,
// or when the quest is already Completed. Callers must test the pointer before chaining on it. The
// item is dereferenced only after that test.
TutorialAction* TutorialViewBase::AddHudQuestButtonAction(int questId, BusinessSectorsTypes sector) {
    const QuestPtr quest = jUserQuestData->GetQuestById(questId);
    const HudQuestButtonItem* item = hudView().HudQuestsPanel().GetQuestButtonItem(sector);
    if (!quest || !item || quest->QuestState == UserQuestStates::Completed) return nullptr;
    return &AddPressButtonAction(item->ClaimQuestMessage().ClaimButton());
}

// The step ends when the shop panel is shown, not on the click itself, so the button is
// highlighted by hand on top of a panel wait. The animate callback is copied into two listeners,
// because the parameter is gone by the time they run: it gets true on activation and false on
// deactivation.
TutorialAction& TutorialViewBase::AddPressBuildingsShopAction(Button& button, std::function<void(bool)> animate,
                                                              const Tutorial::DialogData& dialog) {
    TutorialAction& action = AddWaitForPanelShowAction(TypeId::Of<BuildingsShopPanelView>(), true);
    action.SetHighlight(&button.GetNode(), true).LockBuildings();
    // An empty text means a step without a dialog.
    if (!dialog.DialogText.empty()) action.SetDialog(dialog);

    // The button is both enabled and its node made active, since either one alone could leave it
    // unusable. The cancel button of the construct confirm panel is switched off here too, and
    // none of this step's listeners switches it back on.
    action.OnActivate.AddListener(button, [this, &button, animate] {
        animate(true);
        button.SetEnabled(true);
        button.GetNode().SetActive(true);
        jConstructConfirmPanelModel->isCancelButtonEnabled.SetAndNotify(false);
    });
    action.OnComplete.AddListener(button, [&button] { button.SetEnabled(false); });
    action.OnDeactivate.AddListener(button, [animate] { animate(false); });
    return action;
}

// The view serves as highlight target, as the action's MapObjectView and as the argument of
// LockBuildings, so all three must stay the same object. The blockUi flag sets only the looker
// colliders; the highlight itself is requested with true in either case.
TutorialAction& TutorialViewBase::AddOpenMapObjectPanelAction(MapObjectView& view, TypeId panel, const VeilParams& veil,
                                                              bool blockUi) {
    TutorialAction& action = AddWaitForPanelShowAction(panel, true).SetHighlight(&view.GetNode(), true, veil);
    action.MapObjectView = view;
    action.IsLookerCollidersActive = blockUi;
    return action.LockBuildings(&view);
}

// With forAttention set, the finder is not called here, so the view stays null, the camera is left
// alone and LockBuildings receives null. Otherwise the building is looked up at once, and a finder
// that yields nothing leads to the same result.
TutorialAction& TutorialViewBase::AddShowBuildingPanelAction(TypeId panel, BusinessSectorsTypes sector,
                                                             ObjectFinder finder, Vec2 offsetMax, Vec2 offsetMin,
                                                             PointerMode pointer, bool forAttention) {
    const Node* building = forAttention ? nullptr : finder();
    MapObjectView* view = building ? building->Get<MapObjectView>() : nullptr;

    // The veil takes the minimum offsets first, the reverse of the parameter order. With offsetMax
    // (10, 20) and offsetMin (1, 2) it starts with 1, 2, 10, 20.
    const VeilParams veil{offsetMin.x, offsetMin.y, offsetMax.x, offsetMax.y, pointer};
    // The finder is moved away here, so the lookup above has to come first.
    TutorialAction& action = AddWaitForPanelShowAction(panel, true).Init(std::move(finder), true, veil);
    action.SectorID = sector;
    action.MapObjectView = view;
    if (view) action.SetCamera(*view->MapObjectModel());
    return action.LockBuildings(view);
}

// With onlyButton, LockBuildings gets null instead of the building, and the action gives up after
// its patience runs out if no bubble has turned up. TargetBuilding must be set, as the action
// searches that building for its bubble.
TutorialActionBuildingAttention& TutorialViewBase::AddPressBuildingAttentionAction(MapObjectView& building,
                                                                                   bool onlyButton, TypeId panel,
                                                                                   const VeilParams& veil) {
    auto& action = CreateActionAndAdd<TutorialActionBuildingAttention>();
    action.Init(&building.GetNode(), true, veil).LockBuildings(onlyButton ? nullptr : &building);
    action.OnlyButton = onlyButton;
    action.TargetPanelType = panel;
    action.TargetBuilding = building;
    return action;
}

// The cells must not be empty, because the listener takes the first and the last of them. For
// (2,3), (2,4), (2,5) the place is shown from (2,3) to (2,5), while all three cells become
// RequiredPositions. The listener holds its own copy of the list, since it runs after this method
// has returned.
TutorialAction& TutorialViewBase::AddBuildRoadAction(std::vector<Vector2F> cells, BusinessSectorsTypes sector) {
    AllowOnly(cells);
    auto& action = CreateActionAndAdd<TutorialActionBuildRoad>();
    action.Init(&jTutorialMapObjects->RoadStart(), true, VeilParams::DragTo(jTutorialMapObjects->RoadEnd()));
    action.IsLookerCollidersActive = false;
    action.RequiredPositions = cells;
    action.SectorID = sector;
    return action.SetInputState(InputActionType::Drag).LockBuildings().AddActivateListener([this, cells, sector] {
        hudView().HudRoadPanel().ConstuctRoadButton().SetEnabled(false);
        jTutorialMapObjects->ShowRoadPlace(sector, cells.front(), cells.back());
    });
}

// The drag destination, the place marker and the camera move are set only if the lesson's place
// has a plot. Without one, the step just points out the building by type and category.
std::shared_ptr<HighlightBuildingInShopTutorialAction> TutorialViewBase::GetChooseBuildingInPanelAction(
    const BuildingLesson& lesson) {
    auto action = CreateAction<HighlightBuildingInShopTutorialAction>();
    action->SetBuildingTypeId(lesson.Place.BuildingType);
    action->SetBuildingCategory(lesson.Category, lesson.SubCategory);
    action->SectorID = lesson.Place.Sector;
    if (lesson.Place.HasPlot()) {
        action->DragDestination = jTutorialMapObjects->PulsingBorder();
        MarkPlace(*action, lesson.Place).SetCameraInSector(lesson.Place.Position, lesson.Place.Sector);
    }
    return action;
}

// Takes the size from the level 0 object of the building type, and falls back to one by one if
// there is none. The size is worked out now but the marker appears on activation, so place is
// captured by value and need not outlive this call.
TutorialAction& TutorialViewBase::MarkPlace(TutorialAction& action, const BuildingPlace& place) {
    const MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(place.BuildingType, 0);
    const Vector2F dimensions = prototype ? prototype->Dimensions : Vector2F::one;
    return action.AddActivateListener(
        [this, place, dimensions] { jTutorialMapObjects->ShowBuildPlace(place.Sector, place.Position, dimensions); });
}

std::shared_ptr<PlaceAndConstructBuildingTutorialAction> TutorialViewBase::GetPlaceBuildingAction(
    const BuildingLesson& lesson) {
    // Passed on as a finder instead of a node, because the selected object can change after the
    // step has been built. It yields null while nothing is held.
    const auto heldBuilding = [this] {
        const Ref<MapObjectView>& held = jGameManager->CurrentSelectedObjectView;
        return held ? &held->GetNode() : nullptr;
    };
    const BuildingPlace& place = lesson.Place;
    // The restriction to a single cell is skipped for a lesson that accepts any cell.
    if (!place.IsAnyCell()) AllowOnly({place.Position});
    const VeilParams veil =
        place.HasPlot() ? VeilParams::DragTo(jTutorialMapObjects->PulsingBorder()) : VeilParams{PointerMode::Invisible};

    auto action = CreateAction<PlaceAndConstructBuildingTutorialAction>();
    action->Set(place).DragLimits = lesson.DragLimits;
    action->Init(heldBuilding, true, veil).SetInputState(InputActionType::Drag);
    if (place.HasPlot()) MarkPlace(*action, place);
    return action;
}

// Only the type is handed over, not the position, so any object of that type completes the step,
// including one that already stands on the map.
std::shared_ptr<TutorialActionStartBuildBuilding> TutorialViewBase::GetStartBuildingConstructionAction(
    const BuildingPlace& place) {
    auto action = CreateAction<TutorialActionStartBuildBuilding>();
    action->MapObjectTypesNeedToBuild.push_back(place.BuildingType);
    action->SectorID = place.Sector;
    return action;
}

// Appends choosing, placing and starting the construction, in the order in which the player does
// them. The returned reference is the first of the three, so listeners added by the caller hang on
// the choice. The dialog belongs to the placing step, whose looker colliders are turned off only
// if there is a term.
TutorialAction& TutorialViewBase::AddBuildBuildingActions(const BuildingLesson& lesson, std::string term,
                                                          DialogCharacter character) {
    TutorialAction& choice = Add(GetChooseBuildingInPanelAction(lesson)).LockBuildings();
    TutorialAction& placing = Add(GetPlaceBuildingAction(lesson));
    if (!term.empty()) {
        placing.SetDialog({std::move(term), character, DialogPosition::Right, CharacterExpression::LookAt});
        placing.IsLookerCollidersActive = false;
    }
    Add(GetStartBuildingConstructionAction(lesson.Place)).IsLookerCollidersActive = false;
    return choice;
}

// The building is looked up now, but the recipe to highlight can be found only once its panel is
// open, so that part waits for activation.
StartIndustryProductionTutorialAction& TutorialViewBase::AddStartProductionAction(Id_Product product, int slotIndex,
                                                                                  MapObjectintTypes kind,
                                                                                  BusinessSectorsTypes sector) {
    const auto building = FindMapObject<IProductionBuilding>(sector, kind);
    auto& action = AddWait<StartIndustryProductionTutorialAction>(true);
    action.SetMembers(product, slotIndex, building);
    action.AddActivateListener([this, &action, building, product] {
        const ProduceSlotPtr slot = action.Slot();
        // A missing or occupied slot leaves nothing to start, so the step completes at once
        // instead of waiting for a drag.
        if (!slot || !slot->IsEmpty()) return action.DoCompleteAction();

        const ProductionPanelView* panel = OpenPanelOf(*jUIManager, *building);
        // A panel that failed to open gives a null item too, so the single test below covers both
        // cases, and the panel can be used after it.
        const DraggableProductItem* item = panel ? FindRecipeItem(panel->DraggableProductItems(), product) : nullptr;
        if (!item) return StartOver();
        action.SetHighlight(&item->ItemTransform(), true, VeilParams::DragTo(panel->DragReceiver().GetNode()));
    });
    return action;
}

// The fill steps cannot be built in advance, since they depend on the items in the open upgrade
// tray. They are created when the short wait completes, followed by a pause of 3 seconds. The
// reference returned is that of the first wait.
TutorialAction& TutorialViewBase::AddUpgradeBuildingActions() {
    return AddWaitForSecondsAction(0.2f).AddCompleteListener([this] {
        AddFillUpgradeActions();
        AddWaitForSecondsAction(3);
    });
}

// Needs the upgrade view to be active already, and starts the tutorial over if it is not.
void TutorialViewBase::AddFillUpgradeActions() {
    const auto* tray = jUIManager->GetActiveView<UpgradeWithProductsPanelView>();
    if (!tray) return StartOver();
    tray->ProductGoToTooltip->GoToButton().LockWhile(WhileRunning());

    for (const Ref<DraggableUpgradeItem>& item : tray->UpgradeItems) {
        const bool isLacking = item->CurrentStatus() == DraggableUpgradeItemStatus::ProductsNotEnought;
        // Items in any other status get no step. Of three items, one with enough products, one
        // lacking them and one in another state, the first two get a step, and only the second is
        // led through purchases.
        if (!isLacking && item->CurrentStatus() != DraggableUpgradeItemStatus::ProductsEnought) continue;

        auto& action = CreateActionAndAdd<TutorialActionFillUpgradeProduct>();
        action.Init(&item->ParentTransform(), true, VeilParams::DragTo(tray->DragReceiver->GetNode()));
        if (isLacking) action.AddActivateListener([&action] { action.LeadThroughPurchases(); });
    }
}

}  // namespace tarvello
