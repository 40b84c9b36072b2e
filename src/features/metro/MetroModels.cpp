/*
 * Carries a train from the server's form into the models that views watch, and answers which
 * wagons still need loading. An empty wagon does not need loading, and the questions about a whole
 * train rest on that.
 */
#include "features/metro/MetroModels.h"

#include "features/metro/NetworkMetroOrderDesk.h"
#include "platform/values/Find.h"

namespace tarvello {

void MetroSlotItemModel::SetEmpty() {
    Id = 0;
    IsEmpty = true;
    IsRewardItem = false;
    ProductData.Set({});
    IsFilled.Set(false);
}

void MetroOrderTrainModel::ParseNetworkModel(const NetworkMetroOrderTrain& train) {
    // The plain times are set before the reactive values, so that a listener reading them finds
    // the new train's.
    Id = train.Id;
    Reward = train.Reward;
    ShuffleStartTime = train.ShuffleStartTime;
    ShuffleEndTime = train.ShuffleEndTime;
    WaitingStartTime = train.WaitingStartTime;
    WaitingEndTime = train.WaitingEndTime;
    WaitingSkipPrice.Set(train.SkipPrice);
    WaitingLeftTime.Set(train.LeftTime);
    IsEmpty.Set(false);

    for (size_t index = 0; index < Slots.size(); ++index) {
        MetroSlotItemModel& wagon = *Slots[index];
        // With 5 wagons and 3 orders, wagons 3 and 4 become empty; orders beyond the last wagon
        // are not shown.
        wagon.IsEmpty = index >= train.OrderSlots.size();
        if (wagon.IsEmpty) continue;
        const NetworkOrderSlot& order = train.OrderSlots[index];
        wagon.Id = order.Id;
        wagon.IsPaid = order.IsFilled;
        wagon.IsFilled.Set(order.IsFilled);
        // The product comes last, so its listeners find the id and the filled state already up to
        // date.
        wagon.ProductData.SetAndNotify({order.ProductId, order.Count});
    }
}

void MetroOrderTrainModel::SetEmpty() {
    Id = 0;
    Reward = {};
    WaitingStartTime = WaitingEndTime = ShuffleStartTime = 0;
    IsEmpty.Set(true);
    WaitingSkipPrice.Set(0);
    ShuffleSkipPrice.Set(0);
    WaitingLeftTime.Set(0);
    for (const auto& wagon : Slots) wagon->SetEmpty();
}

bool MetroOrderTrainModel::AllSlotsLoaded() const {
    return std::ranges::none_of(Slots, &MetroSlotItemModel::NeedsLoading);
}

bool MetroOrderTrainModel::IsLastSlot(int slotId) const {
    // An emptied wagon has id 0, so 0 cannot name a real one.
    if (slotId == 0 || Slots.empty()) return false;
    // If 8 and 9 are unfilled, 8 is not the last; once 9 is filled, it is.
    return std::ranges::none_of(Slots,
                                [slotId](const auto& wagon) { return wagon->Id != slotId && wagon->NeedsLoading(); });
}

MetroSlotItemModel* MetroOrderTrainModel::FindSlot(int slotId) const {
    return FindPointerBy(Slots, &MetroSlotItemModel::Id, slotId).get();
}

}  // namespace tarvello
