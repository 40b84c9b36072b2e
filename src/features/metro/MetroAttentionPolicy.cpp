/*
 * Adds the metro's call to whatever attention the building has already, by joining the two sets of
 * flags. The trains are tried in the desk's order, and the first that can be filled settles it.
 */
#include "features/metro/MetroAttentionPolicy.h"

#include "core/time/ITimerManager.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"

namespace tarvello {

AttentionData MetroAttentionPolicy::CalculateAttention() {
    return {CityOrderDeskAttention() | BuildingAttentionPolicy::CalculateAttention().AttentionType};
}

// The trains behind one that is being shuffled do not count.
AttentionsTypes MetroAttentionPolicy::CityOrderDeskAttention() const {
    if (!jMetroOrderDeskService->MetroOrderDesk) return AttentionsTypes::None;
    for (const NetworkMetroOrderTrain& train : jMetroOrderDeskService->MetroOrderDesk->OrderTrains) {
        // An empty train must stop here, since all_of below would hold for no wagons at all. With
        // a shuffle ending at 100, the train is held back at 99 and counts from 100 on.
        if (train.OrderSlots.empty() || jTimerManager->CurrentUTC() < train.ShuffleEndTime) break;
        if (IsEnoughProductsCount(train)) return AttentionsTypes::OrderDesk;
    }
    return AttentionsTypes::None;
}

bool MetroAttentionPolicy::IsEnoughProductsCount(const NetworkMetroOrderTrain& train) const {
    return std::ranges::all_of(train.OrderSlots, [this](const NetworkOrderSlot& wagon) {
        // A filled wagon needs nothing from the warehouse; the service also marks one as filled
        // while its loading is under way.
        return wagon.IsFilled || jPlayerProfile->PlayerResources().GetProductCount(wagon.ProductId) >= wagon.Count;
    });
}

}  // namespace tarvello
