/*
 * Shows the level-up panel and takes one tap on its gift box for each opening. Initialize clears
 * what the last opening left, so items have to be added after it. The box pulses until the panel
 * is hidden. A tap sends RewardBoxClicked, then RewardClaimed, and then shrinks the content,
 * unless a listener has set the panel up for another level in the meantime.
 */
#include "ui/levelup/LevelUpPanelView.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/levelup/LevelUpItems.h"
#include "ui/levelup/ScrollPager.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(LevelUpPanelView);

void LevelUpPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CongratulationsText", _congratulationsText)("Content", _panelGameObject)("ScaleEffect", _panelScaleEffect);
    fields("UnlockedPanel", _unlockedItemsPanel)("UnlockedItems", _unlockedItemsContainer)("ScrollSnap", _scrollSnap);
    fields("BoxImage", _rewardBoxImage)("BoxButton", _rewardBoxButton)("BigBoxButton", _bigRewardBoxButton);
    fields("BoxTweenScale", _rewardBoxTweenScale)("BoxTweenDuration", _rewardBoxTweenDuration);
}

// Both buttons share one handler, so a tap on either uses up the opening.
void LevelUpPanelView::OnEnable() {
    _rewardBoxButton->OnClick.AddListener(WhileEnabled(), this, &LevelUpPanelView::OnRewardBoxClick);
    _bigRewardBoxButton->OnClick.AddListener(WhileEnabled(), this, &LevelUpPanelView::OnRewardBoxClick);
}

void LevelUpPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    _isBoxOpened = false;
    // A shrinking begun in the last opening would otherwise switch off the new content when its
    // effect stops.
    _shrinking.Cancel();
    _unlockedItemsContainer->ClearCurrentItems();
    _unlockedItemsPanel->SetActive(false);
    _scrollSnap->Rewind();
    _panelGameObject->SetActive(true);
}

// A further level may come while the panel is open.
void LevelUpPanelView::Show() {
    if (!Visible()) UIPanelView::Show();
}

void LevelUpPanelView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    // Nothing sets the lock again, so later openings take taps while they are still coming in.
    _clickLocked = false;
    // Initialize rewound the list when it was empty; by now it may have items.
    _scrollSnap->Rewind();
}

void LevelUpPanelView::Hide() {
    if (_clickLocked) return;
    PlayRewardBoxAnimation(false);
    UIPanelView::Hide();
}

void LevelUpPanelView::HideEffectEnded() {
    // Waits for the end of the effect, so that the items do not vanish while the panel is still
    // going out.
    _unlockedItemsContainer->ClearCurrentItems();
    UIPanelView::HideEffectEnded();
}

LevelUpUnlokedItem& LevelUpPanelView::AddItem() {
    // Initialize switches the panel off, so it stays hidden for a level that unlocks nothing.
    _unlockedItemsPanel->SetActive(true);
    return _unlockedItemsContainer->AddItem<LevelUpUnlokedItem>();
}

void LevelUpPanelView::UpdateLevelUpText(std::string_view text) {
    _congratulationsText->SetText(text);
}

void LevelUpPanelView::UpdateSprite(SpriteRef box) {
    _rewardBoxImage->SetSprite(std::move(box));
}

void LevelUpPanelView::PlayRewardBoxAnimation(bool play) {
    _boxAnimation.Kill();
    if (!play) return;

    Node& box = _rewardBoxImage->GetNode();
    // A killed pulse can leave the box at, say, 1.07. Without the reset, the next one would swing
    // between 1.07 and 1.1 instead of 1 and 1.1.
    box.SetLocalScale(1);
    _boxAnimation = Tweens::Scale(box, _rewardBoxTweenScale, _rewardBoxTweenDuration)
                        .SetEase(Ease::InOutCubic)
                        .SetLoops(Tween::Endless, LoopType::Yoyo);
}

void LevelUpPanelView::OnRewardBoxClick() {
    // The lock is tested first, so a tap that comes too early does not set `_isBoxOpened` and use
    // up the one that counts.
    if (_clickLocked || std::exchange(_isBoxOpened, true)) return;

    // The order matters: the first signal hides this panel and opens the popup, the second grants.
    // The other way round, a level brought by an award would meet the hide meant for this one.
    RewardBoxClicked.Dispatch();
    RewardClaimed.Dispatch();
    if (!_isBoxOpened) return;  // An award has brought the next level.

    _panelScaleEffect->PlayReverse();
    _shrinking = _panelScaleEffect->EffectStopped.AddOnce(this, [this] { _panelGameObject->SetActive(false); });
}

}  // namespace tarvello
