/*
 * Shows how a round ended, in two steps. ResultsAnimationSubview displays the verdict for 1.8
 * seconds, hides itself and calls back; ResultsSubview fills in both cards, the scores and the
 * reward, and after 0.6 seconds marks the winner. A win also asks for the reward to be collected,
 * and the replay button only passes its click on.
 */
#include "features/restaurant/screens/ResultsSubview.h"

#include "core/utilities/UiUtilities.h"
#include "features/restaurant/kitchen/AnimationUtils.h"
#include "features/restaurant/kitchen/RestaurantConst.h"
#include "features/restaurant/screens/PlayerCard.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/effects/TextCounterEffect.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ResultsAnimationSubview, ResultsSubview);

constexpr float Delay = 0.6f;

}  // namespace

void ResultsAnimationSubview::Describe(Fields& fields) {
    fields("Win", _win)("TryAgain", _tryAgain);
}

void ResultsAnimationSubview::ResetView() {
    GetNode().SetActive(false);
}

void ResultsAnimationSubview::PlayAnimation(bool won, Callback<> onEnded) {
    _win->SetActive(won);
    _tryAgain->SetActive(!won);
    GetNode().SetActive(true);
    AnimationUtils::ProcessAfterDelay(*this, RestaurantConst::ResultsAnimationTime, [this, onEnded] {
        // Hides the verdict before the callback, so that an animation started from there is not
        // hidden again at once.
        ResetView();
        onEnded();
    });
}

void ResultsSubview::Describe(Fields& fields) {
    fields("Player", _player)("TextPlayerScore", _textPlayerScore)("PlayerWinAnimation", _playerWinAnimation);
    fields("Opponent", _opponent)("TextOpponentScore", _textOpponentScore)("OpponentWinAnimation",
                                                                           _opponentWinAnimation);
    fields("TextReward", _textReward)("ReplayButton", _replayButton);
}

void ResultsSubview::OnCreate() {
    _replayButton->OnClick.AddListener(this, [this] { OnWantReplay.Dispatch(); });
}

void ResultsSubview::GoResults(int reward, const Contestant& player, const Contestant& opponent) {
    _player->UpdatePlayerView(player.ViewData);
    _opponent->UpdatePlayerView(opponent.ViewData);
    _textPlayerScore->SetText(UiUtilities::GroupThousands(SaturatingCast<int>(player.Score)));
    _textOpponentScore->SetText(UiUtilities::GroupThousands(SaturatingCast<int>(opponent.Score)));
    _textReward->SetText(reward);
    // Both are switched off first, since the one from an earlier result may still be showing.
    _playerWinAnimation->SetActive(false);
    _opponentWinAnimation->SetActive(false);

    // The outcome is computed now and captured by value, because the contestants are references
    // that may be gone after the delay. It compares the unrounded scores: 100.4 beats 100.2
    // although both are shown as 100. Equal scores count as not won, so the opponent's animation
    // plays and no reward is requested.
    AnimationUtils::ProcessAfterDelay(*this, Delay, [this, won = player.Score > opponent.Score] {
        (won ? _playerWinAnimation : _opponentWinAnimation)->SetActive(true);
        if (won) OnWantCollectReward.Dispatch();
    });
}

}  // namespace tarvello
