/*
 * Writes goods as JSON in the shapes for prices, awards and plain counts. Both `ProductsJson`
 * share one template, and `PriceJson` nests their result. Awards pass their numbers through
 * `ParamsJson`, as conditions do.
 */
#include "server/wire/GoodsJson.h"

namespace tarvello::server {
namespace {

template <class Counts>
Json CountsJson(const Counts& counts) {
    // Ids become member names: 3 pieces of product 7 give "7": 3.
    Json::Object members;
    for (const auto& [id, count] : counts) members.emplace_back(std::to_string(id), count);
    return members;
}

// Gold decides alone, whatever else is asked. Otherwise coins, premium and products pick the
// entry: 50 coins with products, but no premium, is `Types[1][0][1]`, which is 5.
int CostType(const Goods& price) {
    constexpr int GoldOnly = 10;
    // By coins, premium and products. What is free costs 0 coins.
    constexpr int Types[2][2][2] = {{{1, 3}, {2, 6}}, {{1, 5}, {4, 7}}};
    return price.Gold > 0 ? GoldOnly : Types[price.Coins > 0][price.Premium > 0][!price.Products.empty()];
}

enum class AwardType { Coins = 2, Premium = 3, Experience = 4, Product = 5, Gems = 7, Gold = 9 };

}  // namespace

Json ProductsJson(const ProductList& products) {
    return CountsJson(products);
}

Json ProductsJson(const std::map<int, int>& products) {
    return CountsJson(products);
}

Json PriceJson(const Goods& price) {
    Json json = Json::Object{{"cost_type", CostType(price)},
                             {"cost_soft", price.Coins},
                             {"cost_hard", price.Premium},
                             {"cost_gold", price.Gold}};
    if (!price.Products.empty()) json.Add({{"cost_resources", ProductsJson(price.Products)}});
    return json;
}

Json AwardsJson(const Goods& goods) {
    Json::Array awards;
    const auto add = [&](AwardType type, const std::vector<int>& values) {
        // The count is last in each list, so a product with a count of 0 is left out as well. Ids
        // are given after this, and so have no gaps: coins and gems alone get 1 and 2.
        if (values.back() == 0) return;
        awards.emplace_back(
            Json::Object{{"id", std::ssize(awards) + 1}, {"action_type", type}, {"params", ParamsJson(values)}});
    };
    // In the order of the game's counters, so that none flies across another.
    add(AwardType::Experience, {goods.Experience});
    for (const auto& [id, count] : goods.Products) add(AwardType::Product, {id, count});
    add(AwardType::Gold, {goods.Gold});
    add(AwardType::Coins, {goods.Coins});
    add(AwardType::Premium, {goods.Premium});
    add(AwardType::Gems, {goods.Gems});
    return awards;
}

// The values 12 and 3 give `value_1` with "12" and `value_2` with "3": the numbers go out as
// strings.
Json ParamsJson(const std::vector<int>& values) {
    int number = 0;
    return ArrayOf(values, [&](int value) {
        return Json::Object{{"attribute_name", "value_" + std::to_string(++number)}, {"value", std::to_string(value)}};
    });
}

}  // namespace tarvello::server
