/*
 * Shows friends as reusable list items and marks the current page of their list. An item comes
 * from a pool: `UpdateItem` gives it a friend and callbacks, the status setters change its look,
 * and `OnPush` empties it again. The page indicator builds its marks once at the start and then
 * follows the scroll position.
 */
#include "social/networks/FriendViews.h"

#include "net/login/BaseUserProfile.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(FriendVisitItem, FriendsPanelPagesIndicator);

void FriendVisitItem::Describe(Fields& fields) {
    fields("Standard", _standard)("Visited", _visited)("Level", _level)("VisitButton", _visitButton);
    fields("GiftButton", _giftButton)("GiftBackground", _giftBackground)("GiftIcon", _giftIcon);
}

void FriendVisitItem::OnCreate() {
    // The listeners read the friend and callbacks at the click, so a reused item needs no new
    // ones. Adding them in `UpdateItem` would pile up one more with each use.
    _visitButton->OnClick.AddListener(this, [this] { _onSelected(_user); });
    _giftButton->OnClick.AddListener(this, [this] {
        _onGift(_user);
        // Stops a second gift to the same friend. As it runs after the callback, a gift status set
        // in there does not enable the button again.
        _giftButton->SetInteractable(false);
    });
}

void FriendVisitItem::OnPush() {
    GameObjectPullable::OnPush();
    // A pooled item lets go of its pictures and friend, so it neither holds on to them nor shows
    // them to its next user.
    _standard.Avatar->SetTexture(nullptr);
    _visited.Avatar->SetTexture(nullptr);
    _user = nullptr;
    SetGiftGrey(false);
}

void FriendVisitItem::UpdateItem(UserProfilePtr user, Callback<UserProfilePtr> onSelected,
                                 Callback<UserProfilePtr> onGift, bool isGiftAvailable) {
    _user = std::move(user);
    _onSelected = std::move(onSelected);
    _onGift = std::move(onGift);
    // `Show` reads `_user`, so the friend must be set first.
    Show(_standard);
    SetGiftStatus(isGiftAvailable);
}

void FriendVisitItem::SetGiftStatus(bool available) {
    SetGiftGrey(!available);
    _giftButton->SetInteractable(available);
}

void FriendVisitItem::SetVisitStatus(int friendLevel) {
    // Works only between `UpdateItem` and `OnPush`, while there is a friend to show.
    Show(_visited);
    // Levels count from zero: 4 is shown as "5".
    _level->SetText(std::to_string(friendLevel + 1));
}

void FriendVisitItem::Show(const Look& look) {
    // Compares addresses, so the argument must be one of the two fields. With a copy, both looks
    // would be hidden.
    for (const Look* each : {&_standard, &_visited}) each->Root->SetActive(each == &look);
    look.Avatar->SetTexture(_user->image);
    look.Name->SetText(_user->userName);
}

void FriendVisitItem::SetGiftGrey(bool grey) {
    _giftBackground->SetGrey(grey);
    _giftIcon->SetGrey(grey);
}

void FriendsPanelPagesIndicator::Describe(Fields& fields) {
    fields("PageButtonPrefab", _pageButtonPrefab)("ScrollRect", _scrollRect);
    fields("ActivePageSprite", _activePageSprite)("InactivePageSprite", _inactivePageSprite);
}

void FriendsPanelPagesIndicator::OnStart() {
    _scrollRect->OnValueChanged.AddListener(this, &FriendsPanelPagesIndicator::OnScrolled);

    // Clears what the node already holds. Counting down keeps the remaining indexes right even if
    // a destroyed child leaves the list at once.
    for (int child = GetNode().ChildCount() - 1; child >= 0; --child) GetNode().Child(child).Destroy();
    // Two friends make a page, so 6 give 3. The count is taken once, so the list must be filled
    // before this runs.
    const int pageCount = RoundToInt(_scrollRect->Content().GetNode().ChildCount() / 2.0);
    for (int number = 1; number <= pageCount; ++number) {
        Image& page = GetNode().Instantiate(*_pageButtonPrefab);
        page.GetNode().SetName(fmt::format("PageItem {}", number));
        _pages.emplace_back(&page);
    }
}

void FriendsPanelPagesIndicator::OnScrolled(Vec2 position) {
    const int pageCount = static_cast<int>(_pages.size());
    // With 4 pages, position 0 gives -1, raised to page 0; 0.5 gives page 1 and 1 gives page 3.
    // The clamp keeps a scroll past the end on the last page.
    const int current = std::max(RoundToInt(Clamp01(position.x) * pageCount - 1), 0);
    for (int page = 0; page < pageCount; ++page)
        _pages[page]->SetSprite(page == current ? _activePageSprite : _inactivePageSprite);
}

}  // namespace tarvello
