#pragma once

#include "tutorial/hints/HintTutorialStep.h"

namespace tarvello {

class FoodSupplyPanelView;
class ICitySectorService;
struct BalancePanelModel;
struct SignalOnNeedToDisableTooltip;

/// Building a hospital, anywhere in the old town.
class BuildHospitalStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::BuildHospitalHint};

    void AddTutorialActions() override;

private:
    void AddBuilding();

    Inject<ICitySectorService> jCitySectorService{this};
};

/// Looking at its area.
class OpenHospitalStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::OpenHospitalHint};

    void AddTutorialActions() override;
};

/// Finding the food supply in the shop. Placing it is left to the player.
class BuildFoodSupplyStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::BuildFoodSupplyHint};

    void AddTutorialActions() override;
};

/// A tour of its panel.
class OpenFoodSupplyStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::OpenFoodSupplyHint};

    void AddTutorialActions() override;

private:
    void AddTour(FoodSupplyPanelView& panel);

    Inject<BalancePanelModel> jBalancePanelModel{this};
    Inject<SignalOnNeedToDisableTooltip> jSignalOnNeedToDisableTooltip{this};
};

}  // namespace tarvello
