/*
 * Builds the bazaar's rules from two sources, the configuration and the offers. Slots and chests
 * are stored by position, so their ids and types must count up from 0 without gaps. A chest's odds
 * and coins come from the configuration, its price and draws from the offers, joined by index.
 * Prizes are split into a rare and a common list.
 */
#include "server/balance/BazaarRules.h"

#include <cmath>

#include "server/balance/Balance.h"
#include "server/balance/Entry.h"
#include "server/base/Find.h"

namespace tarvello::server {

namespace {

std::vector<int> ReadUnlockPrices(const Entry& line) {
    std::vector<int> prices;
    for (const Entry& slot : line.Items()) {
        // The number of prices so far is the index this slot will get: ids 0, 1, 2 pass, while 0,
        // 2 fails at the second slot.
        slot.Require(slot["id"].Int() == std::ssize(prices), "the slots must be in the order of their ids");
        prices.push_back(slot["unlock_price"].Int());
    }
    return prices;
}

std::vector<ChestKind> ReadChests(const Entry& allOdds, const Entry& allTerms) {
    const std::vector<Entry> terms = allTerms.Items();
    // Must come before the loop, which indexes terms by the number of chests read so far and would
    // run past the end of a shorter list.
    allTerms.Require(terms.size() == allOdds.Items().size(), "there must be one for each type of chest");

    std::vector<ChestKind> chests;
    for (const Entry& odds : allOdds.Items()) {
        odds.Require(odds["type"].Int() == std::ssize(chests), "the chests must be in the order of their types");
        // Turns a fraction into whole percent. In floating point 0.29 * 100 comes out just below
        // 29, so a plain cast would give 28; rounding gives 29.
        const auto percent = [&](const char* key) { return static_cast<int>(std::lround(odds[key].Number() * 100)); };
        const ChestKind chest{.Price = terms[chests.size()]["price"].Int(1),
                              .Coins = odds["kivo_coins"].Int(),
                              .Draws = terms[chests.size()]["draws"].Int(1),
                              .RarePercent = percent("special_item_chance"),
                              .PremiumPercent = percent("kivo_bucks_chance")};
        // The common chance is checked but not stored, since it is what the other two leave: 0.05
        // rare and 0.15 premium need 0.8 common, as 5 + 15 + 80 = 100.
        odds.Require(chest.RarePercent + chest.PremiumPercent + percent("common_item_chance") == 100,
                     "the chances must add up to 1");
        chests.push_back(chest);
    }
    return chests;
}

}  // namespace

BazaarRules ReadBazaarRules(const Entry& config, const Entry& offers, const std::vector<Product>& products) {
    const Entry stall = offers["stall"];
    const Entry bundle = offers["bundle"];
    BazaarRules rules{.RenewSeconds = offers["renew_time"].Int(60),
                      .ShufflePrice = offers["shuffle_price"].Int(1),
                      .StallUnlockPrices = ReadUnlockPrices(config["top_tradeline"]),
                      .BundleUnlockPrices = ReadUnlockPrices(config["bottom_tradeline"]),
                      .StallWorth = stall["worth"].Int(1),
                      .StallGoldPerWorth = stall["gold_per_worth"].Int(1),
                      .BundleWorth = bundle["worth"].Int(1),
                      .MostKindsInBundle = bundle["most_kinds"].Int(1),
                      .BundlePricePerWorth = {bundle["coins_per_worth"].Number(), bundle["premium_per_worth"].Number(),
                                              bundle["gold_per_worth"].Number()},
                      .Chests = ReadChests(config["loot_boxes"], offers["chests"]),
                      .PremiumPrize = offers["premium_prize"].Int(1)};

    for (const Entry& row : config["available_reward_products"].Items()) {
        const ProductCount prize{row["product_id"].Int(), row["product_count"].Int(1)};
        // Catches an unknown id while the rules are read, before a chest could offer it as a
        // prize.
        row.Require(FindBy(products, &Product::Id, prize.ProductId), "there is no such product");
        (row["is_rare"].Whole().Bool() ? rules.RarePrizes : rules.CommonPrizes).push_back(prize);
    }
    // A draw that is not for premium currency takes a product from one of these lists, and an
    // empty one would leave it nothing to pick.
    config.Require(!rules.RarePrizes.empty() && !rules.CommonPrizes.empty(), "chests need rare and common products");
    return rules;
}

}  // namespace tarvello::server
