/*
 * Buys products, singly or several at once, and coin packages. Both product routes end in the same
 * BuyProducts rule, so a single purchase is just a list of one.
 */
#include "server/routes/Routes.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

// Each key is a product id written as text and each value the amount: "12" with 3 becomes the
// entry {12, 3}. An empty object gives an empty list.
ProductList ReadProducts(const Json& counts) {
    ProductList products;
    for (const auto& [id, count] : counts.Members()) products.push_back({Json::Parse(id).Int(), count.Int()});
    return products;
}

Json BuyOne(Game& game, const Request& request) {
    BuyProducts(game, {{request.Int("id"), request.Int("amount")}});
    return true;
}

Json BuySeveral(Game& game, const Request& request) {
    BuyProducts(game, request.Parsed("products", ReadProducts));
    return true;
}

Json BuyPackage(Game& game, const Request& request) {
    BuyCoins(game, request.Int("id"));
    return true;
}

}  // namespace

void AddPurchaseRoutes(Router& router) {
    router.Put("/v1/purchase/product/{id}", BuyOne);
    router.Post("/v1/purchase/product", BuySeveral);
    router.Put("/v1/user/coin-package/{id}", BuyPackage);
}

}  // namespace tarvello::server
