#pragma once

#include "model/products/ProductData.h"
#include "platform/math/Vectors.h"
#include "platform/reactive/ReactiveCommand.h"

namespace tarvello {

struct NetworkMetroOrderTrain;

/// What one wagon's view shows.
struct MetroSlotItemModel {
    void SetEmpty();
    bool IsOpened() const { return OpenDoorStatus.Value(); }
    bool IsClosed() const { return !IsOpened(); }
    bool NeedsLoading() const { return !IsEmpty && !IsFilled.Value(); }

    int Id = 0;
    bool IsEmpty = true;  ///< The train has no use for this wagon.
    bool IsPaid = false;  ///< Its products have left the warehouse, though its door may still be closing.
    bool IsRewardItem = false;
    ReactiveProperty<tarvello::ProductData> ProductData{{}};
    ReactiveProperty<bool> IsFilled{false};
    ReactiveProperty<bool> Interactable{false};
    ReactiveProperty<Vec3> WorldPosition;
    ReactiveCommand<> Clicked;
    ReactiveCommand<bool> OpenDoorCommand;
    ReactiveProperty<bool> OpenDoorStatus{false};  ///< Set when the door has come to rest; setting it false slams it.
};

/// What one train's view shows. Its times are on the game clock, with 0 for none.
struct MetroOrderTrainModel {
    /// Leaves the shuffle's price as it is.
    void ParseNetworkModel(const NetworkMetroOrderTrain& train);
    void SetEmpty();
    bool AllSlotsLoaded() const;
    bool IsWaiting() const { return WaitingLeftTime.Value() > 0; }

    /// Whether no other wagon is still to be loaded.
    bool IsLastSlot(int slotId) const;
    MetroSlotItemModel* FindSlot(int slotId) const;
    bool ContainsSlot(int slotId) const { return slotId != 0 && FindSlot(slotId); }

    int Id = 0;
    ProductData Reward;
    ReactiveProperty<bool> IsEmpty{false};
    std::vector<std::shared_ptr<MetroSlotItemModel>> Slots;

    int64_t WaitingStartTime = 0;
    int64_t WaitingEndTime = 0;
    ReactiveProperty<int> WaitingLeftTime{0};
    ReactiveProperty<int> WaitingSkipPrice{0};
    ReactiveProperty<bool> WaitingActive{false};
    ReactiveProperty<bool> SkipWaitingInteractable{false};
    ReactiveCommand<> SkipWaitingClicked;

    ReactiveProperty<bool> ShuffleVisible{false};
    ReactiveProperty<bool> ShuffleInteractable{false};
    ReactiveCommand<> ShuffleClicked;

    int64_t ShuffleStartTime = 0;
    int64_t ShuffleEndTime = 0;
    ReactiveProperty<int> ShuffleLeftTime{0};
    ReactiveProperty<int> ShuffleSkipPrice{0};
    ReactiveProperty<bool> ShuffleWaitPanelActive{false};
    ReactiveProperty<bool> SkipShuffleInteractable{false};
    ReactiveCommand<> SkipShuffleByCurrencyClicked;
};

}  // namespace tarvello
