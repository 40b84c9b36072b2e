#pragma once

#include "features/bazaar/SoukConfig.h"
#include "features/foodsupply/FoodSupplyConfig.h"
#include "features/metro/MetroConfig.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

/// The server's settings for the game at large.
class IGameConfigData : public IGameBalanceData {
public:
    static constexpr int DailyBonusInterval = 24 * 60 * 60;

    virtual void Describe(Fields& fields) = 0;

    int TutorialConstructionTime = 0;
    int TutorialProductionTime = 0;
    float CollectedCoinsToShow = 0;  ///< Decides when the city hall shows that it has taxes.
    int AdsLimit = 0;
    tarvello::MetroConfig MetroConfig;
    tarvello::FoodSupplyConfig FoodSupplyConfig;
    tarvello::SoukConfig SoukConfig;
};

}  // namespace tarvello
