/*
 * Plays the search for an opponent as a timed sequence and guards the player's stake meanwhile.
 * ResetView shows an unknown opponent and arms _gameNotStartedYet; UpdateView then starts Reveal,
 * which asks for the start after 6.1 seconds (2 + 2.1 + 2). If the component is disabled before
 * that, OnDisable asks for the bet back instead.
 */
#include "features/restaurant/screens/OpponentSearchingSubview.h"

#include "client/localization/LocalizationUtils.h"
#include "features/restaurant/screens/PlayerCard.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Routine.h"
#include "platform/scene/Node.h"
#include "ui/effects/TextCounterEffect.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(OpponentSearchingSubview);

constexpr float SearchingTime = 2;
constexpr float AfterSearchingTime = 2.1f;
constexpr float AfterParticlesTime = 2;
constexpr Color UnknownOpponentColor = Color::FromRgb(0xD9C5A0);

}  // namespace

void OpponentSearchingSubview::Describe(Fields& fields) {
    fields("Player", _player)("Opponent", _opponent)("TextBets", _textBets)("TextReward", _textReward);
    fields("SearchingAnimation", _searchingAnimation)("AfterSearchingAnimation", _afterSearchingAnimation);
    fields("Particles", _particles);
}

void OpponentSearchingSubview::ResetView(int bet, const PlayerViewData& player) {
    _gameNotStartedYet = true;
    _player->UpdatePlayerView(player);
    _opponent->UpdatePlayerView(
        {LocalizationUtils::Localize("RESTAURANT_SEARCHING"), "?", nullptr, UnknownOpponentColor});
    ShowCoins(bet, 0);
    _particles->SetActive(false);
    SetSearching(true);
}

void OpponentSearchingSubview::UpdateView(const PlayerViewData& opponent, int reward) {
    StartRoutine(Reveal(opponent, reward));
}

// Takes the opponent by value: the coroutine reads it after its first wait, when the reference
// given to UpdateView may no longer be valid.
Routine OpponentSearchingSubview::Reveal(PlayerViewData opponent, int reward) {
    co_await Seconds(SearchingTime);
    _opponent->UpdatePlayerView(opponent);
    SetSearching(false);

    co_await Seconds(AfterSearchingTime);
    ShowCoins(0, reward);
    _particles->SetActive(true);

    co_await Seconds(AfterParticlesTime);
    // Cleared before the dispatch, because a listener may disable this screen and OnDisable would
    // then ask for the bet back.
    _gameNotStartedYet = false;
    OnWantStartGame.Dispatch();
}

void OpponentSearchingSubview::SetSearching(bool isSearching) {
    _searchingAnimation->SetActive(isSearching);
    _afterSearchingAnimation->SetActive(!isSearching);
}

void OpponentSearchingSubview::ShowCoins(int bet, int reward) {
    for (const Ref<TextCounterEffect>& counter : _textBets) counter->SetText(bet);
    _textReward->SetText(reward);
}

void OpponentSearchingSubview::OnDisable() {
    // The exchange allows one request per ResetView, however often the component is disabled.
    if (std::exchange(_gameNotStartedYet, false)) OnWantReturnBet.Dispatch();
}

}  // namespace tarvello
