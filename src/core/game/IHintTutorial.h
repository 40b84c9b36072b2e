#pragma once

#include <vector>

#include "core/values/Vector2F.h"
#include "platform/object/Callback.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(HintType, None, StartSeaport, SendSeaportOrder, SeaportShuffle, SeaportFinal, BuildFirstFarmHint,
           BuildSecondFarmHint, ProduceWheatHint, SkipFirstHarvestWheatHint, SkipSecondHarvestWheatHint, CollectWheat,
           SendMetroHint, GetMetroRewardHint, BuildHospitalHint, OpenHospitalHint, BuildFoodSupplyHint,
           OpenFoodSupplyHint, Happiness, HappinessAoe);

/// The server's record of one hint of one player.
struct HintStepStatus {
    void Describe(auto& fields) {
        fields("id", Id)("player_id", PlayerId)("hint_type", StepType)("status", IsCompleted);
    }

    int Id = 0;
    int PlayerId = 0;
    HintType StepType = HintType::None;
    bool IsCompleted = false;
};

/// The short lessons that introduce a feature when the player reaches it. One runs at a time.
class IHintTutorial {
public:
    virtual ~IHintTutorial() = default;

    virtual bool IsHintTutorialActive() const = 0;
    virtual void StartTutorial() = 0;
    virtual void SkipTutorial(Callback<> skipped = {}) = 0;
    virtual void UpdateStepsStatus(const std::vector<HintStepStatus>& steps) = 0;
    virtual bool IsHintCompleted(HintType hint) const = 0;

    /// Whether the running hint lets something be built on this cell.
    virtual bool IsBuildingApprovedByHintTutorial(Vector2F gridPosition) const = 0;
};

}  // namespace tarvello
