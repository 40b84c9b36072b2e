/*
 * Translates the signals of two differently shaped networks into the same four of `IAdsWrapper`.
 * The placement network holds the state of its videos itself, so its wrapper mostly logs and
 * forwards. The unit network hands out an object for each video, so its wrapper keeps that object,
 * listens to it afresh at each load and tracks with two flags whether it is loading or showing.
 */
#include "social/ads/AdsWrappers.h"

#include "core/logging/Logging.h"

namespace tarvello {

namespace {

void Note(const std::string& line) {
    Logging::Log(LoggingChannel::Ads, line);
}

void Complain(const std::string& line) {
    Logging::LogError(LoggingChannel::Ads, line);
}

}  // namespace

void VanticAdsWrapper::Initialize() {
    // Listening comes before the network's start, so its first signals are not missed.
    jNetwork->OnReady.AddListener(_untilDisposed, [this](const std::string& placement) {
        Note("OnVanticAdsReady placementId : " + placement);
        VideoLoaded.Dispatch();
    });
    jNetwork->OnStarted.AddListener(_untilDisposed, [this](const std::string& placement) {
        Note("OnVanticAdsDidStart placementId : " + placement);
        VideoStarted.Dispatch();
    });
    jNetwork->OnError.AddListener(
        _untilDisposed, [](const std::string& message) { Complain("VanticAds watch error. Message: " + message); });
    jNetwork->OnFinished.AddListener(_untilDisposed, this, &VanticAdsWrapper::OnFinished);

    jNetwork->DebugMode = jBuildSettings->DebugAds;
    jNetwork->Initialize(jBuildSettings->VanticAdsAndroidId, jBuildSettings->UseTestAds);
}

void VanticAdsWrapper::LoadVideo() {
    Note("LoadVideo _vanticAdsPlacementId : " + Placement() + "  IsVideoLoaded " +
         (IsVideoLoaded() ? "True" : "False"));
    jNetwork->Load(Placement());
}

void VanticAdsWrapper::OnFinished(VideoResult result) {
    // A failure is logged and then counts as a skip, so the game still hears that the video is
    // over.
    if (result == VideoResult::Failed) Complain("VanticAds finish watching error.");
    (result == VideoResult::Finished ? VideoWatched : VideoSkipped).Dispatch();
}

void GoogleAdsWrapper::Initialize() {
    jNetwork->Initialize({.IsChildDirected = true, .TestDeviceIds = jBuildSettings->AndroidTestDeviceIds});
    LoadVideo();
}

void GoogleAdsWrapper::Dispose() {
    IAdsWrapper::Dispose();
    _rewardedAd = nullptr;
}

void GoogleAdsWrapper::LoadVideo() {
    if (_isLoading || _isShowing || IsVideoLoaded()) return;
    // Drops the listeners of the previous ad, so that a late signal from it, such as its closing
    // after the reward, cannot change the flags of the new one.
    _untilDisposed.Reset();
    _isLoading = true;
    _rewardedAd = jNetwork->LoadRewardedAd(jBuildSettings->GoogleRewardedAdsAndroidId);
    Listen(*_rewardedAd);
}

void GoogleAdsWrapper::Listen(IRewardedAd& ad) {
    ad.OnLoaded.AddListener(_untilDisposed, [this] {
        _isLoading = false;
        VideoLoaded.Dispatch();
    });
    ad.OnFailedToLoad.AddListener(_untilDisposed, [this](const std::string& message) {
        // Nothing is retried here, but with the flag cleared the next `LoadVideo` can try again.
        _isLoading = false;
        Complain("A google ad failed to load " + message);
    });
    ad.OnOpening.AddListener(_untilDisposed, [this] { VideoStarted.Dispatch(); });
    ad.OnFailedToShow.AddListener(_untilDisposed, [this](const std::string& message) {
        _isShowing = false;
        Complain("A google ad failed to show " + message);
        VideoSkipped.Dispatch();
    });
    ad.OnRewardEarned.AddListener(_untilDisposed, [this] {
        // Cleared before the dispatch, because a listener may call `LoadVideo` at once, which
        // returns while this flag is set. The closing that follows finds false and reports no
        // skip.
        _isShowing = false;
        VideoWatched.Dispatch();
    });
    ad.OnClosed.AddListener(_untilDisposed, [this] {
        if (std::exchange(_isShowing, false)) VideoSkipped.Dispatch();
    });
}

void GoogleAdsWrapper::ShowVideo() {
    if (!_rewardedAd) return;
    _isShowing = true;
    _rewardedAd->Show();
}

}  // namespace tarvello
