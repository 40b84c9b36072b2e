#pragma once

#include "ui/balance/UiTooltipPanelView.h"

namespace tarvello {

class ICityTaxesService;
class Label;
class LoadingSpinner;
class RewardFlights;

/// Shows the taxes that wait in the city hall, and collects them.
class HudTooltipPopulation final : public UiTooltipPanelView {
public:
    void Describe(Fields& fields) override;
    void Show() override;

private:
    void OnEnable() override;
    void OnTaxesLoaded();
    void UpdatedButtonAndCoinsLabel();
    void OnCollectButtonClick();

    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<RewardFlights> jRewardFlights{this};

    Ref<Label> _taxesToCollect;
    Ref<Button> _collectButton;
    Ref<LoadingSpinner> _loadingSpinner;
};

}  // namespace tarvello
