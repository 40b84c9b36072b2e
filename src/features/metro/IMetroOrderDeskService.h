#pragma once

#include <memory>

#include "core/framework/IGameService.h"
#include "platform/reactive/Async.h"

namespace tarvello {

struct MetroOrderTrainModel;
struct NetworkMetroOrderDesk;
struct NetworkMetroOrderTrain;

/// Keeps the metro's trains in step with the server. Each callback comes once the answer has become the desk.
class IMetroOrderDeskService : public IGameService {
public:
    using TrainReceived = Callback<const NetworkMetroOrderTrain&>;

    /// Does nothing, and never calls back, below the metro's level.
    virtual void UpdateOrderDesk(Callback<> onSuccess = {}) = 0;
    virtual void ShuffleOrder(int orderId, Callback<> onSuccess = {}) = 0;

    /// A price of 0 is a free skip, as after a video.
    virtual void SkipShuffleOrder(int orderId, int price, Callback<> onSuccess = {}) = 0;

    /// Calls back with the train that takes its place.
    virtual void ShippingOrder(int trainId, TrainReceived onSuccess = {}) = 0;

    /// Pays the price that the model shows now.
    virtual void SkipWaitingTime(const MetroOrderTrainModel& order, Callback<int> onComplete = {}) = 0;

    /// The products leave the warehouse at once.
    virtual void LoadSlotProducts(int orderSlotId, TrainReceived callback = {}) = 0;

    /// Done unless a shipping or a skip of that train is on its way. Until then the desk is out of date about it.
    virtual Async<> WhenSettled(int trainId) const = 0;

    /// Null until the desk has been loaded.
    std::shared_ptr<NetworkMetroOrderDesk> MetroOrderDesk;
};

}  // namespace tarvello
