#pragma once

#include "model/buildings/MapBuilding.h"
#include "model/services/ICityAoeService.h"

namespace tarvello {

/// `Base` for a building that gives or needs a service: whatever the server confirms about it may change the coverage.
template <class Base>
class CoverageAware : public Base {
public:
    bool IsNeedRoad() const override { return true; }

    void MoveMapObjectVerificated(const MoveMapObjectResponce& response) override {
        Base::MoveMapObjectVerificated(response);
        jCityAoeService->LoadAoeDataWithDelay(SettleSeconds);
    }

protected:
    /// For how long further changes may follow before the server is asked.
    static constexpr float SettleSeconds = 1;

    void BuildFinishVerified(const SyncBuildingResponse& response) override {
        Base::BuildFinishVerified(response);
        jCityAoeService->LoadAoeData();
    }

    void OnBuildingVerified(const SyncBuildingResponse& response) override {
        Base::OnBuildingVerified(response);
        jCityAoeService->LoadAoeData();
    }

    Inject<ICityAoeService> jCityAoeService{this};
};

}  // namespace tarvello
