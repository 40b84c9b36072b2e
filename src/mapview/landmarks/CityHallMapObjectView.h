#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

class ICityTaxesService;
struct AddRewardItemSignal;
struct SignalOnTaxesAttentionTap;

/// The city hall, from whose bubble the taxes can be collected without opening its panel.
class CityHallMapObjectView final : public AGlobalCityBuildingView {
    void AddListeners() override;
    void OnBuildingTap() override;
    void OnUpgradeAttentionTap() override;
    void OnTaxesAttentionTap();

    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<SignalOnTaxesAttentionTap> jSignalOnTaxesAttentionTap{this};
    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
};

}  // namespace tarvello
