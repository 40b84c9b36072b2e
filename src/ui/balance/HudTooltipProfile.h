/*
 * Declares a tooltip that overrides both Show and Hide, because opening starts waits that closing
 * has to end. The three private steps run from Show, and the contents stay as they were read until
 * the next opening.
 */
#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BalancePanelContext;
class IIconProvider;
class IPlayerProfile;
class IProductsData;
class Image;
class ItemContainer;
class Label;
class RawImage;
struct SignalCameraSwipe;
struct SignalOnNeedToHideTooltip;
struct UserLevelUpSignal;

/// The city's name, the way to the next level, and the products that it will unlock.
class HudTooltipProfile final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Show() override;
    void Hide() override;

private:
    void UpdateCounters();
    void ShowNextProducts();
    void ShowAvatar();

    Inject<BalancePanelContext> jPanelContext{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IIconProvider> jIconProvider{this};
    // The second argument chooses which communicator is injected, so the avatar comes from the
    // Secondary one.
    Inject<ISocialNetworkCommunicator> jSocialNetwork{this, SocialNetworkCommunicatorTypes::Secondary};
    Inject<SignalCameraSwipe> jSignalCameraSwipe{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};

    Ref<Label> _cityName;
    Ref<Label> _experienceValue;
    Ref<Label> _userLevelText;
    Ref<Image> _experienceBarImage;
    Ref<Node> _nextItemsPanel;
    Ref<ItemContainer> _nextLevelProductsContainer;
    Ref<RawImage> _playerAvatar;  // Covers the default picture.
    // Holds the waits for a swipe and a level-up. Hide resets it, so none of them outlives the
    // opening that began it.
    Scope _whileShown;
};

}  // namespace tarvello
