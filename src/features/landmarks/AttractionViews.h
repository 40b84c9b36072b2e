#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

class IAdsService;
class ICasinoService;
struct SignalOnCasinoBuildingSpinAttentionTap;
struct SignalOnFreeSpinCompleted;

/// The restaurant, which needs neither a road nor to be finished to answer a tap.
class BurgerBuildingView final : public AGlobalCityBuildingView {
public:
    void OnMapObjectViewTap() override;

private:
    void OnBuildingTap() override;
};

/// The casino, which sparkles while a free spin waits.
class CasinoBuildingView final : public AGlobalCityBuildingView {
public:
    void ShowAttentionIfNeeded() override;

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<ICasinoService> jCasinoService{this};
    Inject<SignalOnFreeSpinCompleted> jSignalOnFreeSpinCompleted{this};
    Inject<SignalOnCasinoBuildingSpinAttentionTap> jSignalOnCasinoBuildingSpinAttentionTap{this};
};

class CinemaBuildingObjectView final : public AGlobalCityBuildingView {
public:
    void OnCinemaAttentionTap() { OnMapObjectViewTap(); }

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<IAdsService> jAdsService{this};
};

}  // namespace tarvello
