/*
 * Works out which products the player can be asked for, and converts between the two forms of a
 * list of products.
 */
#include "server/rules/Supplies.h"

#include "server/base/Find.h"

namespace tarvello::server {

namespace {

// A product without a production time does not count as made.
bool IsMadeAtThisLevel(const Game& game, const Product& product) {
    return product.Seconds > 0 && product.FromLevel <= game.State.Level;
}

bool CanMake(const Game& game, const Product& product) {
    if (!IsMadeAtThisLevel(game, product) || !FindBy(game.State.Buildings, &Building::TypeId, product.SourceId))
        return false;

    // A crop is its own seed.
    return std::ranges::all_of(product.Needs, [&](const ProductCount& need) {
        // The product itself must be let through first, or a crop would ask about itself without
        // end.
        return need.ProductId == product.Id || CanMake(game, game.Tables.ProductById(need.ProductId));
    });
}

}  // namespace

std::vector<const Product*> ProductsWithinReach(const Game& game) {
    std::vector<const Product*> made;
    std::vector<const Product*> raw;
    for (const Product& product : game.Tables.Products) {
        if (CanMake(game, product)) made.push_back(&product);
        // These count even if the player lacks the building that makes them.
        if (IsMadeAtThisLevel(game, product) && product.Needs.empty()) raw.push_back(&product);
    }
    return made.empty() ? raw : made;
}

ProductList ListOf(const std::map<int, int>& counts) {
    ProductList products;
    for (const auto& [productId, count] : counts) products.push_back({productId, count});
    return products;
}

std::map<int, int> CountsOf(const ProductList& products) {
    std::map<int, int> counts;
    // Entries for the same product are added up: 2 and 3 of one make 5.
    for (const ProductCount& product : products) counts[product.ProductId] += product.Count;
    return counts;
}

}  // namespace tarvello::server
