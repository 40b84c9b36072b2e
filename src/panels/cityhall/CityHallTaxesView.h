#pragma once

#include "model/services/ICityHall.h"
#include "panels/building/BuildingPanelMediator.h"
#include "panels/building/BuildingPanelView.h"

namespace tarvello {

class BuildingUpgradeButtonView;
class Button;
class ICityTaxesService;
class IHappinessData;
class Label;
class LoadingSpinner;
struct SignalOnNeedToHideTooltip;

class HappyColumn;
class RewardFlights;

/// The city's population and happiness, the taxes that they bring, and the button that collects those.
class CityHallTaxesView final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    void UpdateHappinessData(const IHappinessData& happiness);
    Button& UpgradeButton() const;

    Ref<Label> TaxPerHour;
    Ref<Label> MaxTaxes;
    Ref<Label> TaxesToCollect;
    Ref<Label> PopulationCount;
    Ref<Button> CollectButton;
    Ref<BuildingUpgradeButtonView> BuildingUpgradeButton;
    Ref<LoadingSpinner> LoadTaxesSpinner;

private:
    void PostConstruct() override;

    std::vector<Ref<HappyColumn>> _happinessColumns;
    Ref<Button> _infoButton;
    std::vector<Ref<Node>> _infoElements;
};

/// Reads the taxes from the server at every opening, and follows them as they accrue.
class CityHallTaxesMediator final : public BuildingPanelMediator<ICityHall, CityHallTaxesView> {
private:
    void OnShown() override;
    void OnTaxesLoaded();
    void UpdateCityHallLabelsData();
    void OnCollectTaxes();
    void OnUpgradeButtonClick();

    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<IHappinessData> jHappinessData{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
};

}  // namespace tarvello
