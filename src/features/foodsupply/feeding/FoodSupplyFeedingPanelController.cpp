/*
 * Runs the panel where meals are put into slots and served to the city. Loading a slot changes its
 * model alone; the stock is untouched, and UnreservedMeals subtracts what is loaded when the next
 * choice is offered. Slots open in a chain, each once the one before it is loaded, and the last
 * one loaded sets the multiplier for the whole serving. FeedFoodSupplyProducts sends the loaded
 * meals in an order that keeps that slot at the end. Two flags cover the time until the server
 * answers, one for unlocking and one for feeding.
 */
#include "features/foodsupply/feeding/FoodSupplyFeedingPanelController.h"

#include "client/localization/LocalizationUtils.h"
#include "core/time/ITimer.h"
#include "features/IGameConfigData.h"
#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/IFoodSupplyBuilding.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/foodsupply/feeding/FoodSupplyFeedingViews.h"
#include "model/player/IPlayerResources.h"
#include "panels/warehouse/WarehouseSelectionPopup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"
#include "platform/values/Find.h"
#include "ui/bars/ProgressBar.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {
namespace {

using LocalizationUtils::LocalizeL2;

REGISTER_COMPONENTS(FoodSupplyFeedingPanelController);

constexpr float TooltipSeconds = 3;

}  // namespace

void FoodSupplyFeedingPanelController::Describe(Fields& fields) {
    fields("View", _view);
}

void FoodSupplyFeedingPanelController::Show() {
    FoodSupplyPanelController::Show();
    for (const Slot& slot : _view->FeedingItemViews) {
        slot->Model.Clicked.Executed.AddListener(WhileShown(), [this, slot] { OnFeedingItemClicked(slot); });
        slot->Model.UnlockSlotClicked.Executed.AddListener(WhileShown(), [this, slot] { OnUnlockSlotClicked(slot); });
    }
    _view->FeedCitizensButton.Button->OnClick.AddListener(WhileShown(), [this] { OnFeedCitizensClicked(); });
    // The remaining food runs down with time, so the expected total has to be worked out again on
    // the tick.
    Context().jServerTimeTickSignal->AddListener(WhileShown(), [this] { UpdateExpectedFoodSupplyProgressBar(); });
    UpdateView();
}

void FoodSupplyFeedingPanelController::Hide() {
    FoodSupplyPanelController::Hide();
    // Drops the reservations. Nothing has to be given back, since loading a slot took nothing from
    // the stock.
    EmptySlots();
    HideSimpleTooltip();
}

void FoodSupplyFeedingPanelController::UpdateView() {
    const std::vector<FoodSupplyFeedingSlot>& slots = Data().FeedingSlots;
    const FoodSupplyFeedingSlot* firstLocked = FindBy(slots, &FoodSupplyFeedingSlot::IsLocked, true);
    for (size_t index = 0; index < _view->FeedingItemViews.size(); ++index) {
        FoodSupplyFeedingItemModel& model = _view->FeedingItemViews[index]->Model;
        model.IsActive.Set(index < slots.size());
        if (index >= slots.size()) continue;
        model.SlotProperty.SetAndNotify(slots[index]);
        // Offers just the first locked slot for unlocking: with slot 0 open and 1 and 2 locked,
        // that is slot 1. The test compares addresses, so both sides must point into the same
        // vector; a copy of the slots would match nothing.
        model.AvailableToUnlock.Set(&slots[index] == firstLocked);
    }
    CalculateAvailableToLoadSlots();
    UpdateExpectedFoodSupplyProgressBar();
    // During feeding the button is left to its filling animation. An unlock answered in that time
    // also comes through here and would disturb it.
    if (!_isFeeding) _view->FeedCitizensButton.ShowAvailable(!Context().jFoodSupplyService->IsFullQueue());
}

// A slot can be loaded if it is the first or the one before it is loaded. Loaded, empty, empty
// gives true, true, false. A loaded slot stays open, so its meal can be exchanged.
void FoodSupplyFeedingPanelController::CalculateAvailableToLoadSlots() {
    bool isItsTurn = true;
    for (const Slot& slot : _view->FeedingItemViews) {
        slot->Model.AvailableToLoad.Set(isItsTurn);
        isItsTurn = slot->Model.LoadedProduct().has_value();
    }
}

void FoodSupplyFeedingPanelController::OnFeedingItemClicked(Slot slot) {
    HideSimpleTooltip();
    if (slot->Model.Slot().IsLocked) {
        // Levels are stored from zero and shown from one: a stored 4 reads as level 5.
        const int shownLevel = slot->Model.Slot().UnlockLevel + 1;
        return ShowSimpleTooltip(*slot, Format(LocalizeL2("UICommon/FOOD_SUPPLY_UNLOCK_SLOT"), shownLevel));
    }
    if (!slot->Model.AvailableToLoad.Value()) return;
    const auto load = [this, slot](Id_Product meal) { OnUserConfirmProductLoad(slot, meal); };
    const Callback<Id_Product> onChosen{WhileShown(), load};
    Context().jPopupManager->Show(WarehouseSelectionPopupSettings{UnreservedMeals(), onChosen});
}

void FoodSupplyFeedingPanelController::OnUserConfirmProductLoad(Slot slot, Id_Product meal) {
    const FoodSupplyProduct* product = Context().jFoodSupplyService->GetProduct(meal);
    // An unknown product leaves the slot, the multiplier and the bar as they were.
    if (!product) return;
    slot->Model.LoadedProductProperty.SetAndNotify(*product);
    _lastLoadedSlot = slot->Model.Slot().Id;
    // Kept when the slots are emptied, which does no harm as it then multiplies a duration of
    // zero.
    _actualDurationMultiplier = slot->Model.Slot().TimeMultiplier;
    CalculateAvailableToLoadSlots();
    UpdateExpectedFoodSupplyProgressBar();
}

void FoodSupplyFeedingPanelController::OnUnlockSlotClicked(Slot slot) {
    if (_isSlotBuyingLocked) return;
    HideSimpleTooltip();
    const Price price = slot->Model.Slot().UnlockPrice;
    if (!Context().PlayerResources->IsEnoughtForBuy(price)) {
        return Context().jPopupManager->Show(NotEnoughMoneyPopupSettings{price});
    }

    // Bound to this where it is passed on, so the flag is cleared even if the panel was closed
    // before the answer; slot buying would otherwise stay locked.
    const auto onUnlocked = [this] {
        _isSlotBuyingLocked = false;
        UpdateView();
    };
    const auto unlock = [this, slotId = slot->Model.Slot().Id, onUnlocked] {
        // Set after the player confirms, not when the popup opens, so a cancelled purchase leaves
        // nothing locked.
        _isSlotBuyingLocked = true;
        Context().jFoodSupplyService->UnlockFoodSupplySlot(CurrentModel->MapID, slotId, {this, onUnlocked});
    };
    Context().jPopupManager->Show(PurchaseByPremiumPopupSettings{price}.For("PAYMENT_FOR_SLOT"), {WhileShown(), unlock},
                                  {});
}

void FoodSupplyFeedingPanelController::OnFeedCitizensClicked() {
    HideSimpleTooltip();
    const IFoodSupplyService& food = *Context().jFoodSupplyService;
    const Button& button = *_view->FeedCitizensButton.Button;
    // The checks go from the plainest obstacle on: nothing loaded, then a full queue, each with a
    // hint at the button.
    if (LoadedProductsDuration() == 0) return ShowSimpleTooltip(button, LocalizeL2("UICommon/FOOD_SUPPLY_FILL_SLOT"));
    if (food.IsFullQueue()) return ShowSimpleTooltip(button, LocalizeL2("UICommon/FODD_SUPPLY_COOK_TOOLTIP"));

    const auto feed = [this] { RunToItsEnd(FeedFoodSupplyProducts()); };
    // Asks first if part of the food would go beyond the maximum. With a maximum of 3600 and 3000
    // left, 900 more makes 3900 and asks; 600 more makes exactly 3600 and is served at once.
    if (ExpectedSeconds() <= static_cast<float>(food.TotalFoodSupplyMaxTime())) return feed();
    Context().jPopupManager->Show(
        ConfirmPopupSettings{LocalizeL2("UICommon/FOOD_SUPPLY_TITLE"), LocalizeL2("UICommon/FOOD_SUPPLY_FEED_CONFIRM")},
        {WhileShown(), feed}, {});
}

Routine FoodSupplyFeedingPanelController::FeedFoodSupplyProducts() {
    OrderedMap<int, int> mealsBySlot;
    for (const Slot& slot : _view->FeedingItemViews) {
        if (!slot->Model.LoadedProduct()) continue;
        const Id_Product meal = slot->Model.LoadedProduct()->Id;
        mealsBySlot[slot->Model.Slot().Id] = meal.Value;
        FlyMeal(meal, *slot, FlyDestinationType::FoodSupply);
    }
    // The slot that is named last multiplies.
    const int lastMeal = mealsBySlot.At(_lastLoadedSlot);
    mealsBySlot.Remove(_lastLoadedSlot);
    mealsBySlot.Set(_lastLoadedSlot, lastMeal);

    // Comes after the loop, which reads the loaded meals for the map and the flights.
    EmptySlots();
    SetFeeding(true);
    const Async<> answered;
    Context().jFoodSupplyService->FeedCitizens(CurrentModel->MapID, mealsBySlot,
                                               {this, [answered] { answered.Complete(); }});

    // Both waits must end, in whichever order; an answer that came during the filling lets the
    // second pass at once.
    co_await _view->FeedCitizensButton.PlayFilling();
    co_await answered;
    // Must precede UpdateView, which leaves the button alone while feeding is on.
    SetFeeding(false);
    UpdateView();
}

void FoodSupplyFeedingPanelController::SetFeeding(bool isFeeding) {
    _isFeeding = isFeeding;
    for (const Slot& slot : _view->FeedingItemViews) slot->Model.Interactable.Set(!isFeeding);
}

void FoodSupplyFeedingPanelController::EmptySlots() {
    for (const Slot& slot : _view->FeedingItemViews) slot->Model.LoadedProductProperty.SetAndNotify(std::nullopt);
    CalculateAvailableToLoadSlots();
    UpdateExpectedFoodSupplyProgressBar();
}

ProductCounts FoodSupplyFeedingPanelController::UnreservedMeals() const {
    ProductCounts meals;
    for (const auto& [product, stock] : Context().PlayerResources->PlayerProducts()) {
        if (!Context().jGameConfigData->FoodSupplyConfig.IsFoodSupplyProduct(product)) continue;
        int count = stock;
        for (const Slot& slot : _view->FeedingItemViews) {
            // Takes off one for each slot that holds this product: a stock of 3 with two slots
            // loaded leaves 1. A product with none left is not offered.
            if (slot->Model.LoadedProduct() && slot->Model.LoadedProduct()->Id == product) --count;
        }
        if (count > 0) meals[product] = count;
    }
    return meals;
}

// The plain sum, before the multiplier. Callers also take 0 to mean that nothing is loaded.
int FoodSupplyFeedingPanelController::LoadedProductsDuration() const {
    int seconds = 0;
    for (const Slot& slot : _view->FeedingItemViews) {
        if (slot->Model.LoadedProduct()) seconds += slot->Model.LoadedProduct()->Duration;
    }
    return seconds;
}

// Time that has passed since the food ran out is not owed.
float FoodSupplyFeedingPanelController::ExpectedSeconds() const {
    const int left = std::max(Context().jFoodSupplyService->TotalFoodSupplyLeftTime(), 0);
    // The multiplier applies to all loaded meals but not to the food already there: 600 and 300
    // loaded at 1.5 with 100 left give 1450.
    return static_cast<float>(LoadedProductsDuration()) * _actualDurationMultiplier + static_cast<float>(left);
}

void FoodSupplyFeedingPanelController::UpdateExpectedFoodSupplyProgressBar() {
    const auto most = static_cast<float>(Context().jFoodSupplyService->TotalFoodSupplyMaxTime());
    // With nothing loaded the bar is empty, even if the city still has food. Otherwise it shows
    // the expected share: 1450 of 2900 is 0.5.
    _view->ExpectedFoodSupplyProgressBar->SetValue(
        LoadedProductsDuration() > 0 ? InverseLerp(0, most, ExpectedSeconds()) : 0);
}

void FoodSupplyFeedingPanelController::ShowSimpleTooltip(const Component& at, std::string message) {
    _view->HintTooltip->Show(TooltipData::Text(at.GetNode().Require<RectTransform>(), std::move(message)));
    // The timer belongs to the scope that HideSimpleTooltip resets. Click handlers hide the old
    // hint first, so its timer cannot close the new one early.
    After(TooltipSeconds, {_whileTooltipShown, [this] { HideSimpleTooltip(); }});
}

void FoodSupplyFeedingPanelController::HideSimpleTooltip() {
    _whileTooltipShown.Reset();
    if (_view->HintTooltip->IsVisible()) _view->HintTooltip->Hide();
}

}  // namespace tarvello
