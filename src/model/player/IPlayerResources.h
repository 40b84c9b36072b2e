#pragma once

#include <optional>

#include "core/game/CurencyType.h"
#include "core/values/ModelIds.h"

namespace tarvello {

struct Price;
struct ProductData;
struct ProductForUpgrade;

/// The player's wallet and warehouse. The server owns the true balances: they are read once, and the game then repeats
/// here whatever it does there. A negative amount is logged as an error.
class IPlayerResources {
public:
    virtual ~IPlayerResources() = default;

    /// Dispatches nothing.
    virtual void InitPlayerResources(int soft, int hard, int gems, int gold, ProductCounts products) = 0;
    /// Without products it keeps those that it has, and says that their amount has changed.
    virtual void InitProducts(std::optional<ProductCounts> products, int capacity) = 0;

    virtual int SoftCurrency() const = 0;
    virtual int HardCurrency() const = 0;
    virtual int GoldCurrency() const = 0;
    virtual int KivoGems() const = 0;

    virtual bool IsEnoughtForBuy(const Price& price) const = 0;
    /// Despite its name, it looks only at the soft and the hard currency.
    virtual bool IsEnoughtForBuyOnlyGold(const Price& price) const = 0;

    /// Pays all of the price or none of it.
    virtual bool BuyItem(const Price& price) = 0;
    /// Throws `std::invalid_argument` unless the player has that much.
    virtual bool BuyHardCurrency(int count) = 0;

    // These four may take a balance below 0.
    virtual bool BuySoftCurrency(int count) = 0;
    virtual bool BuyKivoGems(int count) = 0;
    virtual void RemoveHardCurrency(int count) = 0;
    virtual void RemoveGoldCurrency(int count) = 0;

    virtual void AddSoftCurrency(int count) = 0;
    virtual void AddHardCurrency(int count) = 0;
    virtual void AddGoldCurrency(int count) = 0;
    virtual void AddKivoGems(int count) = 0;

    virtual int WarehouseCapacity() const = 0;
    /// An entry may have the count 0.
    virtual const ProductCounts& PlayerProducts() const = 0;
    virtual int ProductsCount() const = 0;
    bool IsWarehouseFull() const { return ProductsCount() >= WarehouseCapacity(); }
    bool IsCanPlaceToWarehouse(int count) const { return WarehouseCapacity() >= int64_t{count} + ProductsCount(); }
    int GetProductCount(Id_Product product) const { return PlayerProducts().ValueOr(product); }
    int GetProductsTypesCount() const { return static_cast<int>(PlayerProducts().size()); }
    /// (-1, -1) past the end.
    virtual std::pair<Id_Product, int> GetProductByIndex(int index) const = 0;

    /// False for a product without an entry, whatever the amount.
    virtual bool HasEnoughProduct(Id_Product product, int amount) const = 0;
    virtual bool CheckProductsEnought(const ProductCounts& products) const = 0;
    virtual bool HasEnoughProductsForUpgrade(const std::vector<ProductForUpgrade>& products) const = 0;

    // They do not look at the capacity.
    virtual void AddProduct(Id_Product product, int amount, bool withNotification = true) = 0;
    virtual void AddProducts(const ProductCounts& products) = 0;

    // With too few, they change nothing. Only the first erases an entry that it empties.
    virtual void RemoveProduct(Id_Product product, int amount) = 0;
    virtual void RemoveProducts(const ProductCounts& products) = 0;
    virtual void RemoveProducts(const std::vector<ProductData>& products) = 0;

    /// Spent on what the server has yet to confirm. It leaves the wallet with the answer, and buys nothing else.
    int OwedHardCurrency = 0;
};

}  // namespace tarvello
