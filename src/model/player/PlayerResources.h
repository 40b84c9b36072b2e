/*
 * Declares the player's wallet and warehouse. Balances and stock are private and change through
 * the methods, which send the matching signals; the initial fill of the balances is the silent
 * exception. Callers that must not overspend ask the IsEnought and HasEnough methods first,
 * because some of the spending methods do not refuse a shortage.
 */
#pragma once

#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IDebug;

class PlayerResources final : public IPlayerResources, public Injectable {
public:
    // Replaces everything at once without a signal, so listeners must read the starting values
    // themselves.
    void InitPlayerResources(int soft, int hard, int gems, int gold, ProductCounts products) override;
    void InitProducts(std::optional<ProductCounts> products, int capacity) override;

    int SoftCurrency() const override { return _softCurrency; }
    // With 100 held and 30 owed this reports 70. The stored balance keeps the full 100.
    int HardCurrency() const override { return _hardCurrency - OwedHardCurrency; }
    int GoldCurrency() const override { return _goldCurrency; }
    int KivoGems() const override { return _kivoGemsCurrency; }

    bool IsEnoughtForBuy(const Price& price) const override;
    bool IsEnoughtForBuyOnlyGold(const Price& price) const override;
    // Returns false and takes nothing when any needed part is short.
    bool BuyItem(const Price& price) override;
    // Never returns false: a negative count or too small a balance throws.
    bool BuyHardCurrency(int count) override;
    bool BuySoftCurrency(int count) override;
    bool BuyKivoGems(int count) override;
    // Refuses only a negative count. It does not compare with the balance, which can therefore
    // fall below zero.
    void RemoveHardCurrency(int count) override;
    void RemoveGoldCurrency(int count) override;
    void AddSoftCurrency(int count) override;
    void AddHardCurrency(int count) override;
    void AddGoldCurrency(int count) override;
    void AddKivoGems(int count) override;

    int WarehouseCapacity() const override { return _warehouseCapacity; }
    // A reference to the live stock, so later changes show through it. Copy it before looping if
    // the loop adds or removes products.
    const ProductCounts& PlayerProducts() const override { return _products; }
    int ProductsCount() const override;
    // The index follows the stock's own order and can point to another product after an entry is
    // added or dropped.
    std::pair<Id_Product, int> GetProductByIndex(int index) const override;
    bool HasEnoughProduct(Id_Product product, int amount) const override;
    bool CheckProductsEnought(const ProductCounts& products) const override;
    bool HasEnoughProductsForUpgrade(const std::vector<ProductForUpgrade>& products) const override;
    void AddProduct(Id_Product product, int amount, bool withNotification) override;
    void AddProducts(const ProductCounts& products) override;
    void RemoveProduct(Id_Product product, int amount) override;
    void RemoveProducts(const ProductCounts& products) override;
    // Merges repeated products, then does the same as the version above.
    void RemoveProducts(const std::vector<ProductData>& products) override;

private:
    /// Logs the complaint when it is.
    bool IsNegative(int count, std::string_view complaint) const;
    // The way for every change of hard currency after the initial fill, so that spending is always
    // reported.
    void ChangeHardCurrency(int64_t change);
    void LogWarehouse(std::string_view operation, const std::string& what) const;
    void AnnounceProducts() const;

    Inject<IDebug> jDebug{this};
    Inject<SignalOnSoftCurrencyStateChanged> jSoftChanged{this};
    Inject<SignalOnHardCurrencyConsumed> jHardConsumed{this};
    Inject<SignalOnHardCurrencyStateChanged> jHardChanged{this};
    Inject<SignalOnGoldCurrencyStateChanged> jGoldChanged{this};
    Inject<SignalOnKivoGemsStateChanged> jGemsChanged{this};
    Inject<SignalOnProductsStateChanged> jProductsChanged{this};
    Inject<SignalWarehouseProductsAmountChanged> jProductsAmountChanged{this};

    int _softCurrency = 0;
    int _hardCurrency = 0;
    int _kivoGemsCurrency = 0;
    int _goldCurrency = 0;
    int _warehouseCapacity = 0;
    // May hold entries with a count of 0, so having an entry does not mean having the product.
    ProductCounts _products;
};

}  // namespace tarvello
