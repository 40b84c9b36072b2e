/*
 * Serves the bazaar: each route runs one rule on the game and then answers with the state of the
 * whole bazaar, built afresh. The handlers are templates over the rule function, so a rule plugs
 * in by its signature, with or without a slot number. The JSON joins the player's state, such as
 * offers and chests, with prices from the game's tables.
 */
#include <span>

#include "server/routes/Routes.h"
#include "server/rules/Bazaar.h"

namespace tarvello::server {

namespace {

// A view into the line's own offers, without a copy, so it must not outlive them. OpenSlots may
// not exceed the number of offers, since first() does not check it.
std::span<const BazaarOffer> OpenOffers(const BazaarLine& line) {
    return std::span{line.Offers}.first(line.OpenSlots);
}

Json StallJson(const BazaarOffer& offer) {
    // A stall shows a single product, the first of the offer, so Products must not be empty here.
    const auto& [productId, count] = *offer.Products.begin();
    return Json::Object{{"id", offer.Id},
                        {"product_id", productId},
                        {"product_count", count},
                        {"product_price", offer.Price},
                        {"sold_out", offer.IsSold}};
}

Json BundleJson(const BazaarOffer& offer) {
    Json::Object products;
    // The product ids become the keys of a JSON object, which have to be strings: 7 with a count
    // of 2 gives "7": 2.
    for (const auto& [productId, count] : offer.Products) products.emplace_back(std::to_string(productId), count);
    return Json::Object{{"id", offer.Id},
                        {"currency", static_cast<int>(offer.Currency)},
                        {"product_price", offer.Price},
                        {"products", products},
                        {"sold_out", offer.IsSold}};
}

Json ChestJson(const BazaarChest& chest, int type, int price) {
    const Json products = ArrayOf(chest.Products, [](const auto& entry) {
        return Json::Object{{"product_id", entry.first}, {"product_count", entry.second}};
    });
    const Json::Object reward{{"products", products}, {"kivo_bucks", chest.Premium}, {"kivo_coins", chest.Coins}};
    return Json::Object{{"box_type", type}, {"price", price}, {"reward", reward}};
}

Json BazaarJson(const Game& game) {
    const BazaarState& bazaar = game.State.Bazaar;
    const BazaarRules& rules = game.Tables.Bazaar;
    Json::Array chests;
    // The index is also the box_type and pairs a chest with its price. Stopping at the shorter
    // list keeps both lookups in range: with 3 chests and 2 rules, only types 0 and 1 are listed.
    for (int type = 0; type < std::ssize(bazaar.Chests) && type < std::ssize(rules.Chests); ++type)
        chests.push_back(ChestJson(bazaar.Chests[type], type, rules.Chests[type].Price));

    // The limit counts the locked stalls too, while the slots hold just the open ones: 6 offers
    // with 2 open give a limit of 6 and 2 slots.
    const Json::Object stalls{{"slots_limit", std::ssize(bazaar.Stalls.Offers)},
                              {"slots", ArrayOf(OpenOffers(bazaar.Stalls), StallJson)}};
    return Json::Object{{"top_tradeline", stalls},
                        {"bottom_tradeline", ArrayOf(OpenOffers(bazaar.Bundles), BundleJson)},
                        {"loot_boxes", chests},
                        {"expire_time", Time{bazaar.EndsAt}},
                        {"shuffle_price", rules.ShufflePrice}};
}

// Whatever was asked, the answer is the whole bazaar.
template <void (*Act)(Game&)>
Json OnBazaar(Game& game, const Request&) {
    // The rule must run before the JSON is built, or the answer would show the bazaar as it was.
    // If the rule throws, no bazaar is sent.
    Act(game);
    return BazaarJson(game);
}

template <void (*Act)(Game&, int)>
Json OnBazaarSlot(Game& game, const Request& request) {
    // The field has the name that the routes below put in braces.
    Act(game, request.Int("slot"));
    return BazaarJson(game);
}

}  // namespace

void AddBazaarRoutes(Router& router) {
    router.Get("/v1/user/souk", OnBazaar<OpenBazaar>);
    router.Post("/v1/user/souk/shuffle", OnBazaar<ShuffleBazaar>);
    router.Post("/v1/user/souk/unlock-top-slot/{slot}", OnBazaarSlot<UnlockStall>);
    router.Post("/v1/user/souk/unlock-bottom-slot/{slot}", OnBazaarSlot<UnlockBundle>);
    router.Put("/v1/user/souk/buy-top-slot/{slot}", OnBazaarSlot<BuyAtStall>);
    router.Put("/v1/user/souk/buy-bottom-slot/{slot}", OnBazaarSlot<BuyBundle>);
    router.Put("/v1/user/souk/buy-lootbox/{slot}", OnBazaarSlot<BuyChest>);
}

}  // namespace tarvello::server
