/*
 * Runs the tutorial steps that wait for the outcome of orders, purchases and the metro. Each one
 * attaches to signals in Begin and completes when a matching one arrives; two of them also lead
 * the player through purchases. Values such as the order, wagon or truck have to be set before the
 * step starts.
 */
#include "tutorial/actions/OrderActions.h"

#include "features/metro/MetroModels.h"
#include "features/metro/MetroSignals.h"
#include "features/seaport/SeaportSignals.h"
#include "model/analytics/AnalyticsSignals.h"

namespace tarvello {

TutorialAction& CompleteSeaportOrderTutorialAction::SetTargetOrderId(int orderId) {
    TargetOrderId = orderId;
    return *this;
}

std::string CompleteSeaportOrderTutorialAction::ToString() const {
    return fmt::format("{} TargetOrderId:{}", TutorialAction::ToString(), TargetOrderId);
}

void CompleteSeaportOrderTutorialAction::Begin() {
    Listen(*jSignalSeaportOrderSent, [this](const SeaportSlotPtr& slot) {
        // Other orders may be sent meanwhile; they leave the step waiting.
        if (slot->OrderId.Value == TargetOrderId) DoCompleteAction();
    });
}

void BuyMissingProductsTutorialAction::Begin() {
    LeadThroughPurchases();
    CompleteOn(*jSignalOnBuyMissingProductsAction);
}

TutorialAction& WaitForMetroDoorOpenAction::SetMetroSlotModel(std::shared_ptr<MetroSlotItemModel> wagon) {
    _wagon = std::move(wagon);
    return *this;
}

bool WaitForMetroDoorOpenAction::IsAlreadyDone() {
    // Both are required: an open door on a wagon that is not the reward item still has to be
    // waited for.
    return _wagon->IsRewardItem && _wagon->IsOpened();
}

// The door may be on its way already, and then only its coming to rest is still to be heard.
void WaitForMetroDoorOpenAction::Begin() {
    // Both signals carry the direction of the door, and false, a closing one, is ignored.
    // Whichever of the two first reports true completes the step.
    const auto onDoor = [this](bool opens) {
        if (opens) DoCompleteAction();
    };
    Listen(_wagon->OpenDoorCommand.Executed, onDoor);
    Listen(_wagon->OpenDoorStatus.Changed, onDoor);
}

void TutorialActionCollectCityOrderReward::Begin() {
    CompleteOn(*jSignalOnCityOrderAwardTaken);
}

void TutorialActionWaitForOrderTruck::Begin() {
    LeadThroughPurchases();
    Listen(*jSignalOnOrderTruckTripFinished, [this](int truck) {
        // The signal carries a truck number, and trips of other trucks are passed over.
        if (truck == _truckPosition) DoCompleteAction();
    });
}

}  // namespace tarvello
