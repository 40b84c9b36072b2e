/*
 * Declares two families of counting conditions with opposite sources. AttractionCondition fixes
 * the order of evaluation: check the count first, and call Listen only if it falls short.
 * AuctionCondition fixes that nothing is listened to, so its subclasses do their whole work in
 * InitLocalStateData.
 */
#pragma once

#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class IFoodSupplyService;
class IGameManager;
struct BazaarBuyLootBoxSignal;
struct BazaarBuyProductSignal;
struct SignalOnFreeSpinCompleted;
struct SignalOnPlayerWinBurgers;

/// Listens to one of the special buildings, unless the server's count meets it already.
class AttractionCondition : public CountingCondition {
public:
    // Final, so that no subclass can skip the check; a new kind supplies Listen instead.
    void StartEvaluateCondition() final {
        if (!CheckIsAchieved()) Listen();
    }

protected:
    using CountingCondition::CountingCondition;
    // Called once the count has been found too low. Listeners must be added under _waiting, or
    // they would outlive the met condition.
    virtual void Listen() = 0;
};

// Adds one for each cooking signal, whatever was cooked.
class FoodSupplyCookMealsCondition final : public AttractionCondition {
    void Listen() override;

    Inject<IFoodSupplyService> jFoodSupplyService{this};
};

/// Keeps the highest percentage that the bar has shown.
class FoodSupplyFillBarCondition final : public AttractionCondition {
    void Listen() override;

    Inject<IFoodSupplyService> jFoodSupplyService{this};
};

// Counts loot boxes bought, whatever their price; BazaarSpendGoldBarCondition counts the price.
class BazaarPurchaseLootBoxCondition final : public AttractionCondition {
    void Listen() override;

    Inject<BazaarBuyLootBoxSignal> jBazaarBuyLootBoxSignal{this};
};

// Counts the units bought of one product, and ignores purchases of others.
class BazaarPurchaseProductCondition final : public AttractionCondition {
public:
    // The second target is the amount and the first is the product, so targets of 7 and 20 ask for
    // 20 units of product 7.
    BazaarPurchaseProductCondition() : AttractionCondition(2, 1) {}
    std::string Description() const override;

private:
    void Listen() override;

    Inject<BazaarBuyProductSignal> jBazaarBuyProductSignal{this};
};

// Adds up prices, so one purchase can move the count by more than one. It needs both signals,
// since products and loot boxes are announced separately.
class BazaarSpendGoldBarCondition final : public AttractionCondition {
    void Listen() override;

    Inject<BazaarBuyProductSignal> jBazaarBuyProductSignal{this};
    Inject<BazaarBuyLootBoxSignal> jBazaarBuyLootBoxSignal{this};
};

class UseCasinoFreeSpinCondition final : public AttractionCondition {
public:
    // Overridden because the subject is the casino found in the city, and not one of the targets.
    Requirement GetConditionRequirement() const override;

private:
    void Listen() override;

    Inject<IGameManager> jGameManager{this};
    Inject<SignalOnFreeSpinCompleted> jSignalOnFreeSpinCompleted{this};
};

// Counts wins one at a time and reports each step on the way to the target.
class WinBurgerGameCondition final : public AttractionCondition {
    void Listen() override;

    Inject<SignalOnPlayerWinBurgers> jSignalOnPlayerWinBurgers{this};
};

/// The game has no auction to listen to, so only the city's statistics can meet the kinds below.
class AuctionCondition : public CountingCondition {
public:
    // Final, since starting to listen is not possible for any auction kind; it logs an error
    // instead.
    void StartEvaluateCondition() final;
};

// Its count is the number of items sold, taken from the city's statistics.
class AuctionSalesCondition final : public AuctionCondition {
    void InitLocalStateData() override;
};

class AuctionPurchaseCondition final : public AuctionCondition {
    void InitLocalStateData() override;
};

// Measures the coins earned by selling, not the number of sales.
class AuctionGetCoinsCondition final : public AuctionCondition {
    void InitLocalStateData() override;
};

class AuctionSpendCoinsCondition final : public AuctionCondition {
    void InitLocalStateData() override;
};

}  // namespace tarvello
