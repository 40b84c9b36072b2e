#pragma once

#include "core/pools/GameObjectPullable.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/assets/Sprite.h"

namespace tarvello {

class Button;
class Image;
class Label;
class RawImage;
class ScrollView;

// The parts of a list of friends, which the game does not show.

/// One friend, to visit or to send a gift.
class FriendVisitItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void OnPush() override;

    void UpdateItem(UserProfilePtr user, Callback<UserProfilePtr> onSelected, Callback<UserProfilePtr> onGift,
                    bool isGiftAvailable);
    void SetGiftStatus(bool available);
    void SetVisitStatus(int friendLevel);

private:
    struct Look {
        void Describe(auto& fields) { fields("Root", Root)("Avatar", Avatar)("Name", Name); }

        Ref<Node> Root;
        Ref<RawImage> Avatar;
        Ref<Label> Name;
    };

    void OnCreate() override;
    void Show(const Look& look);
    void SetGiftGrey(bool grey);

    Look _standard;
    Look _visited;
    Ref<Label> _level;
    Ref<Button> _visitButton;
    Ref<Button> _giftButton;
    Ref<Image> _giftBackground;
    Ref<Image> _giftIcon;
    UserProfilePtr _user;
    Callback<UserProfilePtr> _onSelected;
    Callback<UserProfilePtr> _onGift;
};

/// A dot for every two friends in the list, of which the one that is scrolled to is lit.
class FriendsPanelPagesIndicator final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override;
    void OnScrolled(Vec2 position);

    Ref<Image> _pageButtonPrefab;
    Ref<ScrollView> _scrollRect;
    SpriteRef _activePageSprite;
    SpriteRef _inactivePageSprite;
    std::vector<Ref<Image>> _pages;
};

}  // namespace tarvello
