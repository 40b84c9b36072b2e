/*
 * Keeps the four currency balances and the warehouse stock, and signals their changes. Currency
 * changes meet in Change, which stores a saturated result and dispatches it, with hard currency
 * passing through ChangeHardCurrency first to report spending. BuyItem checks a whole price before
 * it takes any part of it. Product changes edit the stock, log it and then announce it, a batch
 * being announced once at the end.
 */
#include "model/player/PlayerResources.h"

#include <algorithm>

#include "core/logging/IDebug.h"
#include "core/utilities/Extensions.h"
#include "model/prices/Price.h"
#include "model/products/ProductData.h"
#include "model/products/ProductRequirements.h"
#include "platform/values/Numbers.h"

namespace tarvello {

using CollectionExtensions::GetValuesString;

namespace {

// The sum is made in 64 bits and cut to the range of int, so 2147483647 plus 1 stays 2147483647.
// Zero is no lower limit here; callers must check for shortage themselves.
int Add(int& count, int64_t change) {
    return count = SaturatingCast<int>(count + change);
}

// The balance is stored before the dispatch, so a listener that reads it back sees the new amount.
void Change(int& balance, int64_t change, const Signal<int>& changed) {
    changed.Dispatch(Add(balance, change));
}

}  // namespace

void PlayerResources::InitPlayerResources(int soft, int hard, int gems, int gold, ProductCounts products) {
    _softCurrency = soft;
    _hardCurrency = hard;
    _kivoGemsCurrency = gems;
    _goldCurrency = gold;
    _products = std::move(products);
}

void PlayerResources::InitProducts(std::optional<ProductCounts> products, int capacity) {
    _warehouseCapacity = capacity;
    // With no list the stock set earlier stays, and only the capacity is new.
    if (!products) return jProductsAmountChanged->Dispatch();
    _products = std::move(*products);
}

bool PlayerResources::IsEnoughtForBuy(const Price& price) const {
    // The shared check covers the soft and hard parts; products and gold are added here. Parts
    // that the price type does not name are ignored, even if their amounts are set.
    return IsEnoughtForBuyOnlyGold(price) && (!price.IsNeedProducts() || CheckProductsEnought(price.ProductsPrice)) &&
           (!price.IsNeedGold() || _goldCurrency >= price.GoldPrice);
}

bool PlayerResources::IsEnoughtForBuyOnlyGold(const Price& price) const {
    return (!price.IsNeedSoft() || _softCurrency >= price.SoftPrice) &&
           (!price.IsNeedHard() || HardCurrency() >= price.HardPrice);
}

bool PlayerResources::BuyItem(const Price& price) {
    // The full check comes before the first deduction, so a price of coins and products never
    // takes the coins and then fails on the products.
    if (!IsEnoughtForBuy(price)) {
        jDebug->Log("Not enought currency for buy!");
        return false;
    }

    // Widening before the minus sign keeps the negation in range for every int.
    if (price.IsNeedSoft()) Change(_softCurrency, -int64_t{price.SoftPrice}, *jSoftChanged);
    if (price.IsNeedHard()) ChangeHardCurrency(-int64_t{price.HardPrice});
    if (price.IsNeedProducts()) RemoveProducts(price.ProductsPrice);
    if (price.IsNeedGold()) Change(_goldCurrency, -int64_t{price.GoldPrice}, *jGoldChanged);
    return true;
}

bool PlayerResources::BuyHardCurrency(int count) {
    // Bad counts throw here, unlike the soft and gem versions, which log. Callers that do work
    // afterwards rely on the throw to stop them.
    if (count < 0) throw std::invalid_argument("Hard count is less zero!");
    if (_hardCurrency < count) throw std::invalid_argument("Not enought hard currency!");
    ChangeHardCurrency(-count);
    return true;
}

bool PlayerResources::BuySoftCurrency(int count) {
    if (IsNegative(count, "soft count is less zero!")) return false;
    // A shortage is logged but the payment goes on: 10 coins less 15 leaves -5, and the result is
    // still true.
    if (_softCurrency < count) jDebug->LogError("user doesn't have enought soft");
    Change(_softCurrency, -count, *jSoftChanged);
    return true;
}

bool PlayerResources::BuyKivoGems(int count) {
    if (IsNegative(count, "Kivo gems count is less zero!")) return false;
    if (_kivoGemsCurrency < count) jDebug->LogError("user doesn't have enought kivo gems");
    Change(_kivoGemsCurrency, -count, *jGemsChanged);
    return true;
}

void PlayerResources::RemoveHardCurrency(int count) {
    if (!IsNegative(count, "hard count is less than zero!")) ChangeHardCurrency(-count);
}

void PlayerResources::RemoveGoldCurrency(int count) {
    if (!IsNegative(count, "gold count is less than zero!")) Change(_goldCurrency, -count, *jGoldChanged);
}

void PlayerResources::AddSoftCurrency(int count) {
    if (count < 0) jDebug->LogError("soft count is less zero!");
    Change(_softCurrency, count, *jSoftChanged);
}

void PlayerResources::AddHardCurrency(int count) {
    if (count < 0) jDebug->LogError("hard count is less zero!");
    ChangeHardCurrency(count);
}

void PlayerResources::AddGoldCurrency(int count) {
    // A negative amount is refused here, whereas the soft, hard and gem versions log it and apply
    // it all the same.
    if (!IsNegative(count, "gold count is less zero!")) Change(_goldCurrency, count, *jGoldChanged);
}

void PlayerResources::AddKivoGems(int count) {
    if (count < 0) jDebug->LogError("Kivo gems count is less zero!");
    Change(_kivoGemsCurrency, count, *jGemsChanged);
}

int PlayerResources::ProductsCount() const {
    int total = 0;
    // Saturates like the balances, so a very large stock cannot wrap to a negative total.
    for (const auto& [product, count] : _products) Add(total, count);
    return total;
}

std::pair<Id_Product, int> PlayerResources::GetProductByIndex(int index) const {
    // An index outside the stock gives the pair of -1 and -1 instead of an error.
    if (index < 0 || index >= GetProductsTypesCount()) return {Id_Product{-1}, -1};
    return *std::next(_products.begin(), index);
}

bool PlayerResources::HasEnoughProduct(Id_Product product, int amount) const {
    // The product must have an entry, so asking for 0 of one that was never held gives false.
    return _products.Contains(product) && GetProductCount(product) >= amount;
}

// A need of none is met, even if the warehouse never held the product.
bool PlayerResources::CheckProductsEnought(const ProductCounts& products) const {
    return std::ranges::all_of(
        products, [this](const auto& need) { return need.second == 0 || HasEnoughProduct(need.first, need.second); });
}

bool PlayerResources::HasEnoughProductsForUpgrade(const std::vector<ProductForUpgrade>& products) const {
    return std::ranges::all_of(products, [this](const ProductForUpgrade& need) {
        // A need already marked as loaded counts as met, whatever the warehouse holds.
        return need.IsLoaded || HasEnoughProduct(need.ProductID, need.ProductsCount);
    });
}

void PlayerResources::AddProduct(Id_Product product, int amount, bool withNotification) {
    Add(_products[product], amount);
    LogWarehouse("AddProduct", fmt::format("{}:{}", product, amount));
    // Without notification the stock changes silently, and the caller must see to it that
    // listeners learn of it.
    if (withNotification) AnnounceProducts();
}

void PlayerResources::AddProducts(const ProductCounts& products) {
    for (const auto& [product, count] : products) Add(_products[product], count);
    LogWarehouse("AddProducts", GetValuesString(products));
    AnnounceProducts();
}

void PlayerResources::RemoveProduct(Id_Product product, int amount) {
    if (!HasEnoughProduct(product, amount)) {
        return jDebug->LogError(
            fmt::format("Warehouse: Player doesn't have enough products <b>[{}:{}]</b>", product, amount));
    }

    // An entry that falls to zero is dropped, so it no longer shows up among the product types.
    // The bulk removal below leaves such entries at 0.
    if (Add(_products[product], -int64_t{amount}) == 0) _products.Remove(product);
    AnnounceProducts();
    LogWarehouse("RemoveProduct", fmt::format("{}:{}", product, amount));
}

void PlayerResources::RemoveProducts(const ProductCounts& products) {
    const std::string what = GetValuesString(products);
    // All needs are checked before any is taken, so a refused batch leaves the stock untouched.
    if (!CheckProductsEnought(products)) {
        jDebug->LogError("Warehouse: Player doesn't have enough products [" + what + "]");
        return jProductsAmountChanged->Dispatch();
    }

    for (const auto& [product, count] : products) {
        // The check lets a need of 0 pass for a product never held; indexing it here would add an
        // empty entry.
        if (count != 0) Add(_products[product], -int64_t{count});
    }
    jProductsChanged->Dispatch(_products);
    LogWarehouse("Remove Products", what);
    jProductsAmountChanged->Dispatch();
}

void PlayerResources::RemoveProducts(const std::vector<ProductData>& products) {
    ProductCounts counts;
    // Repeated products are summed first. Needs of 3 and 2 for one product are checked as 5, so a
    // stock of 4 is refused, though each alone would pass.
    for (const auto& [product, count] : products) Add(counts[product], count);
    RemoveProducts(counts);
}

bool PlayerResources::IsNegative(int count, std::string_view complaint) const {
    if (count < 0) jDebug->LogError(complaint);
    return count < 0;
}

void PlayerResources::ChangeHardCurrency(int64_t change) {
    // Dispatched before the change, so listeners can still read the old balance. The amount is
    // sent as a positive number.
    if (change < 0) jHardConsumed->Dispatch(SaturatingCast<int>(-change));
    Change(_hardCurrency, change, *jHardChanged);
}

void PlayerResources::LogWarehouse(std::string_view operation, const std::string& what) const {
    jDebug->Log(fmt::format("Warehouse: {}: <b>[{}]</b> CurrentProducts: <b>{}</b>", operation, what,
                            GetValuesString(_products)));
}

void PlayerResources::AnnounceProducts() const {
    jProductsChanged->Dispatch(_products);
    jProductsAmountChanged->Dispatch();
}

}  // namespace tarvello
