#pragma once

#include "app/IGameBalanceData.h"
#include "core/values/Id.h"

namespace tarvello {

class Fields;

/// Coins for hard currency.
struct SoftCurrencyProduct {
    void Describe(Fields& fields);

    Id<SoftCurrencyProduct> ProductId;
    int HardPrice = 0;
    int RewardCount = 0;
    std::string Name;
    std::string Description;
};

class ISoftCurrencyBundlesModel : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;

    std::vector<SoftCurrencyProduct> SoftCurrencyBundles;
};

}  // namespace tarvello
