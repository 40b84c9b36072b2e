#pragma once

#include "model/products/ProductData.h"

namespace tarvello {

/// A wagon. Its id is unique on the whole desk.
struct NetworkOrderSlot {
    void Describe(Fields& fields);

    int Id = 0;
    Id_Product ProductId;
    int Count = 0;
    int Type = 0;
    bool IsFilled = false;
};

/// Its times are on the game clock, with 0 for none.
struct NetworkMetroOrderTrain {
    void Describe(Fields& fields);
    NetworkOrderSlot* FindSlot(int slotId);

    int Id = 0;
    bool IsDone = false;
    ProductData Reward;  ///< Its count is paid in gold.
    int SkipPrice = 0;
    int SkipCount = 0;
    int64_t WaitingStartTime = 0;
    int64_t WaitingEndTime = 0;
    int LeftTime = 0;  ///< Seconds of waiting, when the server answered.
    int64_t ShuffleStartTime = 0;
    int64_t ShuffleEndTime = 0;
    std::vector<NetworkOrderSlot> OrderSlots;
};

struct NetworkMetroOrderDesk {
    void Describe(Fields& fields);
    NetworkMetroOrderTrain* FindTrain(int trainId);
    NetworkMetroOrderTrain* FindParentTrain(int slotId);

    // A place is an index into the trains; -1 and null stand for none.
    int PlaceOf(int trainId) const;
    const NetworkMetroOrderTrain* TrainAt(int place) const;

    std::vector<NetworkMetroOrderTrain> OrderTrains;
    int SkipPrice = 0;
    int SkipTime = 0;
    int Timer = 0;
};

}  // namespace tarvello
