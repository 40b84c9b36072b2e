/*
 * Plain data for a desk of orders, each with its size, reward, products and waiting time. Every
 * Describe pairs a key of the format with the member that holds it, so renaming a member leaves
 * the format alone, while changing a key string does not.
 */
#pragma once

#include "core/values/ModelIds.h"
#include "platform/values/Enum.h"

// A format in which orders are loaded piece by piece. No request answers in it.
namespace tarvello {

NAMED_ENUM(OrderSizeType, None, Small, Medium, Large, Grand);

struct SeaportOrderReward {
    void Describe(auto& fields) {
        fields("product_id", ProductId)("products_count", ProductsCount);
        fields("soft_currency", SoftCurrency)("hard_currency", HardCurrency);
    }

    int ProductId = 0;
    int ProductsCount = 0;
    int SoftCurrency = 0;
    int HardCurrency = 0;
};

struct SeaportOrderProduct {
    void Describe(auto& fields) {
        fields("id", Id)("product_id", ProductId);
        fields("loaded_products", LoadedProducts)("required_products", RequiredProducts);
    }

    // The match is exact: 3 loaded of 3 required is filled and 2 of 3 is not. A product that
    // requires 0 and has 0 loaded counts as filled.
    bool IsFilled() const { return LoadedProducts == RequiredProducts; }

    int Id = 0;
    int ProductId = 0;
    int LoadedProducts = 0;
    int RequiredProducts = 0;
};

struct SeaportOrder {
    void Describe(auto& fields) {
        fields("order_id", OrderId)("order_size", OrderSize)("order_reward", OrderReward)("products", Products);
        fields("waiting_time", WaitingTime)("skip_waiting_price", SkipWaitingPrice);
    }

    int OrderId = 0;
    OrderSizeType OrderSize = OrderSizeType::None;
    SeaportOrderReward OrderReward;
    std::vector<SeaportOrderProduct> Products;
    int WaitingTime = 0;
    int SkipWaitingPrice = 0;
};

struct SeaportOrderDeskNotRealized {
    void Describe(auto& fields) { fields("orders", Orders); }

    // Each order also carries its own OrderId; nothing in this type ties that to the map's key.
    OrderedMap<int, SeaportOrder> Orders;
};

}  // namespace tarvello
