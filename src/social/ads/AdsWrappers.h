#pragma once

#include "core/game/IBuildSettings.h"
#include "social/ads/AdNetworks.h"

namespace tarvello {

/// One ad network, as the game uses it.
class IAdsWrapper : public Injectable {
public:
    virtual void Initialize() = 0;
    virtual void Dispose() { _untilDisposed.Reset(); }

    virtual bool IsVideoLoaded() const = 0;
    virtual void LoadVideo() = 0;
    virtual void ShowVideo() = 0;

    Signal<> VideoStarted;
    Signal<> VideoLoaded;
    Signal<> VideoWatched;
    Signal<> VideoSkipped;  ///< Or it failed: one of the two ends each video that was asked for.

protected:
    Inject<IBuildSettings> jBuildSettings{this};

    Scope _untilDisposed;
};

class VanticAdsWrapper final : public IAdsWrapper {
public:
    void Initialize() override;
    bool IsVideoLoaded() const override { return jNetwork->IsReady(Placement()); }
    void LoadVideo() override;
    void ShowVideo() override { jNetwork->Show(Placement()); }

private:
    const std::string& Placement() const { return jBuildSettings->VanticAdsPlacementId; }
    void OnFinished(VideoResult result);

    Inject<IPlacementAdNetwork> jNetwork{this};
};

class GoogleAdsWrapper final : public IAdsWrapper {
public:
    void Initialize() override;
    void Dispose() override;
    bool IsVideoLoaded() const override { return _rewardedAd && _rewardedAd->IsLoaded(); }
    /// Keeps an ad that is loading, loaded or on the screen.
    void LoadVideo() override;
    void ShowVideo() override;

private:
    void Listen(IRewardedAd& ad);

    Inject<IUnitAdNetwork> jNetwork{this};

    std::shared_ptr<IRewardedAd> _rewardedAd;
    bool _isLoading = false;
    bool _isShowing = false;  ///< Its reward is still open.
};

}  // namespace tarvello
