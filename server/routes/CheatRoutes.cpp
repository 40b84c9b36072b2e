/*
 * Gives the player premium currency, experience, gold or products on request. Each handler fills
 * in one kind of goods and passes them to the same grant, which is answered with true.
 */
#include "server/routes/Routes.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

int Amount(const Request& request, const std::string& field) {
    const int amount = request.Int(field);
    // Zero passes. A negative amount would turn the gift into a deduction.
    Require(amount >= 0, Status::BadRequest, "A cheat only gives");
    return amount;
}

Json Give(Game& game, const Goods& goods) {
    Grant(game, goods);
    return true;
}

Json GiveValue(Game& game, const Request& request) {
    const std::string action = request.Text("action");
    if (action == "hard") return Give(game, {.Premium = Amount(request, "value")});
    if (action == "exp") return Give(game, {.Experience = Amount(request, "value")});
    throw Refusal(Status::BadRequest, "There is no such cheat");
}

Json GiveGold(Game& game, const Request& request) {
    return Give(game, {.Gold = Amount(request, "amount")});
}

Json GiveProduct(Game& game, const Request& request) {
    // The id is looked up in the tables, and the grant uses the id of the product found there.
    return Give(game, {.Products = {{game.Tables.ProductById(request.Int("id")).Id, Amount(request, "count")}}});
}

}  // namespace

void AddCheatRoutes(Router& router) {
    router.Post("/v1/user/cheating", GiveValue);
    router.Post("/v1/user/cheating/gold/{amount}", GiveGold);
    router.Post("/v1/user/cheating/product/{id}", GiveProduct);
}

}  // namespace tarvello::server
