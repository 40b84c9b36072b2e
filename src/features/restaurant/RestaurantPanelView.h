/*
 * Declares the panel that holds the burger game's four screens and moves between them. The
 * mediator listens to the screens through the accessors and calls the transitions in the order of
 * a round: reset, search, game, results. A reset can come at any of these points.
 */
#pragma once

#include "features/restaurant/screens/ChooseModeSubview.h"
#include "features/restaurant/screens/GameSubview.h"
#include "features/restaurant/screens/OpponentSearchingSubview.h"
#include "features/restaurant/screens/ResultsSubview.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

struct SignalOnBurgerChallengeCompleted;
struct SignalOnBurgerChallengeStarted;
struct SignalOnPlayerWinBurgers;

/// Shows one of the burger game's screens at a time; only the results lie over the finished game.
class RestaurantPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    // The accessors dereference what Describe has bound, so the layout must supply every screen
    // and the button.
    Button& CloseButton() const { return *_closeButton; }
    ChooseModeSubview& ChooseMode() const { return *_chooseModeSubview; }
    OpponentSearchingSubview& Searching() const { return *_opponentSearchingSubview; }
    GameSubview& Game() const { return *_gameSubview; }
    ResultsSubview& Results() const { return *_resultsSubview; }

    void ResetView();
    void GoOpponentSearching(int bet, const PlayerViewData& player);
    // The opponent's burger is taken by value and moved on to the game screen.
    void GoGame(float gameTime, const std::vector<BurgerPtr>& startBurgers, BurgerPtr opponentBurger);
    // Expects final scores with a tie already broken, since the winner is worked out again from
    // them.
    void GoResults(int reward, const Contestant& player, const Contestant& opponent);

private:
    void ShowOnly(const Component& screen);

    Inject<SignalOnPlayerWinBurgers> jSignalOnPlayerWinBurgers{this};
    Inject<SignalOnBurgerChallengeStarted> jSignalOnBurgerChallengeStarted{this};
    Inject<SignalOnBurgerChallengeCompleted> jSignalOnBurgerChallengeCompleted{this};

    Ref<Button> _closeButton;
    Ref<ChooseModeSubview> _chooseModeSubview;
    Ref<OpponentSearchingSubview> _opponentSearchingSubview;
    Ref<GameSubview> _gameSubview;
    Ref<ResultsSubview> _resultsSubview;
};

}  // namespace tarvello
