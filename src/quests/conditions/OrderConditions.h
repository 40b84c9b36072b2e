#pragma once

#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class IGameManager;
class IMapObjectsData;
class ISeaportOrderDeskService;
struct MetroOrderShippingSignal;
struct MetroOrderShuffledSignal;
struct NetworkMetroOrderTrain;
struct SeaportAward;
struct SignalSeaportOrderSent;

/// Null when the sector has none.
MapObjectPtr FindOrderDesk(const IGameManager& game, BusinessSectorsTypes sector);

/// A condition about the order desk of one sector: the Town's metro or the industry's seaport.
class IOrderDeskCondition {
public:
    virtual ~IOrderDeskCondition() = default;
    virtual BusinessSectorsTypes BusinessSector() const = 0;
};

/// Counts something about each order that is sent. For a sector without a desk it hears nothing.
class SentOrdersCondition : public CountingCondition, public IOrderDeskCondition {
public:
    void StartEvaluateCondition() final;

protected:
    using CountingCondition::CountingCondition;

    virtual void OnTrainSent(const NetworkMetroOrderTrain& train) = 0;
    virtual void OnShipSent(const SeaportAward& awards) = 0;

    /// Empty when the city has no such desk.
    std::string DeskName() const;

private:
    Inject<IGameManager> jGameManager{this};
    Inject<SignalSeaportOrderSent> jSignalSeaportOrderSent{this};
    Inject<MetroOrderShippingSignal> jMetroOrderShippingSignal{this};
};

class CompleteOrderDeskCondition final : public SentOrdersCondition {
public:
    BusinessSectorsTypes BusinessSector() const override { return static_cast<BusinessSectorsTypes>(Target(2)); }
    std::string Description() const override { return DescribeCount(DeskName()); }

private:
    void OnTrainSent(const NetworkMetroOrderTrain&) override { CountOrder(); }
    void OnShipSent(const SeaportAward&) override { CountOrder(); }
    void CountOrder();
};

class ReceiveProductFromOrderCondition final : public SentOrdersCondition {
public:
    ReceiveProductFromOrderCondition() : SentOrdersCondition(3, 2) {}

    BusinessSectorsTypes BusinessSector() const override { return static_cast<BusinessSectorsTypes>(Target(1)); }
    std::string Description() const override;

private:
    void OnTrainSent(const NetworkMetroOrderTrain& train) override;
    void OnShipSent(const SeaportAward& awards) override;
};

/// Its target is the desk's building type.
class ShuffleOrderTableCondition final : public Condition, public IOrderDeskCondition {
public:
    BusinessSectorsTypes BusinessSector() const override;
    void StartEvaluateCondition() override;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override { return OneStep(Target(1)); }

private:
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<ISeaportOrderDeskService> jSeaportOrderDeskService{this};
    Inject<MetroOrderShuffledSignal> jMetroOrderShuffleSignal{this};
};

}  // namespace tarvello
