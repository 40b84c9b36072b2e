#pragma once

#include <array>

#include "core/framework/AGameCommand.h"
#include "core/game/IAdsService.h"
#include "social/ads/AdsWrappers.h"

namespace tarvello {

class IKivoAnalytics;
class IPlayerProfile;

/// Keeps a video of both networks loaded, and shows either.
class AdsService final : public IAdsService, public Injectable {
public:
    /// It starts later than the other services, with `Initialize`.
    void Init() override {}
    void Initialize() override;
    void Dispose() override;

    bool IsVideoLoaded() const override;
    bool HasAvailableAdsByPanelType(AdTypePanel placement) const override;
    void ShowVideo(AdTypePanel placement) override;
    void LoadVideo() override;

private:
    std::array<IAdsWrapper*, 2> Wrappers() const { return {&*jVantic, &*jGoogle}; }
    /// Null, with an error, for a placement that the profile lacks.
    AdStructData* AllowanceOf(AdTypePanel placement) const;
    void OnVideoWatched();

    Inject<VanticAdsWrapper> jVantic{this};
    Inject<GoogleAdsWrapper> jGoogle{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
};

class InitializeAdsCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IAdsService> jAdsService{this};
};

}  // namespace tarvello
