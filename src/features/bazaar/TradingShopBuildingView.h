/*
 * Declares a market building that differs only in its tap.
 */
#pragma once

#include "mapview/landmarks/TradeViews.h"

namespace tarvello {

/// The bazaar.
class TradingShopBuildingView final : public TradingMarketBuildingView {
    void OnBuildingTap() override;
};

}  // namespace tarvello
