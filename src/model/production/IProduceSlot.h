#pragma once

#include "model/production/ProducingItemData.h"
#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"

namespace tarvello {

using ProduceSlotPtr = std::shared_ptr<IProduceSlot>;

/// One numbered place in a factory or mine, which counts one job down on the game clock.
class IProduceSlot : public Injectable, public std::enable_shared_from_this<IProduceSlot> {
public:
    virtual void Describe(Fields& fields) = 0;

    bool IsEmpty() const { return !ItemDataIsProducing; }

    /// It can be collected.
    bool IsFinishedProduce() const { return IsUnlocked && IsFinishedProduceConfirm && !IsEmpty(); }

    std::string GetSlotId() const { return SlotId.ToString(); }
    std::string GetId() const { return std::to_string(Id); }

    /// Seconds left, by the game clock.
    virtual float CurrentProducingTime() const = 0;
    virtual void SetCurrentProducingTime(float seconds) = 0;

    virtual void StartProduceGood(RecipePtr recipe, float seconds) = 0;

    /// Whether there was a job with time left to resume.
    virtual bool ResumeProduceGood() = 0;

    /// Shows the full time at once, without waiting for the clock.
    void MakeFirstFakeTick() { OnTimerTick.Dispatch(); }

    // Only while a timer runs: the first restarts it at `CurrentProducingTime`, the second ends it now.
    virtual void RefreshTimerTimeout() = 0;
    virtual void SkipTimer() = 0;

    void ClearSlot() { SetCurrentProducingTime(0); }

    int Id = 0;              ///< The server's record of the job; 0 without one.
    Id_IProduceSlot SlotId;  ///< From 1.
    RecipePtr ItemDataIsProducing;
    int UnlockPremiumPrice = 0;
    bool IsUnlocked = true;
    bool IsFinishedProduceConfirm = false;
    bool IsWaitingResponse = false;

    Signal<ProduceSlotPtr, RecipePtr> OnFinishProduceGood;
    Signal<> OnTimerTick;

    /// An offer to skip this job is out of date.
    Signal<> OnPayedOperationNotActual;
};

struct SlotPack {
    std::vector<ProduceSlotPtr> slots;
};

using ISlotPack = SlotPack;

}  // namespace tarvello
