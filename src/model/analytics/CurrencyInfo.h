#pragma once

#include <memory>

#include "model/prices/Price.h"

namespace tarvello {

class IAwardAction;

NAMED_ENUM(CurrencyIncomesActions, None, Auction, Quest, DailyBonus, Store, Harvester, HarvesterSeek, Entertainment,
           Achievements, LvlUp);
NAMED_ENUM(CurrencyConsumeActions, None, Auction, Build, UpgradeBuilding, SkipBuilding, UpgradeWarehouse, SpeedUp,
           PremiumStore, Store, SlotUnlock, BuyProduct, Education, SkipEducation);

/// One income or spending of currency. Without a title of its own, it is titled for its kind.
struct CurrencyInfo {
    explicit CurrencyInfo(std::string title = {}) : Title(std::move(title)) {}
    virtual ~CurrencyInfo() = default;

    /// A `DummyInfo` for an award that is no coins, bucks or gems.
    static std::unique_ptr<CurrencyInfo> GetInfoFromAwardType(const IAwardAction& award, CurrencyIncomesActions income,
                                                              std::optional<std::string> title = {});

    std::string Title;
};

/// Either its income or its spending is `None`.
template <PriceType Currency>
struct PricedInfo : CurrencyInfo {
    PricedInfo(CurrencyIncomesActions income, tarvello::Price price, std::optional<std::string> title = {})
        : CurrencyInfo(title.value_or(EnumName(income))), Price(std::move(price)), IncomesActions(income) {}
    PricedInfo(CurrencyConsumeActions spending, tarvello::Price price, std::optional<std::string> title = {})
        : CurrencyInfo(title.value_or(EnumName(spending))), Price(std::move(price)), ConsumeActions(spending) {}

    tarvello::Price Price;
    CurrencyIncomesActions IncomesActions = CurrencyIncomesActions::None;
    CurrencyConsumeActions ConsumeActions = CurrencyConsumeActions::None;
};

using SoftInfo = PricedInfo<PriceType::Soft>;
using HardInfo = PricedInfo<PriceType::Hard>;

struct GemsInfo : CurrencyInfo {
    GemsInfo(CurrencyIncomesActions income, int amount, std::optional<std::string> title = {})
        : CurrencyInfo(title.value_or(EnumName(income))), Amount(amount), GemsIncomesActions(income) {}

    int Amount;
    CurrencyIncomesActions GemsIncomesActions;
};

struct DummyInfo : CurrencyInfo {};

}  // namespace tarvello
