#include "panels/cinema/CinemaPanelView.h"

#include "core/logging/IDebug.h"
#include "mapview/camera/IGameCamera.h"
#include "model/icons/IIconProvider.h"
#include "net/IServerCommunicator.h"
#include "net/player/PlayerSignals.h"
#include "panels/cinema/VideoRewardItem.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "social/analytics/IKivoAnalytics.h"
#include "tutorial/IHardTutorial.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(CinemaPanelView);

void CinemaPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("VideoEnabledBanner", _videoEnabledBanner)("VideoText", _videoText);
    fields("RewardItemsContainer", _rewardItemsContainer)("RewardContainerDisabled", _rewardContainerDisabled);
    fields("RewardHighlight", _rewardHighlight)("BottomButton", _bottomButton)("ButtonText", _buttonText);
}

void CinemaPanelView::PostConstruct() {
    _bottomButton->OnClick.AddListener(this, &CinemaPanelView::OnVideoButtonPress);
}

void CinemaPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    UpdatePanel();
}

void CinemaPanelView::Hide() {
    if (VideoStatus == VideoStatus::VideoWatching) return;
    if (VideoStatus == VideoStatus::VideoWatched) ClaimReward();
    BuildingPanelView::Hide();
}

void CinemaPanelView::VideoEnabledCallback() {
    if (_videoVatched) return;
    jDebug->Log(fmt::format("VIDEO: video enabled callback: {}", VideoStatus));
    _rewardItemsContainer->ClearCurrentItems();
    UpdatePanel();
}

void CinemaPanelView::VideoWatchedCallback(bool isFinished) {
    _videoVatched |= isFinished;
    _rewardItemsContainer->ClearCurrentItems();
    UpdatePanel();
}

void CinemaPanelView::OnRewardClaimed(const AwardList& awards) {
    const std::vector<VideoRewardItem*> items = _rewardItemsContainer->CurrentItems<VideoRewardItem>();
    for (size_t index = 0; index < awards.size(); ++index) {
        awards[index]->Execute(AwardSourcePlace::CinemaReward, "CinemaReward");
        jSignalOnCinemaRewardCollected->Dispatch(awards[index]);
        if (index < items.size()) ShowAnimation(*items[index], *awards[index]);
        _videoFinished = true;
    }
    _rewardItemsContainer->ClearCurrentItems();
    _videoVatched = _isWaitForServer = false;
    UpdatePanel();
}

void CinemaPanelView::UpdatePanel() {
    using enum tarvello::VideoStatus;
    if (_videoVatched) VideoStatus = VideoWatched;
    const bool awaitsPlayer = VideoStatus == VideoEnabled || VideoStatus == VideoWatched;
    _rewardHighlight->SetActive(false);
    _bottomButton->SetInteractable(awaitsPlayer);
    if (VideoStatus == VideoClaimReward) return;

    const bool hasVideo = VideoStatus != NotEnabledVideo;
    const bool isWatched = VideoStatus == VideoWatched;
    _videoEnabledBanner->SetActive(hasVideo);
    _rewardItemsContainer->GetNode().SetActive(hasVideo);
    _rewardContainerDisabled->SetActive(!hasVideo);
    _buttonText->SetTerm(isWatched ? "Localization/SHARED_BTN_CLAIM" : "Localization/CINEMA_BTN_PLAY_VIDEO");
    _videoText->SetTerm(isWatched  ? "Localization/CINEMA_MSG_WACHED_VIDEO"
                        : hasVideo ? "Localization/CINEMA_MSG_HAS_VIDEO"
                                   : "Localization/CINEMA_MSG_NO_VIDEO");
    if (awaitsPlayer) RequestRewards();
}

// Before the video, those that it may give; after it, those that it gave.
void CinemaPanelView::RequestRewards() {
    if (_isWaitForServer || _rewardItemsContainer->Count() > 0) return;
    _isWaitForServer = true;
    const bool areWon = VideoStatus == VideoStatus::VideoWatched;
    const auto show = [this, areWon](const AwardList& awards) { ShowRewards(awards, areWon); };
    if (!areWon) return jServerCommunicator->GetRewardInfoForVideo({this, show});
    _bottomButton->SetInteractable(false);
    jServerCommunicator->GetRewardItemForVideo({this, show});
}

void CinemaPanelView::ShowRewards(const AwardList& awards, bool areWon) {
    for (const AwardPtr& award : awards) {
        const bool isAlternative = !areWon && _rewardItemsContainer->Count() > 0;
        const SpriteRef icon = jIconProvider->GetSprite(*award);
        if (award->Product && !icon) Log::Error("Cinema reward: Product {} sprite not found!", *award->Product);
        _rewardItemsContainer->AddItem<VideoRewardItem>().Show(icon, award->AwardCount, isAlternative);
    }
    _rewardHighlight->SetActive(areWon);
    _bottomButton->SetInteractable(true);
    _isWaitForServer = false;
    if (!areWon && _videoFinished) Hide();
}

void CinemaPanelView::OnVideoButtonPress() {
    _bottomButton->SetInteractable(false);
    if (VideoStatus == VideoStatus::VideoWatched) return ClaimReward();
    if (VideoStatus == VideoStatus::VideoEnabled) VideoStatus = VideoStatus::VideoWatching;
    UpdatePanel();
}

void CinemaPanelView::ClaimReward() {
    if (std::exchange(_isWaitForServer, true)) return;
    _bottomButton->SetInteractable(false);
    VideoStatus = VideoStatus::VideoClaimReward;
}

void CinemaPanelView::ShowAnimation(const VideoRewardItem& item, const IAwardAction& award) {
    if (award.AwardType == AwardActionTypes::KivoGems) return jSignalOnKivoGemsDropped->Dispatch(award.AwardCount);
    const bool isCash = award.AwardType == AwardActionTypes::PremiumCurrency;
    jAddRewardItemSignal->Dispatch({isCash ? FlyDestinationType::PremiumCoins : FlyDestinationType::Warehouse,
                                    jGameCamera->ScreenToWorldPoint(item.GetNode().Position()), award.AwardCount,
                                    item.Icon()});
}

void CinemaPanelMediator::Show(const WindowParameter& parameter) {
    if (jHardTutorial->IsTutorialCompleted()) BuildingPanelMediator::Show(parameter);
}

void CinemaPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    HideHudButtons();
}

}  // namespace tarvello
