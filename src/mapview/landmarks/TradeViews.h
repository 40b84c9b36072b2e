#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

struct RoadConstructSetActiveSignal;

class WarehouseBuildingView final : public AGlobalCityBuildingView {
    void OnBuildingTap() override;
    void OnUpgradeAttentionTap() override;
};

/// The market, which has no panel: a tap only ends whatever the player was building.
class TradingMarketBuildingView : public AGlobalCityBuildingView {
protected:
    void OnBuildingTap() override;

private:
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<PlayerOpenedPanelSignal> jSignalPlayerOpenedPanel{this};
};

}  // namespace tarvello
