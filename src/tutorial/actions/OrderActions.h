#pragma once

#include "tutorial/TutorialAction.h"

namespace tarvello {

struct MetroSlotItemModel;
struct SignalOnBuyMissingProductsAction;
struct SignalOnCityOrderAwardTaken;
struct SignalOnOrderTruckTripFinished;
struct SignalSeaportOrderSent;

/// Until the server has paid for that order.
class CompleteSeaportOrderTutorialAction final : public TutorialAction {
public:
    TutorialAction& SetTargetOrderId(int orderId);
    std::string ToString() const override;

    int TargetOrderId = 0;

private:
    void Begin() override;

    Inject<SignalSeaportOrderSent> jSignalSeaportOrderSent{this};
};

/// Until the player has bought what is missing, which the highlighted button offers him.
class BuyMissingProductsTutorialAction final : public TutorialAction {
    void Begin() override;

    Inject<SignalOnBuyMissingProductsAction> jSignalOnBuyMissingProductsAction{this};
};

/// Until a wagon's door opens; passed over when it stands open on the reward.
class WaitForMetroDoorOpenAction final : public TutorialAction {
public:
    TutorialAction& SetMetroSlotModel(std::shared_ptr<MetroSlotItemModel> wagon);

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    std::shared_ptr<MetroSlotItemModel> _wagon;
};

// Nothing dispatches what these two wait for.

class TutorialActionCollectCityOrderReward final : public TutorialAction {
    void Begin() override;

    Inject<SignalOnCityOrderAwardTaken> jSignalOnCityOrderAwardTaken{this};
};

class TutorialActionWaitForOrderTruck final : public TutorialAction {
public:
    void SetParams(int truckPosition) { _truckPosition = truckPosition; }

private:
    void Begin() override;

    Inject<SignalOnOrderTruckTripFinished> jSignalOnOrderTruckTripFinished{this};

    int _truckPosition = 0;
};

}  // namespace tarvello
