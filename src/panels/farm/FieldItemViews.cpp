/*
 * Binds the widgets of two item views, one with a draggable item that can be made unavailable and
 * one that shows a cost.
 */
#include "panels/farm/FieldItemViews.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(FertilizeItemView, SkipPlantingItemView);

void FertilizeItemView::Describe(Fields& fields) {
    fields("FertilizeItem", FertilizeItem)("BackgroundButton", BackgroundButton);
}

void FertilizeItemView::SetAvailable(bool available) {
    BackgroundButton->SetInteractable(available);
    // Availability is set together with the recipe, so the item's own recipe is handed back to it
    // unchanged.
    FertilizeItem->SetProduct(FertilizeItem->ProducingItemData(), available);
}

void SkipPlantingItemView::Describe(Fields& fields) {
    fields("CostText", CostText);
}

void SkipPlantingItemView::SetProduct(int boostCost) {
    CostText->SetText(std::to_string(boostCost));
}

}  // namespace tarvello
