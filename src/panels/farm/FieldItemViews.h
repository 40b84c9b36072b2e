#pragma once

#include "ui/drag/DraggableProductItem.h"

// The game has neither fertiliser nor boosts: nothing makes these views or dispatches this signal.
namespace tarvello {

class Button;

struct AgriculturalPlantSelectedSignal : Signal<RecipePtr> {};

class FertilizeItemView final : public Component {
public:
    void Describe(Fields& fields) override;

    void SetProduct(RecipePtr recipe) { FertilizeItem->SetProduct(std::move(recipe), true); }
    void SetAvailable(bool available);

    Ref<DraggableCropItem> FertilizeItem;
    Ref<Button> BackgroundButton;
};

class SkipPlantingItemView final : public Component {
public:
    void Describe(Fields& fields) override;

    void SetProduct(int boostCost);
    void OnBoostButtonClick() { OnBoostButtonClickSignal.Dispatch(); }

    Ref<Label> CostText;
    Signal<> OnBoostButtonClickSignal;
};

}  // namespace tarvello
