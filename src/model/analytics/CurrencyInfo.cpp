/*
 * Turns an award into a record of the income it brings, choosing the kind of record by the type of
 * the award.
 */
#include "model/analytics/CurrencyInfo.h"

#include "model/quests/IAwardAction.h"

namespace tarvello {

// Without a title, a currency record takes the name of the income, such as "Quest".
std::unique_ptr<CurrencyInfo> CurrencyInfo::GetInfoFromAwardType(const IAwardAction& award,
                                                                 CurrencyIncomesActions income,
                                                                 std::optional<std::string> title) {
    switch (award.AwardType) {
        case AwardActionTypes::SoftCurrency:
            return std::make_unique<SoftInfo>(income, Price::Soft(award.AwardCount), title);
        case AwardActionTypes::PremiumCurrency:
            return std::make_unique<HardInfo>(income, Price::Hard(award.AwardCount), title);
        case AwardActionTypes::KivoGems: return std::make_unique<GemsInfo>(income, award.AwardCount, title);
        // The result is never null, but here both the income and the title are dropped, which
        // leaves an empty Title.
        default: return std::make_unique<DummyInfo>();
    }
}

}  // namespace tarvello
