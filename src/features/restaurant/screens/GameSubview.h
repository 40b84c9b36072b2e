/*
 * Presents a round of the burger game and reports back through three signals, while the rules and
 * the scores stay with the caller. The configuration goes to the ingredient shelf first; StartGame
 * only resets that shelf and starts the clock. The view's own state is just the clock: scores are
 * passed in with each update and never kept here.
 */
#pragma once

#include <optional>

#include "features/restaurant/RestaurantData.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class BurgersSubview;
class ISoundManager;
class IngredientsSubview;
class Label;
class OpponentSubview;
class RectTransform;
class ResultsAnimationSubview;
class RewardFlights;
class TaskSubview;
class TextCounterEffect;

/// The kitchen, with the game's clock. Time spent away from the game counts against it.
class GameSubview final : public View {
public:
    void Describe(Fields& fields) override;
    void OnRestaurantConfigLoaded(const RestaurantConfig& config);

    void StartGame(float gameTime, const std::vector<BurgerPtr>& startBurgers, BurgerPtr opponentBurger);
    // Also false while the view is disabled, even if the round's time is not used up.
    bool IsGamePlaying() const { return _isGamePlaying && IsActiveAndEnabled(); }
    // Whole seconds with the fraction dropped, so 12.9 gives 12; GameDuration caps it at the
    // length of the round.
    int64_t TimeSinceGameStarted() const { return static_cast<int64_t>(GameDuration()); }

    void UpdateReadinessViewFor(int burgerId);
    /// The points fly from the burger, and the counter changes when they have landed.
    void UpdatePlayerScoreView(float score, int delta, int burgerId);
    void ChangeBurgerWith(int burgerId, BurgerPtr burger);

    void UpdateOpponentReadinessView();
    void UpdateOpponentScoreView(float score);
    void ChangeOpponentBurger(BurgerPtr burger);

    /// Points that are still on their way no longer change the counter.
    void ShowFinalScores(float playerScore, float opponentScore);
    void ShowResultAnimation(bool won, Callback<> onEnded);

    Signal<int /*burger id*/, IngredientType> OnWantAddIngredient;
    Signal<float> OnGameDurationChanged;
    Signal<> OnGameFinished;

private:
    void OnCreate() override;
    void OnPause(bool paused) override;

    float GameDuration() const;
    Routine RunClock();
    void UpdateTimeView(float remaining);
    Routine FlyPoints(float score, int delta, Vec3 screenPoint);

    Inject<ISoundManager> jSoundManager{this};
    Inject<RewardFlights> jRewardFlights{this};

    Ref<TaskSubview> _taskSubview;
    Ref<BurgersSubview> _burgersSubview;
    Ref<IngredientsSubview> _ingredientsSubview;
    Ref<OpponentSubview> _opponentSubview;
    Ref<ResultsAnimationSubview> _resultsAnimationSubview;
    Ref<TextCounterEffect> _textPlayerScore;
    Ref<TextCounterEffect> _textOpponentScore;
    Ref<RectTransform> _scoreDestination;
    SpriteRef _spriteAddingScore;
    Ref<Label> _textTime;
    Ref<Node> _timer;

    double _timeStarted = 0;
    // Holds a value only between a pause and the resume that follows it.
    std::optional<double> _realtimeSinceStartupWhenPause;
    float _maxGameDuration = 0;
    bool _isGamePlaying = false;
    // Remembers that the endless tween was started, so that the per-frame time update does not
    // start another.
    bool _isTimerBlinkingNow = false;
};

}  // namespace tarvello
