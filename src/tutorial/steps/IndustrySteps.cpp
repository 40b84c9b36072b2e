/*
 * Queues the lessons around the power plant and the mine: placing the plant, turning its area,
 * opening a second slot, producing ore and collecting it. Except for the collecting, each lesson
 * first tests whether its goal is already met, and otherwise adds its actions in the order they
 * are to be played. What depends on an open panel is added later, from the completion listener of
 * an earlier action. The mine lessons enter through MineTutorialView, which finds the building and
 * hands it to their AddMineActions. A price or producing time altered for a lesson is kept aside
 * and put back by the time the step deactivates.
 */
#include "tutorial/steps/IndustrySteps.h"

#include <algorithm>

#include "core/values/KnownIds.h"
#include "features/IGameConfigData.h"
#include "mapview/MapObjectView.h"
#include "panels/production/ProduceSlotView.h"
#include "panels/production/ProductionPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/values/Find.h"
#include "tutorial/actions/ProductionActions.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

// Declaring these two is enough, because they serve only as template arguments that name a panel.
class EnergyLayoutPanelView;
class EnergyPanelView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace PowerPlant{HeavyIndustry, Known::PowerPlant, {6, 19}};
constexpr AoeLayout TowardsMine = AoeLayout::BottomLeft;
// Both the number of unlocked slots at which the slot lesson is over and the number of productions
// started, in slots 0 and 1.
constexpr int OreSlots = 2;

}  // namespace

void BuildIndustryPowerPlantTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    if (HasBuildingOnMap(PowerPlant, 0) || HasBuildingOnMap(PowerPlant, 1))
        return SkipStep("Power plant already exists");

    // Shop and build actions take the same lesson, so both lead to the one place that the checks
    // above and the final wait also use.
    const BuildingLesson lesson{PowerPlant, BuildingsCategories::Energy, BuildingSubCategories::Common,
                                Rect{0, 15, 9, 21}};
    Say("ENGENEER_HELLO", Engineer, Idle).SetCameraInSector(PowerPlant.Position, HeavyIndustry);
    Say("SOLAR_PANEL_BUILD", Engineer, LookAt);
    AddOpenShop(lesson).SetCameraInSector(PowerPlant.Position, HeavyIndustry);
    AddBuildBuildingActions(lesson);
    AddWaitForConstructionFinishedAction(PowerPlant).SetCameraInSector(PowerPlant.Position, HeavyIndustry);
}

void IndustryPowerPlantAoeTutorialView::AddTutorialActions() {
    HardTutorialView::AddTutorialActions();
    MapObjectView* view = FindMapObjectView(HeavyIndustry, MapObjectintTypes::PowerPlant);
    if (!view) return SkipStep("Power plant not found");
    const auto plant = view->ModelAs<IAoeBuilding>();
    if (plant->AoeLayoutType == TowardsMine) return SkipStep("Power plant already correctly set up");

    AddWaitForSecondsAction(0.2f);
    Say("SOLAR_PANEL_AOE", Engineer, Attention).SetCamera(*plant);
    AddTapToOpen(*view, TypeId::Of<EnergyPanelView>());
    // AddTurnArea looks the pad up at the moment it is called, so it must run after the tap has
    // opened the panels. The wait of one second is queued behind the toggle and leaves the turned
    // area in view before both panels close.
    AddWaitForSecondsAction(0.1f).AddCompleteListener([this, plant] {
        AddTurnArea(TypeId::Of<EnergyLayoutPanelView>(), plant, TowardsMine);
        AddWaitForSecondsAction(1).AddCompleteListener([this] {
            ClosePanel<EnergyPanelView>();
            ClosePanel<EnergyLayoutPanelView>();
        });
    });
}

void MineTutorialView::AddTutorialActions() {
    // With the panel still open from the step before, the general preparation of the base is left
    // out.
    if (!jUIManager->IsViewVisible<MinePanelView>()) HardTutorialView::AddTutorialActions();
    MapObjectView* view = FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::Mine, 0);
    // A missing view and a building that is no production building both end as null here, so one
    // test covers them.
    const auto mine = view ? view->MapObjectModel()->As<IProductionBuilding>() : nullptr;
    mine ? AddMineActions(*view, mine) : SkipStep("Mine not found");
}

// Does nothing without an open panel, so callers need not check. The locks hang on WhileRunning
// and need no unlocking by hand.
void MineTutorialView::TakeSlotsOffSale() {
    const auto* panel = jUIManager->GetActiveView<MinePanelView>();
    if (!panel) return;
    panel->BuyNewSlotButton().LockWhile(WhileRunning());
    panel->AddNewSlotButton().LockWhile(WhileRunning());
}

// After a restart the slot may be there already, and the next one is not free.
void AddMineProductionSlotTutorialView::AddMineActions(MapObjectView& view,
                                                       const std::shared_ptr<IProductionBuilding>& mine) {
    const auto& slots = mine->CurrentProduceSlots;
    // With one slot unlocked, 1 >= 2 fails and the lesson runs; with two it is skipped.
    if (std::ranges::count(slots, true, &IProduceSlot::IsUnlocked) >= OreSlots) return SkipStep("Slot already added");
    const ProduceSlotPtr locked = FindPointerBy(slots, &IProduceSlot::IsUnlocked, false);
    if (!locked) return SkipStep("Locked slot not found");
    // The panel asks the slot for its price. Without the lesson it costs again.
    OnDeactivate.AddListener(this, [slot = locked, price = std::exchange(locked->UnlockPremiumPrice, 0)] {
        if (!slot->IsUnlocked) slot->UnlockPremiumPrice = price;
    });

    Say("MINE_CAN_PRODUCE", Engineer, LookAt).SetCamera(*mine);
    AddWaitForSecondsAction(0.5f);
    AddTapToOpen(view, TypeId::Of<MinePanelView>());
    AddWaitForSecondsAction(1.5f);
    SayAbove("MINE_ADD_SLOT", Engineer, LookAt).AddCompleteListener([this] {
        const auto* panel = jUIManager->GetActiveView<MinePanelView>();
        if (!panel) return StartOver();
        // The whole place is one button, as long as that on it leaves its clicks alone.
        Button& price = panel->BuyNewSlotButton();
        TutorialAction& buy = AddPressButtonAction(panel->AddNewSlotButton());
        // The outer button is off only while the inner one is pointed at. Once the purchase is
        // complete, TakeSlotsOffSale locks both, so no further slot can be bought during the step.
        buy.OnActivateCompleted.AddListener(price, [&price] { price.SetEnabled(false); });
        buy.OnDeactivate.AddListener(price, [&price] { price.SetEnabled(true); });
        buy.AddCompleteListener([this] { TakeSlotsOffSale(); });
    });
}

void ProduceIronOreTutorialView::AddMineActions(MapObjectView& view, const std::shared_ptr<IProductionBuilding>& mine) {
    // A locked slot counts as done, since nothing can be produced in it. One finished and one
    // locked slot skip the lesson; one finished and one idle slot do not.
    const auto isDone = [](const ProduceSlotPtr& slot) { return !slot->IsUnlocked || slot->IsFinishedProduce(); };
    if (std::ranges::all_of(mine->CurrentProduceSlots, isDone)) return SkipStep("Ore production finished");

    AddTapToOpen(view, TypeId::Of<MinePanelView>()).AddCompleteListener([this] { TakeSlotsOffSale(); });
    AddWaitForSecondsAction(0.1f).AddCompleteListener([this] { AddProduction(); });
}

void ProduceIronOreTutorialView::AddProduction() {
    const auto* panel = jUIManager->GetActiveView<MinePanelView>();
    if (!panel) return StartOver();
    const DraggableProductItem* ore = FindRecipeItem(panel->DraggableProductItems(), Known::IronOre);
    if (!ore) return SkipStep("Iron ore recipe not found");

    const auto lessonTime = static_cast<float>(jGameConfigData->TutorialProductionTime);
    _ironOreRecipe = ore->ProducingItemData();
    // The time is changed in the recipe itself, before either start is queued, so both productions
    // find the short one. The final wait uses the same number and so lasts as long as one
    // production.
    _keptProducingTime = std::exchange(_ironOreRecipe->ProducingTime, lessonTime);

    SayAbove("MINE_PRODUCE_IRON_ORE", Engineer, LookAt);
    for (int slot = 0; slot < OreSlots; ++slot) {
        // Repeated after each start, so the slot just filled can be neither hurried nor emptied
        // while the lesson runs.
        AddStartProductionAction(Known::IronOre, slot, MapObjectintTypes::Mine, HeavyIndustry)
            .AddCompleteListener([this] { LockSlots(); });
    }
    // The recipe gets its own time back when this wait begins, which is after both starts, not
    // when it ends.
    AddWaitForSecondsAction(lessonTime).AddActivateListener([this] { RestoreRecipe(); });
}

// Covers a step that ends before the last wait has begun; otherwise the short time would stay in
// the recipe.
void ProduceIronOreTutorialView::Deactivate() {
    RestoreRecipe();
    HardTutorialView::Deactivate();
}

// Taking the pointer out makes a second call do nothing, so both the wait and Deactivate may call
// this.
void ProduceIronOreTutorialView::RestoreRecipe() {
    if (const RecipePtr recipe = std::exchange(_ironOreRecipe, nullptr)) recipe->ProducingTime = _keptProducingTime;
}

void ProduceIronOreTutorialView::LockSlots() {
    const auto* panel = jUIManager->GetActiveView<MinePanelView>();
    if (!panel) return;
    for (const Ref<ProduceSlotView>& slot : panel->ProduceSlotViews) {
        slot->SkipButton().LockWhile(WhileRunning());
        slot->CollectButton().LockWhile(WhileRunning());
    }
}

void CollectIronOreTutorialView::AddMineActions(MapObjectView&, const std::shared_ptr<IProductionBuilding>& mine) {
    AddWaitForSecondsAction(0.1f).SetCamera(*mine);
    TakeSlotsOffSale();
    // Whether the panel is visible is decided now, while queueing: if it is, the product is taken
    // from its slots, otherwise from the map.
    AddCollectProducts(mine, jUIManager->IsViewVisible<MinePanelView>());
    AddWaitForSecondsAction(0.5f).AddCompleteListener([this] { ClosePanel<MinePanelView>(); });
}

}  // namespace tarvello
