/*
 * Holds what the panel's tabs have in common: the building, the context and a scope that ends when
 * the tab is hidden. Initialize must run before Context or Data is used, since both follow
 * pointers that it sets. FillingButton swaps its two faces and reports through an Async when the
 * fill is complete.
 */
#include "features/foodsupply/FoodSupplyPanelController.h"

#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/IFoodSupplyBuilding.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

void FillingButton::Describe(Fields& fields) {
    fields("Button", Button)("AvailableFace", AvailableFace)("InProgressFace", InProgressFace);
}

Async<> FillingButton::PlayFilling() const {
    constexpr float Seconds = 1.5f;
    AvailableFace->GetNode().SetActive(false);
    InProgressFace->GetNode().SetActive(true);
    InProgressFace->SetFillAmount(0);

    // The callback's copy and the returned one share their state, so completing the copy also
    // completes what the caller waits for.
    const Async<> full;
    Tweens::Fill(*InProgressFace, 1, Seconds).OnComplete({*InProgressFace, [full] { full.Complete(); }});
    return full;
}

void FillingButton::ShowAvailable(bool isAvailable) const {
    AvailableFace->GetNode().SetActive(isAvailable);
    InProgressFace->GetNode().SetActive(false);
}

void FoodSupplyPanelController::Initialize(std::shared_ptr<IFoodSupplyBuilding> building,
                                           FoodSupplyPanelContext& context) {
    CurrentModel = std::move(building);
    _context = &context;
}

void FoodSupplyPanelController::Hide() {
    UiSubPanelController::Hide();
    _whileShown.Reset();
}

const FoodSupplyData& FoodSupplyPanelController::Data() const {
    // Static, because the method returns a reference that has to stay valid after the call.
    static const FoodSupplyData none;
    return CurrentModel->FoodSupplyData ? *CurrentModel->FoodSupplyData : none;
}

void FoodSupplyPanelController::FlyMeal(Id_Product meal, const Component& from, FlyDestinationType to) const {
    Context().jRewardFlights->Fly(to, from.GetNode().Position(), 1, Context().jIconProvider->GetProductSprite(meal));
}

}  // namespace tarvello
