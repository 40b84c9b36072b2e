#pragma once

#include "features/restaurant/PlayerViewData.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Button;
class Label;
class PlayerCard;
class TextCounterEffect;

/// One of the two sides of a game.
struct Contestant {
    PlayerViewData ViewData;
    float Score = 0;
};

/// The verdict that is called out over the kitchen when the time is up.
class ResultsAnimationSubview final : public Component {
public:
    void Describe(Fields& fields) override;
    void ResetView();
    void PlayAnimation(bool won, Callback<> onEnded);

private:
    Ref<Node> _win;
    Ref<Node> _tryAgain;
};

/// Both scores, and a moment later the winner.
class ResultsSubview final : public Component {
public:
    void Describe(Fields& fields) override;
    void GoResults(int reward, const Contestant& player, const Contestant& opponent);

    Signal<> OnWantReplay;
    Signal<> OnWantCollectReward;

private:
    void OnCreate() override;

    Ref<PlayerCard> _player;
    Ref<PlayerCard> _opponent;
    Ref<Label> _textPlayerScore;
    Ref<Label> _textOpponentScore;
    Ref<TextCounterEffect> _textReward;
    Ref<Node> _playerWinAnimation;
    Ref<Node> _opponentWinAnimation;
    Ref<Button> _replayButton;
};

}  // namespace tarvello
