/*
 * Declares a landmark that passes a tap on its bubble to `OnMapObjectViewTap` and listens to the
 * ads service.
 */
#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

class IAdsService;

class CinemaBuildingObjectView final : public AGlobalCityBuildingView {
public:
    void OnCinemaAttentionTap() { OnMapObjectViewTap(); }

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<IAdsService> jAdsService{this};
};

}  // namespace tarvello
