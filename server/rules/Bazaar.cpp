/*
 * Deals and sells the offers of the bazaar: stalls, bundles and chests. RenewOffers replaces all
 * three together and sets when they end; it runs on opening once that time has come, or at once
 * for a paid shuffle. Purchases hand out the contents stored in the player's state, where a sold
 * stall or bundle offer stays marked until the next renewal, while a bought chest is refilled
 * immediately. Open slots belong to the line and not to its offers, so a renewal keeps them as far
 * as there are offers to fill them.
 */
#include "server/rules/Bazaar.h"

#include <cmath>

#include "server/rules/Goals.h"
#include "server/rules/Supplies.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

namespace {

using Money = BazaarOffer::Money;

/// All products of the player's level but meals, whether or not they can make them.
std::vector<const Product*> Merchandise(const Game& game) {
    std::vector<const Product*> products;
    for (const Product& product : game.Tables.Products) {
        if (product.FromLevel <= game.State.Level && product.FeedSeconds == 0) products.push_back(&product);
    }
    return products;
}

/// Adds about that worth of the product, and returns how much it came to.
int Stock(Game& game, BazaarOffer& offer, const Product& product, int worth) {
    // The floor of 1 keeps a product without a premium price from causing a division by zero.
    const int unitWorth = std::max(product.PremiumPrice, 1);
    // For a worth of 90 the draw lies between 60 and 120, so at a unit worth of 25 this gives 2 to
    // 4 pieces. A product dearer than the draw still comes as one piece, which is why the real
    // worth is returned for pricing.
    const int count = std::max(game.Between(worth * 2 / 3, worth * 4 / 3) / unitWorth, 1);
    offer.Products[product.Id] = count;
    return count * unitWorth;
}

std::vector<BazaarOffer> DealStalls(Game& game) {
    const BazaarRules& rules = game.Tables.Bazaar;
    std::vector<BazaarOffer> offers;
    for (const Product* product : game.Draw(Merchandise(game), std::ssize(rules.StallUnlockPrices))) {
        // Each deal takes fresh ids, so a purchase sent for an older stall offer finds nothing.
        BazaarOffer& offer = offers.emplace_back(BazaarOffer{.Id = game.NewId()});
        offer.Price = Stock(game, offer, *product, rules.StallWorth) * rules.StallGoldPerWorth;
    }
    return offers;
}

std::vector<BazaarOffer> DealBundles(Game& game) {
    const BazaarRules& rules = game.Tables.Bazaar;
    std::vector<BazaarOffer> offers;
    for (int slot = 0; slot < std::ssize(rules.BundleUnlockPrices); ++slot) {
        // The number is both the index of the rate and the value of the currency, so the table
        // must follow the order of Money.
        const int currency = game.Between(0, std::ssize(rules.BundlePricePerWorth) - 1);
        BazaarOffer& offer = offers.emplace_back(BazaarOffer{.Id = slot, .Currency = static_cast<Money>(currency)});

        const int kinds = game.Between(1, rules.MostKindsInBundle);
        int worth = 0;
        for (const Product* product : game.Draw(Merchandise(game), kinds))
            worth += Stock(game, offer, *product, rules.BundleWorth / kinds);
        // Rounding could bring a small bundle to 0, and no bundle may be free.
        offer.Price = std::max<int>(std::lround(worth * rules.BundlePricePerWorth[currency]), 1);
    }
    return offers;
}

BazaarChest FillChest(Game& game, const ChestKind& kind) {
    const BazaarRules& rules = game.Tables.Bazaar;
    BazaarChest chest{.Coins = kind.Coins};
    for (int draw = 0; draw < kind.Draws; ++draw) {
        // With 5 percent premium and 20 percent rare, lots 1 to 5 give premium, 6 to 25 a rare
        // prize and 26 to 100 a common one.
        const int lot = game.Between(1, 100);
        if (lot <= kind.PremiumPercent) {
            chest.Premium += rules.PremiumPrize;
            continue;
        }
        const bool isRare = lot <= kind.PremiumPercent + kind.RarePercent;
        const ProductCount& prize = game.Pick(isRare ? rules.RarePrizes : rules.CommonPrizes);
        chest.Products[prize.ProductId] += prize.Count;
    }
    return chest;
}

void Restock(BazaarLine& line, std::vector<BazaarOffer> offers, const std::vector<int>& unlockPrices) {
    line.Offers = std::move(offers);
    const int slots = std::ssize(line.Offers);
    // Slots whose price is 0 open by themselves, up to the first one that costs something: prices
    // of 0, 0 and 5 open two. The index stays in range because neither line is dealt more offers
    // than it has prices.
    line.OpenSlots = std::min(line.OpenSlots, slots);
    while (line.OpenSlots < slots && unlockPrices[line.OpenSlots] == 0) ++line.OpenSlots;
}

void RenewOffers(Game& game) {
    const BazaarRules& rules = game.Tables.Bazaar;
    BazaarState& bazaar = game.State.Bazaar;
    Restock(bazaar.Stalls, DealStalls(game), rules.StallUnlockPrices);
    Restock(bazaar.Bundles, DealBundles(game), rules.BundleUnlockPrices);
    // Chests are kept in the order of their kinds, because BuyChest uses one index for both lists.
    bazaar.Chests.clear();
    for (const ChestKind& kind : rules.Chests) bazaar.Chests.push_back(FillChest(game, kind));
    bazaar.EndsAt = game.Now + rules.RenewSeconds;
}

void RequireBazaar(const Game& game) {
    game.RequireLevel(game.Tables.TypeOfKind(BuildingKind::Bazaar).FromLevel());
}

void UnlockSlot(Game& game, BazaarLine& line, const std::vector<int>& prices, int slot) {
    Require(slot == line.OpenSlots && slot < std::ssize(line.Offers) && slot < std::ssize(prices), Status::NotAvailable,
            "That is not the first locked slot");
    Pay(game, {.Premium = prices[slot]});
    ++line.OpenSlots;
}

Goods PriceOf(const BazaarOffer& offer) {
    switch (offer.Currency) {
        case Money::Coins: return {.Coins = offer.Price};
        case Money::Premium: return {.Premium = offer.Price};
        default: return {.Gold = offer.Price};
    }
}

const BazaarOffer& BuyOffer(Game& game, BazaarLine& line, int offerId) {
    const auto offer = std::ranges::find(line.Offers, offerId, &BazaarOffer::Id);
    // An unknown id gives the end of the list, whose distance is the number of offers. Restock and
    // UnlockSlot keep OpenSlots within that number, so this one comparison turns away both unknown
    // and locked offers.
    Require(offer - line.Offers.begin() < line.OpenSlots, Status::NotAvailable, "The bazaar has no such offer");
    Require(!offer->IsSold, Status::NotAvailable, "The offer is sold out");
    Pay(game, PriceOf(*offer));
    Grant(game, {.Products = ListOf(offer->Products)});
    offer->IsSold = true;
    return *offer;
}

}  // namespace

void OpenBazaar(Game& game) {
    RequireBazaar(game);
    if (game.IsDue(game.State.Bazaar.EndsAt)) RenewOffers(game);
}

void ShuffleBazaar(Game& game) {
    RequireBazaar(game);
    Pay(game, {.Premium = game.Tables.Bazaar.ShufflePrice});
    RenewOffers(game);
}

void UnlockStall(Game& game, int slot) {
    UnlockSlot(game, game.State.Bazaar.Stalls, game.Tables.Bazaar.StallUnlockPrices, slot);
}

void UnlockBundle(Game& game, int slot) {
    UnlockSlot(game, game.State.Bazaar.Bundles, game.Tables.Bazaar.BundleUnlockPrices, slot);
}

void BuyAtStall(Game& game, int offerId) {
    const BazaarOffer& offer = BuyOffer(game, game.State.Bazaar.Stalls, offerId);
    for (const auto& [productId, count] : offer.Products)
        CountTowardsGoals(game, ConditionKind::BuyAtStalls, count, {productId});
    CountTowardsGoals(game, ConditionKind::SpendGoldAtBazaar, offer.Price);
}

// The game counts no bundle towards a quest, not even one that costs gold.
void BuyBundle(Game& game, int slot) {
    BuyOffer(game, game.State.Bazaar.Bundles, slot);
}

void BuyChest(Game& game, int type) {
    std::vector<BazaarChest>& chests = game.State.Bazaar.Chests;
    const std::vector<ChestKind>& kinds = game.Tables.Bazaar.Chests;
    Require(type >= 0 && type < std::ssize(chests) && type < std::ssize(kinds), Status::NotAvailable,
            "The bazaar has no such chest");
    Pay(game, {.Gold = kinds[type].Price});

    // The new chest is filled before the old one is handed over, and EndsAt stays as it was.
    const BazaarChest chest = std::exchange(chests[type], FillChest(game, kinds[type]));
    Grant(game, {.Coins = chest.Coins, .Premium = chest.Premium, .Products = ListOf(chest.Products)});
    CountTowardsGoals(game, ConditionKind::BuyChests);
    CountTowardsGoals(game, ConditionKind::SpendGoldAtBazaar, kinds[type].Price);
}

}  // namespace tarvello::server
