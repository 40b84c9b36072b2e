#pragma once

#include "features/metro/states/MetroTrainState.h"

namespace tarvello {

/// The train stands at the platform, and the player loads it or sends it for other orders.
class IdleMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateEnter() override;
    void OnStateExit() override;

private:
    using WagonPtr = std::shared_ptr<MetroSlotItemModel>;

    void OnSlotClicked(const WagonPtr& wagon);
    Routine LoadSlotProducts(WagonPtr wagon);
    void SetControlsInteractable(bool isInteractable);
};

/// The loaded train comes back with gold in its first wagon.
class RewardMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateEnter() override;

private:
    MetroSlotItemModel& RewardWagon() const;
    Routine ShowRewardTrain();
    void OnCollectRewardClicked();
};

/// The train leaves for good, and the server names the next.
class ShippingMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateEnter() override { Run(Ship()); }

private:
    Routine Ship();
};

}  // namespace tarvello
