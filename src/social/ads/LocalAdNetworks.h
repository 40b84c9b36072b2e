/*
 * Declares one network of each shape, both playing a countdown instead of a video. `Initialize`
 * ignores its arguments and raises a flag, without which a load ends in an error.
 */
#pragma once

#include <set>

#include "social/ads/AdNetworks.h"

namespace tarvello {

class CountdownVideo;

// Stand-ins that load in a moment and show the scene's `CountdownVideo`.

class LocalPlacementAdNetwork final : public IPlacementAdNetwork {
public:
    void Initialize(const std::string&, bool) override { _isInitialized = true; }
    bool IsReady(const std::string& placement) const override { return _ready.contains(placement); }
    void Load(const std::string& placement) override;
    void Show(const std::string& placement) override;

private:
    Inject<CountdownVideo> jVideo{this};

    bool _isInitialized = false;
    // Placements that are loaded and not yet shown. `Load` adds and `Show` removes, so a load is
    // good for one video.
    std::set<std::string> _ready;
};

class LocalUnitAdNetwork final : public IUnitAdNetwork {
public:
    void Initialize(const Configuration&) override { _isInitialized = true; }
    std::shared_ptr<IRewardedAd> LoadRewardedAd(const std::string& unitId) override;

private:
    Inject<CountdownVideo> jVideo{this};

    bool _isInitialized = false;
};

}  // namespace tarvello
