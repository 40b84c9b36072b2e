/*
 * Imitates both kinds of network with timers and the countdown. A load answers after
 * `LoadSeconds`, a show uses up what was loaded and starts the countdown, and the countdown's end
 * becomes the final signals. Answers to a call go through `AfterReal`, even with 0 seconds, which
 * keeps the promise that signals do not arrive inside the call that causes them.
 */
#include "social/ads/LocalAdNetworks.h"

#include "platform/reactive/Timers.h"
#include "social/ads/CountdownVideo.h"

namespace tarvello {

namespace {

constexpr double LoadSeconds = 0.2;
const std::string NotInitialized = "The network has not been initialised.";

class LocalRewardedAd final : public IRewardedAd {
public:
    LocalRewardedAd(CountdownVideo& video, bool canLoad) : _video(&video) {
        AfterReal(LoadSeconds, {this, [this, canLoad] {
                                    _isLoaded = canLoad;
                                    canLoad ? OnLoaded.Dispatch() : OnFailedToLoad.Dispatch(NotInitialized);
                                }});
    }

    bool IsLoaded() const override { return _isLoaded; }

    void Show() override {
        // The ad is spent even if `Play` refuses because another countdown is running.
        const bool starts = std::exchange(_isLoaded, false) && _video->Play({this, &LocalRewardedAd::OnEnded});
        AfterReal(
            0, {this, [this, starts] { starts ? OnOpening.Dispatch() : OnFailedToShow.Dispatch("It is not ready."); }});
    }

private:
    // A listener of the reward may drop this ad.
    void OnEnded(bool wasWatched) {
        // Queued while this ad surely still exists, yet it arrives after the reward, which is
        // dispatched right here.
        AfterReal(0, {this, [this] { OnClosed.Dispatch(); }});
        if (wasWatched) OnRewardEarned.Dispatch();
    }

    Ref<CountdownVideo> _video;
    bool _isLoaded = false;
};

}  // namespace

void LocalPlacementAdNetwork::Load(const std::string& placement) {
    AfterReal(LoadSeconds, {this, [this, placement] {
                                if (!_isInitialized) return OnError.Dispatch(NotInitialized);
                                // A second load of a placement that is still ready adds nothing to
                                // the set, and so announces nothing.
                                if (_ready.insert(placement).second) OnReady.Dispatch(placement);
                            }});
}

void LocalPlacementAdNetwork::Show(const std::string& placement) {
    const auto onEnded = [this](bool wasWatched) {
        OnFinished.Dispatch(wasWatched ? VideoResult::Finished : VideoResult::Skipped);
    };
    // Without a loaded placement `Play` is not even called. Either refusal ends as `Failed`.
    const bool starts = _ready.erase(placement) > 0 && jVideo->Play({this, onEnded});
    AfterReal(0,
              {this, [=, this] { starts ? OnStarted.Dispatch(placement) : OnFinished.Dispatch(VideoResult::Failed); }});
}

std::shared_ptr<IRewardedAd> LocalUnitAdNetwork::LoadRewardedAd(const std::string&) {
    // The flag is read at the call, whereas `LocalPlacementAdNetwork::Load` reads it when the
    // delay is over.
    return std::make_shared<LocalRewardedAd>(*jVideo, _isInitialized);
}

}  // namespace tarvello
