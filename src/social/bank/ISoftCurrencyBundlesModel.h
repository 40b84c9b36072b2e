/*
 * Holds the bundles of coins that the bank offers, and shows each through the general product
 * interface, so that the panel needs no knowledge of coins.
 */
#pragma once

#include "core/values/Id.h"
#include "net/IGameBalanceData.h"
#include "social/bank/IPurchaseProvider.h"

namespace tarvello {

class Fields;

/// Coins for hard currency.
struct SoftCurrencyProduct final : IBankProduct {
    void Describe(Fields& fields);

    int Id() const override { return ProductId.Value; }
    std::string Price() const override { return std::to_string(HardPrice); }
    std::string Amount() const override { return std::to_string(RewardCount); }
    std::string BonusAmount() const override { return {}; }

    // Qualified, because the method `Id` hides the template of that name here.
    tarvello::Id<SoftCurrencyProduct> ProductId;
    int HardPrice = 0;
    int RewardCount = 0;
    std::string Description;
};

class ISoftCurrencyBundlesModel : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;

    // `GetProducts` hands out pointers to these elements, so refilling or growing the vector
    // breaks those in use.
    std::vector<SoftCurrencyProduct> SoftCurrencyBundles;
};

}  // namespace tarvello
