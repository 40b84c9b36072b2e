/*
 * Declares the awards a quest or achievement can pay out. A subclass supplies Grant, and overrides
 * ReadParameters only if its first parameter isn't a count.
 */
#pragma once

#include "quests/awards/AwardAction.h"

namespace tarvello {

class IProductsData;
struct SignalOnKivoGemsDropped;

class LevelUpAward final : public AwardAction {
    void Grant(AwardSourcePlace place, const std::string& source) override;
};

class ExperienceAward final : public AwardAction {
    void Grant(AwardSourcePlace place, const std::string& source) override;
};

/// Its income is reported to the analytics.
template <CurencyType Currency>
class CurrencyAward final : public AwardAction {
    // Defined in the source file, which has to instantiate it explicitly for a new currency.
    void Grant(AwardSourcePlace place, const std::string& source) override;

    Inject<IKivoAnalytics> jKivoAnalytics{this};
};

using SoftCurrencyAward = CurrencyAward<CurencyType::Coins>;
using PremiumCurrencyAwardActionAction = CurrencyAward<CurencyType::Bucks>;
using GoldBarAwardAction = CurrencyAward<CurencyType::Gold>;

class KivoGemsAward final : public AwardAction {
    void Grant(AwardSourcePlace place, const std::string& source) override;

    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};
};

/// Its parameters are the product, or null for none, and the count.
class GiveProductAward : public AwardAction {
public:
    // Can't be const, since it reads the parameters if there is no product yet.
    Quests::AwardProduct GetAwardProduct() override;
    std::string GetAwardDescriptionText(const AwardActionDescription& description) const override;

private:
    // Replaces the base reading instead of extending it, because value_1 is the product here and
    // the count moves to value_2.
    void ReadParameters() override;
    void Grant(AwardSourcePlace place, const std::string& source) override;
    // Null when the award names no product, so callers have to check.
    const tarvello::Product* FindProduct() const;

    Inject<IProductsData> jProductsData{this};
};

/// The server has drawn the product already.
class GiveRandomProductAward final : public GiveProductAward {};

}  // namespace tarvello
