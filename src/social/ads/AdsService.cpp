/*
 * Makes two ad networks look like one to the game. `Initialize` starts both wrappers and passes
 * their signals on, loading goes to both, and showing goes to one picked at random. `ShowVideo`
 * notes the placement first, because the wrappers' signals do not carry it and a watched video is
 * later booked on `PlayingAdType`.
 */
#include "social/ads/AdsService.h"

#include "core/game/IKivoAnalytics.h"
#include "core/logging/Logging.h"
#include "model/player/IPlayerProfile.h"
#include "platform/reactive/Random.h"
#include "platform/values/Format.h"

namespace tarvello {

void AdsService::Initialize() {
    for (IAdsWrapper* wrapper : Wrappers()) {
        wrapper->Initialize();
        wrapper->VideoWatched.AddListener(_untilDisposed, this, &AdsService::OnVideoWatched);
        wrapper->VideoLoaded.AddListener(_untilDisposed, [this] { VideoLoaded.Dispatch(); });
        wrapper->VideoSkipped.AddListener(_untilDisposed, [this] { VideoSkipped.Dispatch(); });
        wrapper->VideoStarted.AddListener(_untilDisposed, [this] { VideoStarted.Dispatch(); });
    }
}

void AdsService::Dispose() {
    IGameService::Dispose();
    for (IAdsWrapper* wrapper : Wrappers()) wrapper->Dispose();
}

bool AdsService::IsVideoLoaded() const {
    // Both must be loaded, since `ShowVideo` picks blindly: with one ready and one not, the pick
    // could fall on the empty one.
    return std::ranges::all_of(Wrappers(), &IAdsWrapper::IsVideoLoaded);
}

void AdsService::LoadVideo() {
    for (IAdsWrapper* wrapper : Wrappers()) wrapper->LoadVideo();
}

void AdsService::ShowVideo(AdTypePanel placement) {
    PlayingAdType = placement;
    const auto wrappers = Wrappers();
    wrappers[Random::Range(0, static_cast<int>(wrappers.size()))]->ShowVideo();
}

bool AdsService::HasAvailableAdsByPanelType(AdTypePanel placement) const {
    const AdStructData* allowance = AllowanceOf(placement);
    // A placement without an entry in the profile has no limit.
    return !allowance || allowance->AvailableAdsCount > 0;
}

AdStructData* AdsService::AllowanceOf(AdTypePanel placement) const {
    AdStructData* allowance = jPlayerProfile->AdData.Find(placement);
    if (!allowance)
        Logging::LogError(LoggingChannel::Ads,
                          Format("PlayerProfile.AdData does not contain ad type: {0} ", placement));
    return allowance;
}

void AdsService::OnVideoWatched() {
    jKivoAnalytics->OnAdsWatched(std::string{EnumName(PlayingAdType)});
    // Listeners run before the count drops, so one that reads the allowance still sees the old
    // number: with 1 left, they see 1, and 0 remains afterwards.
    VideoWatched.Dispatch();
    if (AdStructData* allowance = AllowanceOf(PlayingAdType)) --allowance->AvailableAdsCount;
}

void InitializeAdsCommand::Execute() {
    jAdsService->Initialize();
}

}  // namespace tarvello
