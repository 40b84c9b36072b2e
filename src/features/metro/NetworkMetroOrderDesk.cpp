/*
 * Names the fields of the desk, its trains and their wagons for reading, and finds trains and
 * wagons by id or place. Each search walks the vectors from the start and returns a pointer into
 * them, which holds only until that vector changes.
 */
#include "features/metro/NetworkMetroOrderDesk.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void NetworkOrderSlot::Describe(Fields& fields) {
    fields("id", Id)("product_id", ProductId)("product_count", Count)("type", Type)("fill_status", IsFilled);
}

void NetworkMetroOrderTrain::Describe(Fields& fields) {
    fields("id", Id)("done_status", IsDone)("reward", Reward)("skip_price", SkipPrice)("skip_count", SkipCount);
    fields("waiting_start", WaitingStartTime)("waiting_end", WaitingEndTime)("left_time", LeftTime);
    fields("shuffle_start", ShuffleStartTime)("shuffle_end", ShuffleEndTime)("crates", OrderSlots);
}

NetworkOrderSlot* NetworkMetroOrderTrain::FindSlot(int slotId) {
    return FindBy(OrderSlots, &NetworkOrderSlot::Id, slotId);
}

void NetworkMetroOrderDesk::Describe(Fields& fields) {
    fields("trains", OrderTrains)("skip_price", SkipPrice)("skip_time", SkipTime)("timer", Timer);
}

NetworkMetroOrderTrain* NetworkMetroOrderDesk::FindTrain(int trainId) {
    return FindBy(OrderTrains, &NetworkMetroOrderTrain::Id, trainId);
}

NetworkMetroOrderTrain* NetworkMetroOrderDesk::FindParentTrain(int slotId) {
    // The first hit is enough, since no two trains share a wagon id.
    for (NetworkMetroOrderTrain& train : OrderTrains) {
        if (train.FindSlot(slotId)) return &train;
    }
    return nullptr;
}

int NetworkMetroOrderDesk::PlaceOf(int trainId) const {
    const NetworkMetroOrderTrain* train = FindBy(OrderTrains, &NetworkMetroOrderTrain::Id, trainId);
    // The distance from the vector's first element is the index, so the third train gives 2.
    return train ? static_cast<int>(train - OrderTrains.data()) : -1;
}

const NetworkMetroOrderTrain* NetworkMetroOrderDesk::TrainAt(int place) const {
    // With three trains, places 0 to 2 are valid, while 3 and -1 give null. The -1 of PlaceOf can
    // therefore be passed straight in.
    return place >= 0 && place < std::ssize(OrderTrains) ? &OrderTrains[place] : nullptr;
}

}  // namespace tarvello
