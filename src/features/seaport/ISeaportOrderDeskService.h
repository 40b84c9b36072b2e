#pragma once

#include <memory>
#include <vector>

#include "core/framework/IGameService.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct SeaportOrderSlot;

/// Keeps the seaport's orders in step with the server.
class ISeaportOrderDeskService : public IGameService {
public:
    using SlotPtr = std::shared_ptr<SeaportOrderSlot>;

    /// Empty until the desk has been loaded.
    std::vector<SlotPtr> SeaportCollection;

    /// The slot was shuffled, or its wait has ended or been skipped.
    Signal<SlotPtr> OnSeaportSlotShuffleUpdated;
};

}  // namespace tarvello
