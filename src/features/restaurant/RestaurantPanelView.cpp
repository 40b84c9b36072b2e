/*
 * Switches the burger game between choosing a mode, searching, playing and results, and reports
 * its start, win and completion through signals. Each step activates one screen and deactivates
 * the others, except that the results are laid over the game once its closing animation has run.
 */
#include "features/restaurant/RestaurantPanelView.h"

#include "features/restaurant/IRestaurant.h"
#include "model/analytics/AnalyticsSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(RestaurantPanelView);

void RestaurantPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CloseButton", _closeButton);
    fields("ChooseModeSubview", _chooseModeSubview)("OpponentSearchingSubview", _opponentSearchingSubview);
    fields("GameSubview", _gameSubview)("ResultsSubview", _resultsSubview);
}

void RestaurantPanelView::ResetView() {
    ShowOnly(ChooseMode());
    ChooseMode().Set();
}

void RestaurantPanelView::GoOpponentSearching(int bet, const PlayerViewData& player) {
    // Filled before it is shown, so the last search is not seen for a moment.
    Searching().ResetView(bet, player);
    ShowOnly(Searching());
}

void RestaurantPanelView::GoGame(float gameTime, const std::vector<BurgerPtr>& startBurgers, BurgerPtr opponentBurger) {
    ShowOnly(Game());
    Game().StartGame(gameTime, startBurgers, std::move(opponentBurger));
    jSignalOnBurgerChallengeStarted->Dispatch();
}

void RestaurantPanelView::GoResults(int reward, const Contestant& player, const Contestant& opponent) {
    Game().ShowFinalScores(player.Score, opponent.Score);

    // A strict comparison, so equal scores count as a loss here; the caller settles ties
    // beforehand.
    const bool won = player.Score > opponent.Score;
    if (won) jSignalOnPlayerWinBurgers->Dispatch();
    jSignalOnBurgerChallengeCompleted->Dispatch(won, SaturatingCast<int>(player.Score));

    // Captures copies, because the animation outlasts this call and the arguments are references.
    const auto showResults = [=, this] {
        Results().GetNode().SetActive(true);
        Results().GoResults(reward, player, opponent);
    };
    Game().ShowResultAnimation(won, {this, showResults});
}

void RestaurantPanelView::ShowOnly(const Component& screen) {
    const Component* const screens[] = {&ChooseMode(), &Searching(), &Game(), &Results()};
    // Screens are told apart by address, so the argument must be one of these four.
    for (const Component* each : screens) each->GetNode().SetActive(each == &screen);
}

}  // namespace tarvello
