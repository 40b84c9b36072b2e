#pragma once

#include "model/attentions/BuildingAttentionPolicy.h"

namespace tarvello {

class IMetroOrderDeskService;
class ITimerManager;
struct NetworkMetroOrderTrain;

/// Calls the player to the metro when the warehouse holds all that a train still wants.
class MetroAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;

private:
    AttentionsTypes CityOrderDeskAttention() const;
    bool IsEnoughProductsCount(const NetworkMetroOrderTrain& train) const;

    Inject<IMetroOrderDeskService> jMetroOrderDeskService{this};
    Inject<ITimerManager> jTimerManager{this};
};

}  // namespace tarvello
