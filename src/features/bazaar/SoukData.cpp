/*
 * Turns the reward of a chest into a list of award objects for display.
 */
#include "features/bazaar/SoukData.h"

#include "model/quests/IAwardAction.h"
#include "net/serialization/Kinds.h"

namespace tarvello {

AwardList BazaarLootBoxReward::ToAwardActions(Injector& binder) const {
    AwardList awards;
    const auto add = [&](AwardActionTypes type, int count, std::optional<Id_Product> product = {}) {
        // The reference is to the award, not to its place in the list, so it does not depend on
        // the list's storage.
        IAwardAction& award = *awards.emplace_back(CreateKind<IAwardAction>(binder, type));
        award.AwardType = type;
        award.AwardCount = count;
        award.Product = product;
    };
    for (const SoukTopSlot& product : Products) add(AwardActionTypes::Resources, product.Count, product.ProductId);
    // With 2 products, 5 `KivoBucks` and 0 `KivoCoins` the list gets 3 awards.
    if (KivoBucks > 0) add(AwardActionTypes::PremiumCurrency, KivoBucks);
    if (KivoCoins > 0) add(AwardActionTypes::SoftCurrency, KivoCoins);
    return awards;
}

}  // namespace tarvello
