#pragma once

#include "features/foodsupply/FoodSupplyPanelController.h"

namespace tarvello {

class FoodSupplyFeedingItemView;
class FoodSupplyFeedingPanelView;

/// Lets the player fill the slots one after the other, and serve them all at once. Filling a slot only reserves its
/// meal.
class FoodSupplyFeedingPanelController final : public FoodSupplyPanelController {
public:
    void Describe(Fields& fields) override;
    void Show() override;
    void Hide() override;

private:
    using Slot = Ref<FoodSupplyFeedingItemView>;

    void UpdateView();
    void CalculateAvailableToLoadSlots();
    void OnFeedingItemClicked(Slot slot);
    void OnUserConfirmProductLoad(Slot slot, Id_Product meal);
    void OnUnlockSlotClicked(Slot slot);
    void OnFeedCitizensClicked();
    Routine FeedFoodSupplyProducts();
    void SetFeeding(bool isFeeding);
    void EmptySlots();

    ProductCounts UnreservedMeals() const;
    int LoadedProductsDuration() const;

    /// For how long the city would have food after serving what is loaded.
    float ExpectedSeconds() const;
    void UpdateExpectedFoodSupplyProgressBar();

    void ShowSimpleTooltip(const Component& at, std::string message);
    void HideSimpleTooltip();

    Ref<FoodSupplyFeedingPanelView> _view;
    int _lastLoadedSlot = 0;
    float _actualDurationMultiplier = 0;  // Of that slot.
    bool _isSlotBuyingLocked = false;
    bool _isFeeding = false;
    Scope _whileTooltipShown;
};

}  // namespace tarvello
