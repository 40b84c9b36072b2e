#pragma once

#include "model/attentions/BuildingAttentionPolicy.h"

namespace tarvello {

class ISeaportOrderDeskService;
struct SeaportOrderSlot;

/// The seaport also calls for attention while one of its orders could be sent.
class SeaportAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;

private:
    AttentionsTypes OrderDeskAttention() const;
    bool CanBeSent(const SeaportOrderSlot& slot) const;

    Inject<ISeaportOrderDeskService> jSeaportService{this};
};

}  // namespace tarvello
