/*
 * Builds the rules of the burger restaurant and the casino wheel from configuration entries. Each
 * reader checks while it converts, so that the results can be indexed by position: modes by
 * restaurant type, prizes by place on the wheel. The wheel's chances are unrolled into a list of
 * lots, in which a uniform pick already has the right odds.
 */
#include "server/balance/Amusements.h"

#include "server/balance/Balance.h"
#include "server/balance/Entry.h"
#include "server/base/Find.h"

namespace tarvello::server {

namespace {

// These are both the prize types in the configuration and the places on the wheel, so Jackpot is 9
// and PlaceCount 10. Places 3 to 7 have no name and reach the default case of ReadPrize, as
// products.
enum PrizePlace { Coins, Premium, Gems, OneMoreSpin = 8, Jackpot, PlaceCount };

constexpr int SmallestBurger = 3;

std::vector<int> ReadNumbers(const Entry& list, int least) {
    std::vector<int> numbers;
    for (const Entry& number : list.Items()) numbers.push_back(number.Int(least));
    list.Require(!numbers.empty(), "there must be at least one");
    return numbers;
}

Goods ReadPrize(const Entry& row, const std::vector<Product>& products) {
    const int count = row["count"].Int(1);
    switch (row["type"].Int()) {
        case Coins: return {.Coins = count};
        case Premium: return {.Premium = count};
        case Gems:
        case Jackpot: return {.Gems = count};
        case OneMoreSpin: return {};
        default:
            const int productId = row["product_id"].Int();
            row.Require(FindBy(products, &Product::Id, productId), "there is no such product");
            return {.Products = {{productId, count}}};
    }
}

}  // namespace

RestaurantRules ReadRestaurant(const Entry& config, const Entry& games) {
    RestaurantRules rules{.GameSeconds = config["game_time"].Int(1),
                          .MaxEnergy = config["max_energy"].Int(1),
                          .SecondsPerEnergy = config["cooldown"].Int(1),
                          .RefillPrices = ReadNumbers(config["configPrices"], 1),
                          .IngredientValue = config["ingredient_value"].Int(1),
                          .BurgersPerGame = games["burgers"].Int(3)};
    // The nth price is for n missing points, so a maximum of 5 needs five prices to cover an empty
    // bar.
    config.Require(std::ssize(rules.RefillPrices) >= rules.MaxEnergy, "every point of energy needs a price");

    for (const Entry& name : games["opponents"].Items()) rules.Opponents.push_back(name.Text());
    games.Require(!rules.Opponents.empty(), "there must be an opponent");

    const std::vector<Entry> stakes = config["types"].Items();
    const std::vector<Entry> deals = games["modes"].Items();
    games.Require(deals.size() == stakes.size(), "there must be a mode for each of the restaurant's types");
    // Mode i joins the stake and the deal at index i, so both lists must keep the same order; only
    // their lengths are compared.
    for (std::size_t i = 0; i < stakes.size(); ++i) {
        stakes[i].Require(stakes[i]["reward"].Int() == 2 * stakes[i]["bet"].Int(), "the winner gets both stakes");
        rules.Modes.push_back({stakes[i]["level"].Int(1), stakes[i]["bet"].Int(), stakes[i]["reward"].Int(),
                               ReadNumbers(deals[i]["sizes"], SmallestBurger),
                               ReadNumbers(deals[i]["opponent_seconds"], 1),
                               deals[i]["opponent_seconds_per_part"].Int()});
        for (const int size : rules.Modes.back().Sizes) {
            // A size used by several modes reads the same key again and overwrites its entry with
            // an equal value.
            rules.Multipliers[size] =
                static_cast<float>(config["burger_size_multiplier"][std::to_string(size)].Number());
        }
    }
    return rules;
}

CasinoRules ReadCasino(const Entry& config, const std::vector<Product>& products) {
    CasinoRules rules;
    for (const Entry& row : config["awards"].Items()) {
        row.Require(row["type"].Int() == std::ssize(rules.Prizes), "the prizes must be in the order of their types");
        rules.Prizes.push_back(ReadPrize(row, products));
    }
    config.Require(rules.Prizes.size() == PlaceCount, "every place of the wheel needs a prize");

    // Adds each place as many times as its percent: if the first two are 30 and 20, lots 0 to 29
    // hold place 0 and lots 30 to 49 hold place 1. A place with 0 percent gets no lot.
    for (int place = 0; const int percent : config["probability"].Ints(PlaceCount))
        rules.Lots.insert(rules.Lots.end(), percent, place++);
    config.Require(rules.Lots.size() == 100, "the chances must add up to 100");
    return rules;
}

}  // namespace tarvello::server
