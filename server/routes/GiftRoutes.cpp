/*
 * Lists the citizens' gifts and claims one by its id. Listing calls OfferGift first, so a gift
 * added by that call is already in the answer.
 */
#include "server/routes/Routes.h"
#include "server/rules/Gifts.h"

namespace tarvello::server {
namespace {

Json Gifts(Game& game, const Request&) {
    OfferGift(game);
    return ArrayOf(game.State.Gifts, [](const CitizenGift& gift) {
        // The experience is a constant 0; only the three currencies come from the gift.
        const Json::Object reward{
            {"kivo_coins", gift.Coins}, {"kivo_bucks", gift.Premium}, {"gold", gift.Gold}, {"exp", 0}};
        return Json::Object{{"id", gift.Id}, {"map_building_id", gift.MapId}, {"gift", reward}};
    });
}

Json Claim(Game& game, const Request& request) {
    ClaimGift(game, request.Int("id"));
    return true;
}

}  // namespace

void AddGiftRoutes(Router& router) {
    router.Get("/v1/user/gift", Gifts);
    router.Put("/v1/user/gift/{id}", Claim);
}

}  // namespace tarvello::server
