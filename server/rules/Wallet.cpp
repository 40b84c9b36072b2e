/*
 * Moves goods into and out of a player's stock. A purchase is a `Pay` followed by a `Grant`, so a
 * refused price gives nothing.
 */
#include "server/rules/Wallet.h"

#include <limits>

namespace tarvello::server {
namespace {

// Adds in 64 bits and stops at the largest int, so a huge grant does not wrap round.
void Add(int& amount, std::int64_t more) {
    amount = static_cast<int>(std::min<std::int64_t>(amount + more, std::numeric_limits<int>::max()));
}

int Stock(const Player& player, int productId) {
    const auto found = player.Products.find(productId);
    return found == player.Products.end() ? 0 : found->second;
}

// Kept apart from `Grant` so that `WalkLevels` can hand out a gift without starting another walk.
void GrantWithoutLevelUp(Game& game, const Goods& goods) {
    Player& player = game.State;
    Add(player.Coins, goods.Coins);
    Add(player.Premium, goods.Premium);
    Add(player.Gold, goods.Gold);
    Add(player.Gems, goods.Gems);
    Add(player.Experience, goods.Experience);
    for (const auto& [id, count] : goods.Products) {
        if (count > 0) Add(player.Products[id], count);
    }
}

/// Experience alone stops one row short of the table's end. Of several levels gained at once only the last brings a
/// gift, because the game opens one gift box.
void WalkLevels(Game& game) {
    Player& player = game.State;
    const std::vector<PlayerLevel>& levels = game.Tables.Levels;
    const int top = static_cast<int>(levels.size()) - 2;
    const int before = player.Level;

    // A row holds the experience that leads out of its level. With 100 in row 3 and 200 in row 4,
    // a player at level 3 with 250 moves to level 4 and keeps 150.
    while (player.Level < top && player.Experience >= levels.at(player.Level).Experience) {
        player.Experience -= levels.at(player.Level++).Experience;
    }
    // Matters only at the top, where the loop no longer spends experience and the surplus is cut
    // to what that row asks.
    player.Experience = std::min(player.Experience, levels.at(player.Level).Experience);
    if (player.Level > before) GrantWithoutLevelUp(game, levels.at(player.Level).Gift);
}

}  // namespace

void Pay(Game& game, const Goods& price) {
    Player& player = game.State;
    // Every check stands above the first subtraction, since nothing here puts back what was taken.
    Require(player.Coins >= price.Coins, Status::NotEnoughCoins, "There are not enough coins");
    Require(player.Premium >= price.Premium, Status::NotEnoughPremium, "There is not enough premium currency");
    Require(player.Gold >= price.Gold, Status::NotEnoughOther, "There is not enough gold");
    for (const auto& [id, count] : price.Products) {
        Require(Stock(player, id) >= count, Status::NotEnoughProducts,
                "There is not enough " + game.Tables.ProductById(id).Name);
    }

    player.Coins -= price.Coins;
    player.Premium -= price.Premium;
    player.Gold -= price.Gold;
    for (const auto& [id, count] : price.Products) {
        // `Stock` reads a missing entry as zero, so a product that runs out needs none.
        if ((player.Products[id] -= count) == 0) player.Products.erase(id);
    }
}

void Grant(Game& game, const Goods& goods) {
    GrantWithoutLevelUp(game, goods);
    if (goods.Experience > 0) WalkLevels(game);
}

void BuyProducts(Game& game, const ProductList& products) {
    Goods price;
    for (const auto& [id, count] : products) {
        // A negative count would otherwise lower the price of the other products.
        Require(count >= 0, Status::BadRequest, "A count is negative");
        Add(price.Premium, std::int64_t{count} * game.Tables.ProductById(id).PremiumPrice);
    }
    Pay(game, price);
    Grant(game, {.Products = products});
}

void BuyCoins(Game& game, int packageId) {
    const CoinPackage& package = game.Tables.PackageById(packageId);
    Pay(game, {.Premium = package.Premium});
    Grant(game, {.Coins = package.Coins});
}

}  // namespace tarvello::server
