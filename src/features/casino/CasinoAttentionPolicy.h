#pragma once

#include "model/attentions/BuildingAttentionPolicy.h"
#include "model/player/IPlayerProfile.h"

namespace tarvello {

/// Points to a free spin, once the casino has been repaired.
class CasinoAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override {
        AttentionData data{BasicAttention() | UpgradeAttention()};
        if (jPlayerProfile->CasinoHasFreeSpin() && !BuildingModel().IsLocked)
            data.AttentionType |= AttentionsTypes::CasinoSpinAvailable;
        return data;
    }
};

}  // namespace tarvello
