#pragma once

#include "core/values/ModelIds.h"
#include "platform/reactive/Async.h"
#include "ui/framework/UIView.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

class Button;
class FoodSupplyPanelContext;
class IFoodSupplyBuilding;
class Image;
struct FoodSupplyData;

/// A tab's main button, which fills up while its work is done.
struct FillingButton {
    void Describe(Fields& fields);

    /// Changes to the filling face, which is full when this is done, and stays.
    Async<> PlayFilling() const;
    void ShowAvailable(bool isAvailable) const;

    Ref<tarvello::Button> Button;
    Ref<Image> AvailableFace;
    Ref<Image> InProgressFace;
};

/// A tab of the food supply's panel.
class FoodSupplyPanelController : public UiSubPanelController {
public:
    void Initialize(std::shared_ptr<IFoodSupplyBuilding> building, FoodSupplyPanelContext& context);

    /// An override calls this one.
    void Hide() override;

protected:
    FoodSupplyPanelContext& Context() const { return *_context; }
    const Scope& WhileShown() const { return _whileShown; }

    /// Empty until the server has sent it. The next answer replaces it.
    const FoodSupplyData& Data() const;

    /// It goes on while the tab is hidden, so that the buttons that it has locked come free again.
    void RunToItsEnd(Routine routine) { tarvello::StartRoutine(this, std::move(routine)); }
    void FlyMeal(Id_Product meal, const Component& from, FlyDestinationType to) const;

    std::shared_ptr<IFoodSupplyBuilding> CurrentModel;

private:
    FoodSupplyPanelContext* _context = nullptr;
    Scope _whileShown;
};

}  // namespace tarvello
