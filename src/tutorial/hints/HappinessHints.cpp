/*
 * Runs two lessons about happiness whose later actions are queued only when the player gets that
 * far. The first is a chain of offers: accepting one appends the next part from a callback, and
 * declining completes the step. The second has the player open the area panel of a place of
 * entertainment, and appends the turning once that action completes, because it needs the open
 * panel.
 */
#include "tutorial/hints/HappinessHints.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "mapview/effects/MapObjectsVFXComponent.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObject.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "panels/shop/BuildingsShopPanelView.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

// Only their type ids are used here, so a declaration is enough; the shop needs its full type for
// the dynamic_cast.
class ConstractConfirmPanelView;
class LevelUpPanelView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

// Names no plot, unlike the fields of the farm lessons. The build lesson and the wait for
// construction share this value, so that both mean the same building.
constexpr BuildingPlace AnyTheatre{Town, Known::Theatre, {}};

}  // namespace

void HappinessHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    AddWaitForPanelCloseAction(TypeId::Of<LevelUpPanelView>(), false);
    AddWaitForSecondsAction(3);
    Offer("Tutorial/TUTORIAL_HINT_HAPPINESS_INTRO", [this] { AddCounter(); });
}

void HappinessHintStep::Offer(std::string term, std::function<void()> onAccepted) {
    // Holds its own copy of onAccepted, since the answer can come after Offer has returned. The
    // tooltip is hidden on either answer, before the next part is queued or the step ends.
    const auto onAnswer = [this, onAccepted](bool isAccepted) {
        jHideBalancePanelTooltipSignal->Dispatch();
        isAccepted ? onAccepted() : ForceCompleteStep();
    };
    AddOnlyDialogAction(std::move(term), Girl, DialogPosition::Left, LookAt)
        .SetDialogAcceptButtons(true, "Tutorial/TUTORIAL_HINT_SHOW", {}, {this, onAnswer}, true);
}

void HappinessHintStep::AddCounter() {
    Button& counter = jUIManager->GetView<BalancePanelView>().HappinessTooltipButton();
    AddPressButtonAction(counter, true, VeilParams{PointerMode::TapBottom});
    // Leaves the tooltip up for three seconds, then clears the screen for the second offer.
    AddWaitForSecondsAction(3).AddCompleteListener([this] { jUIManager->HideAll(); });
    Offer("Tutorial/TUTORIAL_HINT_BUILD_HAPPINESS", [this] { AddTheatre(); });
}

void HappinessHintStep::AddTheatre() {
    TutorialAction& choice = AddBuildBuildingActions({.Place = AnyTheatre,
                                                      .Category = BuildingsCategories::Entertaiment,
                                                      .SubCategory = BuildingSubCategories::Vip});
    // AddBuildBuildingActions returns the choice in the shop, and must have queued the placing
    // too, or this dereferences null. The listeners below keep references to both actions, so
    // these must live as long as the WhileRunning scope.
    auto& placing = *GetActiveAction<PlaceAndConstructBuildingTutorialAction>();
    choice.IsLookerCollidersActive = placing.IsLookerCollidersActive = false;
    placing.IsCancelButtonEnabled = true;

    jUiPanelOpenedSignal->AddListener(WhileRunning(), [this, &choice](UIPanelView& panel) {
        auto* shop = dynamic_cast<BuildingsShopPanelView*>(&panel);
        // A shop opened during another action keeps its filters. Those switched off here come back
        // when the choice is deactivated, however it ends.
        if (!shop || CurrentAction() != &choice) return;
        shop->EnableBuildingFiltersToggles(false);
        choice.OnDeactivate.AddListener(shop, [shop] { shop->EnableBuildingFiltersToggles(true); });
    });
    // Closing a panel counts as giving up only during the action it belongs to. A shop that closes
    // once placing is the current action therefore does not end the step.
    jSignalOnHidePanel->AddListener(WhileRunning(), [this, &choice, &placing](UIPanelView& panel) {
        const bool hasLeftShop = CurrentAction() == &choice && panel.ClassId() == TypeId::Of<BuildingsShopPanelView>();
        const bool hasCancelled =
            CurrentAction() == &placing && panel.ClassId() == TypeId::Of<ConstractConfirmPanelView>();
        if (hasLeftShop || hasCancelled) ForceCompleteStep();
    });

    AddWaitForConstructionFinishedAction(AnyTheatre);
    AddOnlyDialogAction("Tutorial/TUTORIAL_HINT_REPLACE_HAPPINESS_BUILDING", Girl, DialogPosition::Left, LookAt);
}

void AoeHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    // When none has that level, the finder gives whatever is selected.
    constexpr auto Kind = MapObjectintTypes::EntertainmentBuilding;
    MapObjectView* place = FindMapObjectViewOnMapByType(Town, Kind, 0);
    if (!place || place->MapObjectModel()->MapObjectType() != Kind) return SkipHint("Entertainment building not found");
    // Sent only after the check above, so a skipped hint leaves a building that is being placed
    // alone.
    jSignalOnCancelConstractInView->Dispatch();

    AddTapToOpen(*place, TypeId::Of<EntertaimentAoeLayoutPanelView>())
        .SetDialog({"Tutorial/TUTORIAL_HINT_LOOK_HAPPINESS_BUILDING", Girl, DialogPosition::Left, LookAt})
        .AddCompleteListener([this] { AddTurning(); });
}

// The pad is turned first: its closing could never be waited for under a veil, nor its toggle pressed afterwards.
void AoeHintStep::AddTurning() {
    const auto* pad = OpenPanel<EntertaimentAoeLayoutPanelView>();
    // The panel may be gone again by now, and its toggle is needed below, so the hint begins anew.
    if (!pad) return StartOver();

    // The condition keeps the building and not the pad, and reads the layout from the building
    // itself.
    AddPressToggleAction(*pad->GetToggleFor(AoeLayout::BottomRight))
        .SetDependencyWithAction([place = pad->Building] { return place->AoeLayoutType == AoeLayout::BottomRight; })
        .AddCompleteListener([this] {
            for (MapObjectView* home : FindMapObjectsViewOnMapByType(Town, MapObjectintTypes::DwellingHouse)) {
                if (auto* effects = home->GetCachedComponent<MapObjectsVFXComponent>()) effects->HideFireEffect();
            }
        });
    // Gives a second to see the result before the pad is closed for the closing words.
    AddWaitForSecondsAction(1).AddCompleteListener([this] { jUIManager->HideAll(); });
    AddOnlyDialogAction("Tutorial/TUTORIAL_HINT_HAPPINESS_CONGRAT", Girl, DialogPosition::Left, LookAt);
}

}  // namespace tarvello
