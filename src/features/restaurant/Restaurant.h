/*
 * Holds the state of one burger game between calls: the server's deal, the burgers and score of
 * each side, and the stake that can still be returned. FindGame fills in the deal, and StartGame
 * resets both sides from it, so the calls that play the game come after these two.
 */
#pragma once

#include "features/restaurant/IRestaurant.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IPlayerProfile;
class IServerCommunicator;
class ISoundManager;

/// Keeps the score of a burger game, and plays the opponent from the times that the server has dealt.
class Restaurant final : public IRestaurant, public Injectable {
public:
    void SkipCooldown(Callback<> onSkipped) override;
    void AddEnergyByVideo() override;
    PlayerViewData InitPlayerViewData() const override;
    PlayerViewData InitOpponentViewData() const override;
    void FindGame(Callback<> onFound) override;
    void ReturnBet() override;
    void StartGame(Callback<float> onStarted) override;
    std::vector<BurgerPtr> GetStartBurgers() const override;
    // Throws if no game has been started, whereas GetStartBurgers then returns an empty list.
    BurgerPtr GetStartOpponentBurger() const override { return _opponentBurgers.at(0); }
    void AddIngredient(int burgerId, IngredientType type, int64_t time, Callback<int> onIngredientAdded,
                       Callback<float, int> onPlayerScoreChanged, Callback<int, BurgerPtr> onBurgerChanged) override;
    void UpdateAI(float gameDuration, Callback<> onReadinessUpdated, Callback<BurgerPtr> onBurgerChanged,
                  Callback<float> onOpponentScoreChanged) override;
    void FinishGame() override;
    void CollectReward() override;

private:
    // Checks what ScoreOf and UpdateAI take for granted: a loaded config, and a time and
    // multiplier for each burger size in the deal.
    bool IsPlayable(const RestaurantGame& game) const;
    std::vector<BurgerPtr> CloneBurgers() const;
    float ScoreOf(const BurgerData& burger) const;
    // The time for a whole burger of this size, in seconds of the game.
    float OpponentTimeFor(const BurgerData& burger) const;

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<ISocialNetworkCommunicator> jFacebookSocialNetworkCommunicator{this,
                                                                          SocialNetworkCommunicatorTypes::Secondary};

    // Owns the wait for a deal. Resetting it cancels the callback of FindGame.
    Scope _search;
    // Set when the stake is taken, and back to 0 once the game starts or the stake is returned.
    int _returnableBet = 0;
    RestaurantGame _restaurantGame;

    std::vector<BurgerPtr> _playerBurgers;
    // Index in _playerBurgers of the next burger to hand out.
    size_t _dealtBurgers = 0;
    // The accepted moves of the current game, in the order they were made.
    std::vector<IngredientData> _usedIngredients;
    float _playerScore = 0;

    std::vector<BurgerPtr> _opponentBurgers;
    // Stops at the last burger, so it stays a valid index during a game.
    size_t _opponentBurgerIndex = 0;
    // When the current burger was begun, which is the sum of the times of those before it.
    float _opponentBurgerStart = 0;  // In seconds of the game.
    float _opponentScore = 0;
};

}  // namespace tarvello
