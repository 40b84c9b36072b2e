/*
 * Adds an order desk attention to the basic and upgrade ones when some slot in the service's
 * collection could be sent now. A slot qualifies when it isn't shuffling and the player holds
 * enough for each item it asks for.
 */
#include "features/seaport/SeaportAttentionPolicy.h"

#include "features/seaport/IOrderDeskMapBuilding.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"

namespace tarvello {

AttentionData SeaportAttentionPolicy::CalculateAttention() {
    return {OrderDeskAttention() | BasicAttention() | UpgradeAttention()};
}

AttentionsTypes SeaportAttentionPolicy::OrderDeskAttention() const {
    if (BuildingModel<IOrderDeskMapBuilding>().OrderDeskSectorType() != BusinessSectorsTypes::HeavyIndustry)
        return AttentionsTypes::None;

    const int ready =
        jSeaportService->SeaportCollection.FindIndex([this](const auto& slot) { return CanBeSent(slot); });
    // Index 0 is a valid hit; only -1 means that no slot is ready.
    return ready >= 0 ? AttentionsTypes::OrderDesk : AttentionsTypes::None;
}

bool SeaportAttentionPolicy::CanBeSent(const SeaportOrderSlot& slot) const {
    return !slot.IsShuffling() && std::ranges::all_of(slot.ProductOrderItems, [this](const auto& item) {
        return jPlayerProfile->PlayerResources().GetProductCount(item.ProductID) >= item.Count;
    });
}

}  // namespace tarvello
