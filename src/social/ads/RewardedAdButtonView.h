#pragma once

#include "core/game/AdData.h"
#include "platform/context/View.h"

namespace tarvello {

class IAdsService;
class IPopupManager;

/// Makes the `Button` beside it start a video. Whoever owns the placement gives the reward, at `VideoWatched`.
class RewardedAdButtonView final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void Refresh();
    void OnClick();

    Inject<IAdsService> jAdsService{this};
    Inject<IPopupManager> jPopupManager{this};

    AdTypePanel _adTypePanel = AdTypePanel::None;
};

}  // namespace tarvello
