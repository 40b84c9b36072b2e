/*
 * Declares the parts of the food supply's panel that its mediator drives, with the info panel and
 * its buttons kept private. Each tab pairs a toggle with the controller it stands for, and
 * TabToggleSelected carries that controller to the listener. The order of TabToggles matters,
 * because the panel opens on the first entry.
 */
#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BalancePanelView;
class CanvasGroup;
class FoodSupplyPanelController;
class ProgressBar;

class FoodSupplyPanelView final : public UIPanelView {
public:
    struct Tab {
        void Describe(Fields& fields);

        Ref<tarvello::Toggle> Toggle;
        Ref<FoodSupplyPanelController> Controller;
    };

    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void ShowInfoPanel();
    void HideInfoPanel();

    std::vector<Tab> TabToggles;
    Signal<FoodSupplyPanelController&> TabToggleSelected;
    Ref<Node> Spinner;
    Ref<tarvello::BalancePanelView> BalancePanelView;
    Ref<ProgressBar> CurrentFoodSupplyProgressBar;

private:
    void OnCreate() override;

    Ref<CanvasGroup> _foodSupplyInfoPanel;
    Ref<Button> _openInfoPanelButton;
    Ref<Button> _closeInfoPanelButton;
};

}  // namespace tarvello
