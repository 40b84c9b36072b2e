#pragma once

#include "features/restaurant/RestaurantPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IAdsService;
class IRestaurant;

/// Leads the player through a burger game, decides it, and pays a win exactly once.
class RestaurantPanelMediator final : public UIMediator<RestaurantPanelView> {
    void OnRegister() override;
    void OnShown() override;
    void OnHidden() override;

    /// A game that is on is left only after a question.
    void OnCloseClick();
    void ResetView();
    void OnModeSelected(const RestaurantMode& mode);
    void OnGameFound();
    void OnWantStartGame();
    void OnGameStarted(float gameTime);
    void OnWantAddIngredient(int burgerId, IngredientType type);
    void OnPlayerScoreChanged(float score, int burgerId);
    void OnGameDurationChanged(float seconds);
    void OnOpponentScoreChanged(float score);
    void OnGameFinished();
    void CollectReward();
    void OnWatchedVideoAdSuccess();

    Inject<IRestaurant> jRestaurant{this};
    Inject<IAdsService> jAdsService{this};

    Scope _round;  // Ends when the panel goes back to the choice of modes.
    Contestant _player;
    Contestant _opponent;
    bool _isRewardDue = false;
};

}  // namespace tarvello
