#pragma once

#include <map>

#include "server/balance/Balance.h"

namespace tarvello::server {

/// Counts by product id.
Json ProductsJson(const ProductList& products);
Json ProductsJson(const std::map<int, int>& products);

Json PriceJson(const Goods& price);
Json AwardsJson(const Goods& goods);

/// The numbers of an award or a condition.
Json ParamsJson(const std::vector<int>& values);

}  // namespace tarvello::server
