/*
 * Runs the cinema's cycle of offering a video, playing it, and claiming its reward. `VideoStatus`
 * goes from `NotEnabledVideo` to `VideoEnabled`, `VideoWatching`, `VideoWatched` and
 * `VideoClaimReward`, then starts again. Ad service events and button presses move it on, and
 * `UpdatePanel` turns it into what is seen. `_videoVatched` outlives the status changes until the
 * claim is answered, and `_isWaitForServer` lets one server request run at a time.
 */
#include "panels/cinema/CinemaPanelView.h"

#include "core/game/IAdsService.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/IDebug.h"
#include "model/icons/IIconProvider.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "panels/cinema/VideoRewardItem.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(CinemaPanelView);

constexpr char ClaimKey[] = "one ticket, one gift";  // The server has the same.

}  // namespace

void CinemaPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("VideoEnabledBanner", _videoEnabledBanner)("VideoText", _videoText);
    fields("RewardItemsContainer", _rewardItemsContainer)("RewardContainerDisabled", _rewardContainerDisabled);
    fields("RewardHighlight", _rewardHighlight)("BottomButton", _bottomButton)("ButtonText", _buttonText);
}

void CinemaPanelView::PostConstruct() {
    _bottomButton->OnClick.AddListener(this, &CinemaPanelView::OnVideoButtonPress);
    jAdsService->VideoLoaded.AddListener(this, &CinemaPanelView::VideoEnabledCallback);
    // Both endings share one handler, and the flag tells it whether a reward was earned.
    jAdsService->VideoWatched.AddListener(this, [this] { VideoWatchedCallback(true); });
    jAdsService->VideoSkipped.AddListener(this, [this] { VideoWatchedCallback(false); });
}

void CinemaPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    _videoFinished = false;
    VideoEnabledCallback();
    // Needed even after the call above, which returns early when a watched video still waits for
    // its claim. `UpdatePanel` then restores `VideoWatched` from `_videoVatched`. If the call did
    // refresh the panel, the checks in `RequestRewards` prevent a second request.
    UpdatePanel();
}

void CinemaPanelView::Hide() {
    if (VideoStatus == VideoStatus::VideoWatching) return;
    // The claim goes out first and the panel closes without waiting for the answer.
    // `OnRewardClaimed` still grants the reward when it arrives.
    if (VideoStatus == VideoStatus::VideoWatched) ClaimReward();
    BuildingPanelView::Hide();
}

void CinemaPanelView::VideoEnabledCallback() {
    using enum tarvello::VideoStatus;
    // An unclaimed reward or a running video must not be overwritten by a new offer. The claim
    // itself is covered too, as `_videoVatched` is cleared only when the server has answered.
    if (_videoVatched || VideoStatus == VideoWatching || !GetNode().IsActiveInHierarchy()) return;

    const bool isLoaded = jAdsService->IsVideoLoaded();
    // `VideoLoaded` leads back to this method, so the offer appears once loading succeeds.
    if (!isLoaded) jAdsService->LoadVideo();
    const bool isOffered = isLoaded && jAdsService->HasAvailableAdsByPanelType(AdTypePanel::Products);
    VideoStatus = isOffered ? VideoEnabled : NotEnabledVideo;
    jDebug->Log(fmt::format("VIDEO: video enabled callback: {}", VideoStatus));
    // `RequestRewards` does nothing while items remain, so the old ones have to go before the
    // panel is updated.
    _rewardItemsContainer->ClearCurrentItems();
    UpdatePanel();
}

void CinemaPanelView::VideoWatchedCallback(bool isFinished) {
    if (VideoStatus != VideoStatus::VideoWatching) return;  // It was shown for another panel.
    _videoVatched = isFinished;
    // Leaves `VideoWatching` before anything else runs, since `VideoEnabledCallback` would
    // otherwise return at once. After a finished video `UpdatePanel` moves on to `VideoWatched`;
    // after a skipped one the offer is worked out afresh.
    VideoStatus = VideoStatus::NotEnabledVideo;
    _rewardItemsContainer->ClearCurrentItems();
    jAdsService->LoadVideo();
    isFinished ? UpdatePanel() : VideoEnabledCallback();
}

void CinemaPanelView::OnRewardClaimed(const AwardList& awards) {
    const std::vector<VideoRewardItem*> items = _rewardItemsContainer->CurrentItems<VideoRewardItem>();
    for (size_t index = 0; index < awards.size(); ++index) {
        awards[index]->Execute(AwardSourcePlace::CinemaReward, "CinemaReward");
        jSignalOnCinemaRewardCollected->Dispatch(awards[index]);
        // Awards and items are matched by position. With three awards and two items, all three are
        // granted but the third has no flight.
        if (index < items.size()) ShowAnimation(*items[index], *awards[index]);
        _videoFinished = true;
    }
    // Comes after the loop because the animations read each item's position and icon.
    _rewardItemsContainer->ClearCurrentItems();
    // Both flags must be down before the callback below: the first would make it return, and the
    // second would stop it from asking for new rewards.
    _videoVatched = _isWaitForServer = false;
    VideoStatus = VideoStatus::NotEnabledVideo;
    VideoEnabledCallback();
}

void CinemaPanelView::UpdatePanel() {
    using enum tarvello::VideoStatus;
    if (_videoVatched) VideoStatus = VideoWatched;
    // Runs before `UpdateButton`, so that a request just sent already disables the button.
    // `ShowRewards` enables it again.
    if (VideoStatus == VideoEnabled || VideoStatus == VideoWatched) RequestRewards();
    _rewardHighlight->SetActive(false);
    UpdateButton();

    // True for the playing and claiming states as well, so the banner and the items stay up until
    // the cycle ends.
    const bool hasVideo = VideoStatus != NotEnabledVideo;
    const bool isWatched = VideoStatus == VideoWatched;
    _videoEnabledBanner->SetActive(hasVideo);
    _rewardItemsContainer->GetNode().SetActive(hasVideo);
    _rewardContainerDisabled->SetActive(!hasVideo);
    _buttonText->SetTerm(isWatched ? "Localization/SHARED_BTN_CLAIM" : "Localization/CINEMA_BTN_PLAY_VIDEO");
    _videoText->SetTerm(isWatched  ? "Localization/CINEMA_MSG_WACHED_VIDEO"
                        : hasVideo ? "Localization/CINEMA_MSG_HAS_VIDEO"
                                   : "Localization/CINEMA_MSG_NO_VIDEO");
}

void CinemaPanelView::UpdateButton() {
    using enum tarvello::VideoStatus;
    _bottomButton->SetInteractable(!_isWaitForServer && (VideoStatus == VideoEnabled || VideoStatus == VideoWatched));
}

// Before the video, those that it may give; after it, those that it gave.
void CinemaPanelView::RequestRewards() {
    if (_isWaitForServer || _rewardItemsContainer->Count() > 0) return;
    _isWaitForServer = true;
    // Fixed at the time of asking, so the answer is shown as what was requested even if the status
    // has changed since.
    const bool areWon = VideoStatus == VideoStatus::VideoWatched;
    const auto show = [this, areWon](const AwardList& awards) { ShowRewards(awards, areWon); };
    if (!areWon) return jServerCommunicator->GetRewardInfoForVideo({this, show});
    jServerCommunicator->GetRewardItemForVideo({this, show});
}

void CinemaPanelView::ShowRewards(const AwardList& awards, bool areWon) {
    if (awards.empty()) Log::Error("Get video {} form server returns null", areWon ? "reward" : "enabled rewards");
    for (const AwardPtr& award : awards) {
        // Sets each offer after the first apart. Three offers get no splitter, a splitter and a
        // splitter, while won rewards get none because they come together.
        const bool isAlternative = !areWon && _rewardItemsContainer->Count() > 0;
        const SpriteRef icon = jIconProvider->GetSprite(*award);
        if (award->Product && !icon) Log::Error("Cinema reward: Product {} sprite not found!", *award->Product);
        _rewardItemsContainer->AddItem<VideoRewardItem>().Show(icon, award->AwardCount, isAlternative);
    }
    _rewardHighlight->SetActive(areWon);
    _isWaitForServer = false;
    UpdateButton();
    // Closes the panel after a reward has been granted, once the offers for the next video arrive.
    // If no further video is on offer, no such answer comes and the panel stays open.
    if (!areWon && _videoFinished) Hide();
}

void CinemaPanelView::OnVideoButtonPress() {
    if (VideoStatus == VideoStatus::VideoWatched) return ClaimReward();
    // Set before the video is shown, because `VideoWatchedCallback` ignores an ending that arrives
    // in another state, and `Hide` relies on it to refuse.
    VideoStatus = VideoStatus::VideoWatching;
    UpdatePanel();
    jAdsService->ShowVideo(AdTypePanel::Products);
}

void CinemaPanelView::ClaimReward() {
    // Tests and sets the flag in one step, so a second press, or a press followed by `Hide`, sends
    // a single claim. It also does nothing while the won rewards are still being fetched.
    if (std::exchange(_isWaitForServer, true)) return;
    VideoStatus = VideoStatus::VideoClaimReward;
    UpdateButton();
    jServerCommunicator->ClimeRewardForVideo(ClaimKey, {this, &CinemaPanelView::OnRewardClaimed});
}

void CinemaPanelView::ShowAnimation(const VideoRewardItem& item, const IAwardAction& award) {
    // Gems are announced by a signal and do not fly from here. Premium currency flies to the
    // coins, and every other type to the warehouse.
    if (award.AwardType == AwardActionTypes::KivoGems) return jSignalOnKivoGemsDropped->Dispatch(award.AwardCount);
    const bool isCash = award.AwardType == AwardActionTypes::PremiumCurrency;
    jRewardFlights->Fly(isCash ? FlyDestinationType::PremiumCoins : FlyDestinationType::Warehouse,
                        item.GetNode().Position(), award.AwardCount, item.Icon());
}

void CinemaPanelMediator::Show(const WindowParameter& parameter) {
    if (jHardTutorial->IsTutorialCompleted()) BuildingPanelMediator::Show(parameter);
}

void CinemaPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    HideHudButtons();
}

}  // namespace tarvello
