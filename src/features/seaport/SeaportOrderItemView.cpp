/*
 * Shows one desk position as a card and turns clicks on its buttons into signals. SetOrder binds
 * the card to a slot: the awards are drawn once, while the wait is redrawn whenever the slot's
 * time left notifies, which also switches between the reward and waiting panels. The two
 * animations share _scaleTween as their guard, and disabling the card ends what they started.
 */
#include "features/seaport/SeaportOrderItemView.h"

#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/products/IProductsData.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/json/Fields.h"
#include "ui/widgets/PriceButton.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SeaportOrderItemView);

constexpr float Swell = 0.05f;
constexpr float ClickSeconds = 0.25f;
constexpr int Hops = 3;
constexpr float HopHeight = 12;
constexpr float HoppingSeconds = 1.25f;

void ShowAmount(Node& container, Label& text, int amount) {
    text.SetText(UiUtilities::GroupThousands(amount));
    // An amount of 0 hides the whole container, not just the number.
    container.SetActive(amount != 0);
}

}  // namespace

void SeaportRewardItem::Describe(Fields& fields) {
    fields("ProductCard", ProductCard)("Image", Image)("Count", Count);
}

// Several keys differ from their members, such as ShuffleButton for ShuffleOrderButton, so members
// can be renamed without touching the keys.
void SeaportOrderItemView::Describe(Fields& fields) {
    fields("ServerPosition", ServerPosition)("SelectButton", SelectButton)("ShuffleButton", ShuffleOrderButton);
    fields("SkipByPremiumButton", SkipByPremiumButton)("SkipByVideoButton", _skipByVideoButton);
    fields("PriceButton", PriceButton)("ShuffleTimer", ShuffleTimerLabel)("FreeShuffles", FreeShufflesLeftText);
    fields("RewardPanel", RewardPanel)("WaitingPanel", WaitingPanel);
    fields("CoinsText", _coinsText)("CoinsContainer", _coinsContainer);
    fields("ExperienceText", _experienceText)("ExperienceContainer", _experienceContainer);
    fields("RewardGrid", _rewardGrid)("RewardItems", _rewardItems);
    fields("SingleProductSize", _singleProductSize)("DoubleProductSize", _doubleProductSize);
    fields("SelectionMark", _selectionMark)("BoxShadow", _boxShadow)("VisualEffect", _visualEffect);
}

void SeaportOrderItemView::OnEnable() {
    const auto onClick = [this](Button& button, const Signal<>& clicked) {
        button.OnClick.AddListener(WhileEnabled(), [this, &clicked] {
            // A locked card doesn't swell, but the click is still passed on, which matters for the
            // skip buttons that stay usable.
            if (IsSelectable()) PlayScaleTween();
            clicked.Dispatch();
        });
    };
    onClick(*SelectButton, ItemSelected);
    onClick(*SkipByPremiumButton, SkipWaitingByPremium);
    onClick(*_skipByVideoButton, SkipWaitingByAdWatch);
    onClick(*ShuffleOrderButton, ShuffleOrderClick);
}

void SeaportOrderItemView::OnDisable() {
    // These are the three nodes that the Play methods move. A new animation on another node needs
    // an entry here too.
    for (const Node* moved : {&GetNode(), &RewardProductTransform(), &*_boxShadow}) Tweens::Kill(moved, true);
    _visualEffect->SetActive(false);
}

void SeaportOrderItemView::SetLocked(bool locked) {
    _isSelectable = !locked;
    SelectButton->SetInteractable(!locked);
    ShuffleOrderButton->SetInteractable(!locked);
}

void SeaportOrderItemView::SetOrder(const SeaportSlotPtr& slot) {
    // The old subscription has to go first, or the previous order's countdown would keep writing
    // to this card.
    _timeLeft.Cancel();
    // The callback refers to the slot without owning it, and is called by that slot's own
    // ShuffleTimeLeft.
    _timeLeft = slot->ShuffleTimeLeft.Subscribe(this, [this, &shown = *slot](int64_t left) { ShowWait(shown, left); });
    // Unlike the wait, the awards don't follow the slot by themselves; a change in them shows only
    // after another SetOrder.
    ShowAmount(*_coinsContainer, *_coinsText, slot->Awards.Coins);
    ShowAmount(*_experienceContainer, *_experienceText, slot->Awards.Experience);
    FillAwards(*slot);
}

void SeaportOrderItemView::ShowWait(const SeaportOrderSlot& slot, int64_t secondsLeft) {
    const bool isFree = slot.FreeSkip > 0;
    // With 2 free skips of 3 left the price is 0 and the counter starts with 2/3. With none left,
    // the price is worked out anew from the seconds that remain.
    PriceButton->SetPrice(isFree ? 0 : jSkipIntervalsData->GetCurrencyForTime(static_cast<int>(secondsLeft)));
    FreeShufflesLeftText->GetNode().SetActive(isFree);
    FreeShufflesLeftText->SetText(fmt::format("{}/{} {}", slot.FreeSkip, slot.FreeSkipTotal,
                                              LocalizationUtils::LocalizeL2("UICommon/FREE_SHUFFLE_COUNTER")));
    ShuffleTimerLabel->SetText(UiUtilities::GetFormattedTimeFromSeconds_H_M_S(static_cast<double>(secondsLeft)));
    // Exactly one of the two panels is active: at 0 seconds the reward, from 1 second on the wait.
    RewardPanel->SetActive(secondsLeft <= 0);
    WaitingPanel->SetActive(secondsLeft > 0);
}

void SeaportOrderItemView::FillAwards(const SeaportOrderSlot& slot) {
    // Hiding every place first clears what the previous order left behind when this one has fewer
    // products.
    for (const SeaportRewardItem& place : _rewardItems) place.ProductCard->SetActive(false);
    const std::vector<AwardProduct>& products = slot.Awards.Products;
    // More products than places shows none of them: with 2 places, 3 products leave the grid
    // empty.
    if (products.size() > _rewardItems.size()) return;

    // A single product gets the larger cell, 175 by default; otherwise cells are 140 by default.
    _rewardGrid->SetCellSize(Vec2{products.size() == 1 ? _singleProductSize : _doubleProductSize});
    for (size_t index = 0; index < products.size(); ++index) {
        const SeaportRewardItem& place = _rewardItems[index];
        const SpriteRef sprite = jProductTextureContainer->GetProductSprite(products[index].ProductId);
        // A product without a sprite keeps its place hidden.
        place.ProductCard->SetActive(sprite != nullptr);
        place.Image->SetSprite(sprite);
        place.Count->SetText(std::to_string(products[index].Count));
    }
}

// In both of these the shadow moves against the card, so that it seems to stay on the ground.
void SeaportOrderItemView::PlayScaleTween() {
    if (!NeedToPlayAnimation()) return;
    _scaleTween = Tweens::PunchScale(GetNode(), Vec3{Swell}, ClickSeconds, 1, 0.1f);
    Tweens::PunchScale(*_boxShadow, Vec3{-Swell}, ClickSeconds, 1, -0.1f);
}

void SeaportOrderItemView::PlayContentUpdateTweens() {
    if (!NeedToPlayAnimation()) return;
    // Switching the effect off first makes it activate afresh even if it was still on from the
    // last time.
    _visualEffect->SetActive(false);
    _visualEffect->SetActive(true);

    // Each hop takes 1.25 / 3, about 0.42 seconds, so three loops of the swelling end together
    // with the jump.
    constexpr float HopSeconds = HoppingSeconds / Hops;
    _scaleTween = Tweens::PunchScale(GetNode(), Vec3{Swell}, HopSeconds, 0, Swell).SetLoops(Hops);
    // The jump lands on the position it starts from. Started again in mid-air it would land there
    // instead, which the guard above prevents.
    Tweens::LocalJump(GetNode(), GetNode().LocalPosition(), HopHeight, Hops, HoppingSeconds);
    Tweens::PunchScale(RewardProductTransform(), Vec3{-1}, 1, 0, 0);
    Tweens::LocalJump(*_boxShadow, _boxShadow->LocalPosition(), -HopHeight, Hops, HoppingSeconds);
    Tweens::PunchScale(*_boxShadow, Vec3{-Swell}, HopSeconds, 0, -Swell).SetLoops(Hops);
}

Node& SeaportOrderItemView::RewardProductTransform() const {
    return _rewardGrid->GetNode();
}

Node& SeaportOrderItemView::SoftCurrencyRewardText() const {
    return _coinsText->GetNode();
}

Node& SeaportOrderItemView::ExperienceRewardText() const {
    return _experienceText->GetNode();
}

}  // namespace tarvello
