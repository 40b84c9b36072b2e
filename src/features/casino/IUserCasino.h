#pragma once

#include <optional>
#include <span>

#include "features/casino/CasinoData.h"
#include "platform/values/Find.h"

namespace tarvello {

/// The wheel's prizes and odds. Without data it has no prizes, and a paid spin is out of reach.
class UserCasino final {
public:
    void SetData(std::optional<CasinoData> data) { _data = std::move(data); }

    std::span<const CasinoAward> Awards() const {
        if (!_data) return {};
        return _data->Awards;
    }
    int PremiumSpinCost() const { return _data ? _data->PremiumSpinCost : 9999999; }
    int FreeSpinCooldown() const { return _data ? _data->FreeSpinCooldown : 24; }

    std::optional<CasinoAward> GetAward(CasinoAwardType type) const {
        const auto awards = Awards();
        const CasinoAward* award = FindBy(awards, &CasinoAward::AwardType, type);
        return award ? std::optional(*award) : std::nullopt;
    }

    /// In percent.
    int GetProbability(CasinoAwardType type) const {
        const auto index = static_cast<size_t>(type);
        return _data && index < _data->Probability.size() ? _data->Probability[index] : 0;
    }

private:
    std::optional<CasinoData> _data;
};

using IUserCasino = UserCasino;

}  // namespace tarvello
