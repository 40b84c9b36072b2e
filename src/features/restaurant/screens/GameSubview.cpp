/*
 * Runs one timed round and joins the kitchen's subviews to the outside. StartGame resets them,
 * notes the start time and launches RunClock, which derives the elapsed time anew each frame,
 * reports it, and announces the end. Pointer events from the burgers reach the ingredients only
 * while the clock runs, and the resulting requests leave through OnWantAddIngredient. Scores and
 * new burgers come back in through the update methods; the player's score and the task list follow
 * with a delay, so that animations can play first.
 */
#include "features/restaurant/screens/GameSubview.h"

#include "client/sound/ISoundManager.h"
#include "core/utilities/UiUtilities.h"
#include "features/restaurant/kitchen/AnimationUtils.h"
#include "features/restaurant/kitchen/BurgerRows.h"
#include "features/restaurant/kitchen/IngredientsSubview.h"
#include "features/restaurant/kitchen/RestaurantConst.h"
#include "features/restaurant/screens/ResultsSubview.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/effects/TextCounterEffect.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

using namespace RestaurantConst;

namespace {

REGISTER_COMPONENTS(GameSubview);

// Together these make the player's counter change about 3 seconds after UpdatePlayerScoreView: 1
// before the flight and 2 during it.
constexpr float BeforeFlyAnimationTime = 1;
constexpr float FlyAnimationTime = 2;

}  // namespace

void GameSubview::Describe(Fields& fields) {
    fields("TaskSubview", _taskSubview)("BurgersSubview", _burgersSubview)("IngredientsSubview", _ingredientsSubview);
    fields("OpponentSubview", _opponentSubview)("ResultsAnimationSubview", _resultsAnimationSubview);
    fields("TextPlayerScore", _textPlayerScore)("TextOpponentScore", _textOpponentScore);
    fields("ScoreDestination", _scoreDestination)("SpriteAddingScore", _spriteAddingScore);
    fields("TextTime", _textTime)("Timer", _timer);
}

void GameSubview::OnCreate() {
    View::OnCreate();
    // Relays the request unchanged by making this view's own signal the listener.
    _ingredientsSubview->OnWantAddIngredient.AddListener(this, &OnWantAddIngredient,
                                                         &decltype(OnWantAddIngredient)::Dispatch);
    _burgersSubview->OnBurgerPointerEntered.AddListener(this, [this](BurgerSlot& slot) {
        // _isGamePlaying turns false as soon as the time is used up, so a drag that is still going
        // on can no longer place anything.
        if (_isGamePlaying) _ingredientsSubview->HandleOnBurgerPointerEntered(slot);
    });
}

void GameSubview::OnRestaurantConfigLoaded(const RestaurantConfig& config) {
    _ingredientsSubview->Init(config);
}

void GameSubview::StartGame(float gameTime, const std::vector<BurgerPtr>& startBurgers, BurgerPtr opponentBurger) {
    _ingredientsSubview->ResetView();
    _resultsAnimationSubview->ResetView();
    _opponentSubview->ResetViewWith(std::move(opponentBurger));
    _taskSubview->ResetViewWith(startBurgers);
    _burgersSubview->ResetViewWith(startBurgers);
    _textPlayerScore->SetText(0);
    _textOpponentScore->SetText(0);

    AnimationUtils::SetColorAtOnce(*_textTime, Colors::White);
    // Lets the blinking start again in this round; otherwise the flag from the previous round
    // would suppress it.
    _isTimerBlinkingNow = false;
    _maxGameDuration = gameTime;
    // Must be set before RunClock starts, since its first pass already computes the duration from
    // it.
    _timeStarted = Time::Now();
    StartRoutine(RunClock());
}

float GameSubview::GameDuration() const {
    // The clamp keeps the remaining time from going negative: in a round of 60 seconds, 75 elapsed
    // seconds count as 60, which leaves 0.
    return Clamp(static_cast<float>(Time::Now() - _timeStarted), 0, _maxGameDuration);
}

// The pass that reaches the full duration still updates the view and reports it before the flag
// drops. In a round of 60 seconds, listeners therefore get exactly 60 as the last value, and
// OnGameFinished follows one frame later.
Routine GameSubview::RunClock() {
    _isGamePlaying = true;
    while (_isGamePlaying) {
        const float duration = GameDuration();
        UpdateTimeView(_maxGameDuration - duration);
        OnGameDurationChanged.Dispatch(duration);
        _isGamePlaying = duration < _maxGameDuration;
        co_await NextFrame();
    }
    OnGameFinished.Dispatch();
}

void GameSubview::UpdateTimeView(float remaining) {
    const int seconds = SaturatingCast<int>(remaining);
    _textTime->SetText(UiUtilities::GetFormattedTimeFromSecondsLetterless(seconds));
    _timer->SetActive(seconds > 0);
    // Starts the blinking once per round. At 11 seconds the first test returns and leaves the flag
    // untouched; at 10 the exchange yields false and the tween starts; at 9 it yields true and
    // returns.
    if (seconds > RemainingToBlink || std::exchange(_isTimerBlinkingNow, true)) return;

    // The tween loops endlessly, so the While condition is what bounds it.
    AnimationUtils::Highlight(*_textTime, BlinkTime, Colors::White, ColorRemaining)
        .SetLoops(Tween::Endless, LoopType::Yoyo)
        .While(WhileEnabled());
}

// The exchange empties the stored moment, so each pause is counted once and a resume without a
// pause before it changes nothing. Moving _timeStarted back makes GameDuration larger by the time
// away.
void GameSubview::OnPause(bool paused) {
    if (paused) {
        _realtimeSinceStartupWhenPause = Time::Unscaled();
    } else if (const auto since = std::exchange(_realtimeSinceStartupWhenPause, std::nullopt)) {
        _timeStarted -= Time::Real() - *since;
    }
}

void GameSubview::UpdateReadinessViewFor(int burgerId) {
    _burgersSubview->UpdateReadinessViewFor(burgerId);
}

void GameSubview::UpdatePlayerScoreView(float score, int delta, int burgerId) {
    // The burger's position is taken now rather than after the wait in FlyPoints, when the slot
    // may already hold another burger.
    StartRoutine(FlyPoints(score, delta, _burgersSubview->GetScreenPositionFor(burgerId)));
}

// `score` is the new total and `delta` only the amount that flies. Because totals are written,
// overlapping flights do not add up wrongly: each one sets the counter to its own total when it
// lands.
Routine GameSubview::FlyPoints(float score, int delta, Vec3 screenPoint) {
    co_await Seconds(BeforeFlyAnimationTime);
    jSoundManager->Play(SfxSoundTypes::PointsScored04, SoundChannel::SoundFX);
    // `Spend` is the one target that flies to a place of the caller's without being a counter of its own.
    jRewardFlights->Fly(FlyDestinationType::Spend, screenPoint, delta, _spriteAddingScore, _scoreDestination);

    co_await Seconds(FlyAnimationTime);
    _textPlayerScore->SetText(SaturatingCast<int>(score));
}

void GameSubview::ChangeBurgerWith(int burgerId, BurgerPtr burger) {
    _burgersSubview->ChangeBurgerWith(burgerId, burger);
    // The kitchen changes at once, the task list 1.6 seconds later (1.3 for the particles and 0.3
    // for the fade). The lambda copies the id and the burger, since this call has returned by
    // then.
    AnimationUtils::ProcessAfterDelay(*this, ParticlesAnimationTime + FadeTime,
                                      [=, this] { _taskSubview->ChangeBurgerWith(burgerId, burger); });
}

void GameSubview::UpdateOpponentReadinessView() {
    _opponentSubview->UpdateReadinessView();
}

void GameSubview::UpdateOpponentScoreView(float score) {
    _textOpponentScore->SetText(SaturatingCast<int>(score));
}

void GameSubview::ChangeOpponentBurger(BurgerPtr burger) {
    _opponentSubview->ChangeCurrentBurger(std::move(burger));
}

void GameSubview::ShowFinalScores(float playerScore, float opponentScore) {
    // Ends pending FlyPoints routines, which would otherwise write an older total over the final
    // one. RunClock is a routine of this view too, so a call during the round would end it without
    // OnGameFinished.
    StopAllRoutines();
    _textPlayerScore->SetText(SaturatingCast<int>(playerScore));
    UpdateOpponentScoreView(opponentScore);
}

void GameSubview::ShowResultAnimation(bool won, Callback<> onEnded) {
    jSoundManager->Play(won ? SfxSoundTypes::CompletedQuest : SfxSoundTypes::IconHappyLess60, SoundChannel::SoundFX);
    _resultsAnimationSubview->PlayAnimation(won, std::move(onEnded));
}

}  // namespace tarvello
