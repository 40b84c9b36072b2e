#pragma once

#include <vector>

#include "core/framework/IGameService.h"
#include "platform/object/Signal.h"
#include "social/gifts/CitizenGift.h"

namespace tarvello {

/// Asks the server, now and then, which gifts the citizens offer.
class ICityGiftsService : public IGameService {
public:
    virtual void LoadAvailableGifts(Callback<> loaded = {}) = 0;

    /// Tells the server only: the caller credits the reward.
    virtual void ClaimGift(Id_IMapObject building, Callback<> claimed) = 0;

    /// Its gift, or null.
    const CitizenGift* IsBuildingContainsGift(Id_IMapObject building) const {
        for (const CitizenGift& gift : AvailableGifts) {
            if (gift.BuildingId == building) return &gift;
        }
        return nullptr;
    }

    std::vector<CitizenGift> AvailableGifts;
    Signal<> GiftsUpdates;
};

}  // namespace tarvello
