#pragma once

#include "core/framework/IGameService.h"
#include "features/seaport/ReactiveSeaportCollection.h"

namespace tarvello {

/// Keeps the seaport's orders in step with the server. A slot is named by its `ServerPosition`, and must exist.
class ISeaportOrderDeskService : public IGameService {
public:
    virtual void LoadSeaportOrders(Callback<const NetworkSeaportOrderDesk&> resultCallback = {}) = 0;

    /// The reward comes with the answer. The order's products are the caller's to remove.
    virtual void SendOrder(int position) = 0;
    virtual void RemoveProducts(int position) = 0;

    virtual void StartShuffleOrder(int position, Callback<> resultCallback) = 0;

    /// A price is the caller's to pay.
    virtual void SkipShuffleOrderWaiting(int position, bool skipByAds, Callback<> resultCallback) = 0;

    /// Null when there is none.
    SeaportSlotPtr GetSlot(int position) const {
        return SeaportCollection.FindBy(&SeaportOrderSlot::ServerPosition, position);
    }

    /// Of the slot's wait, in seconds.
    float GetTimeLeft(int position) const {
        const SeaportSlotPtr slot = GetSlot(position);
        return slot ? static_cast<float>(slot->ShuffleTimeLeft.Value()) : 0;
    }

    /// Empty until the desk has been loaded.
    ReactiveSeaportCollection SeaportCollection;
    int ShuffleTime = 0;

    /// The slot was shuffled, or its wait has ended or been skipped.
    Signal<SeaportSlotPtr> OnSeaportSlotShuffleUpdated;
};

}  // namespace tarvello
