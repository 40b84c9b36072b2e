#pragma once

#include "model/quests/IAwardAction.h"
#include "panels/building/BuildingPanelMediator.h"
#include "panels/building/BuildingPanelView.h"

namespace tarvello {

class Button;
class IAdsService;
class IDebug;
class IIconProvider;
class IServerCommunicator;
class ItemContainer;
class Label;
class RewardFlights;
class VideoRewardItem;
struct SignalOnKivoGemsDropped;

NAMED_ENUM(VideoStatus, NotEnabledVideo, VideoEnabled, VideoWatching, VideoWatched, VideoClaimReward);

/// Once for each reward, after it has been granted.
struct SignalOnCinemaRewardCollected : Signal<AwardPtr> {};

/// Offers one of several rewards for watching a video, as long as there is one and today's are not used up.
class CinemaPanelView final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    /// Refused while a video plays. A reward that waits is claimed.
    void Hide() override;

private:
    void PostConstruct() override;
    void VideoEnabledCallback();
    void VideoWatchedCallback(bool isFinished);
    void OnRewardClaimed(const AwardList& awards);
    void UpdatePanel();
    void UpdateButton();
    void RequestRewards();
    void ShowRewards(const AwardList& awards, bool areWon);
    void OnVideoButtonPress();
    void ClaimReward();
    void ShowAnimation(const VideoRewardItem& item, const IAwardAction& award);

    Inject<IDebug> jDebug{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IAdsService> jAdsService{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnCinemaRewardCollected> jSignalOnCinemaRewardCollected{this};
    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};
    Ref<Node> _videoEnabledBanner;
    Ref<Label> _videoText;
    Ref<Node> _rewardContainerDisabled;
    Ref<Node> _rewardHighlight;
    Ref<ItemContainer> _rewardItemsContainer;
    Ref<Button> _bottomButton;
    Ref<Label> _buttonText;
    tarvello::VideoStatus VideoStatus = tarvello::VideoStatus::NotEnabledVideo;
    bool _videoVatched = false;  // And its reward is still to be claimed.
    bool _isWaitForServer = false;
    bool _videoFinished = false;  // A reward has been granted since the panel was opened.
};

/// The cinema stays shut until the tutorial is over.
class CinemaPanelMediator final : public BuildingPanelMediator<ICinemaBuilding, CinemaPanelView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
};

}  // namespace tarvello
