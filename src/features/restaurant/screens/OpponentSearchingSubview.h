#pragma once

#include "features/restaurant/PlayerViewData.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class PlayerCard;
class TextCounterEffect;

/// Looks for an opponent, reveals them, and pours both stakes into the prize.
class OpponentSearchingSubview final : public Component {
public:
    void Describe(Fields& fields) override;
    void ResetView(int bet, const PlayerViewData& player);
    /// For when the game has arrived.
    void UpdateView(const PlayerViewData& opponent, int reward);

    Signal<> OnWantStartGame;
    /// The screen was left before it asked for the start.
    Signal<> OnWantReturnBet;

private:
    void OnDisable() override;
    Routine Reveal(PlayerViewData opponent, int reward);
    void SetSearching(bool isSearching);
    void ShowCoins(int bet, int reward);

    Ref<PlayerCard> _player;
    Ref<PlayerCard> _opponent;
    std::vector<Ref<TextCounterEffect>> _textBets;
    Ref<TextCounterEffect> _textReward;
    Ref<Node> _searchingAnimation;
    Ref<Node> _afterSearchingAnimation;
    Ref<Node> _particles;
    bool _gameNotStartedYet = false;
};

}  // namespace tarvello
