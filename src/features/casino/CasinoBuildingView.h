/*
 * Adds to a global city building a highlight that follows the casino service, and gives it the
 * signals that its listeners need.
 */
#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

class ICasinoService;
struct SignalOnCasinoBuildingSpinAttentionTap;
struct SignalOnFreeSpinCompleted;

/// The casino, which sparkles while a free spin waits.
class CasinoBuildingView final : public AGlobalCityBuildingView {
public:
    void ShowAttentionIfNeeded() override;

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<ICasinoService> jCasinoService{this};
    Inject<SignalOnFreeSpinCompleted> jSignalOnFreeSpinCompleted{this};
    // Carries a casino, which the listener compares with its own map id.
    Inject<SignalOnCasinoBuildingSpinAttentionTap> jSignalOnCasinoBuildingSpinAttentionTap{this};
};

}  // namespace tarvello
