#pragma once

#include <string>

#include "platform/object/Ref.h"
#include "platform/reactive/ReactiveCommand.h"

namespace tarvello {

class BalancePanelView;

/// What every balance panel shows: the main one, and the copies that full-screen panels carry.
struct BalancePanelModel {
    ReactiveCommand<> SoftClick;
    ReactiveCommand<> HardClick;
    ReactiveCommand<> InfoPanelClick;
    ReactiveCommand<> WarehouseClick;
    ReactiveCommand<> HappyClick;
    ReactiveCommand<> PopulationClick;
    ReactiveCommand<> OverlayClick;
    ReactiveCommand<> FoodSupplyClick;

    ReactiveProperty<int> SoftCurrency{0};
    ReactiveProperty<int> HardCurrency{0};
    ReactiveProperty<int> GoldCurrency{0};
    ReactiveProperty<int> UserLevel{0};  ///< As the player sees it.
    ReactiveProperty<float> ExperienceCorrelation{0};
    ReactiveProperty<std::string> ExperienceTextValue;
    ReactiveProperty<int> HappinessValue{0};
    ReactiveProperty<std::string> WarehouseTextValue;
    ReactiveProperty<std::string> PopulationTextValue;
    ReactiveProperty<float> WarehouseProgressBar{0};
    ReactiveProperty<float> PopulationProgress{0};
    ReactiveProperty<float> FoodSupplyValue{0};

    /// The copy that is in front; none for the main one.
    ReactiveProperty<Ref<BalancePanelView>> TempBalancePanel{nullptr};

    ReactiveProperty<bool> LevelModelActive{true};
    ReactiveProperty<bool> PopulationModelActive{true};
    ReactiveProperty<bool> HappinessModelActive{true};
    ReactiveProperty<bool> WarehouseModelActive{true};
    ReactiveProperty<bool> BalanceModelActive{true};
    ReactiveProperty<bool> GoldBarAvailable{true};
    ReactiveProperty<bool> FoodSupplyPanelActive{false};
};

}  // namespace tarvello
