/*
 * Leads a round of the burger game by passing the view's signals to the restaurant service and the
 * service's answers back to the view. A round goes from the choice of a mode through the search
 * for an opponent, the start, the player's moves and the opponent's timed progress to the results.
 * The two contestants gather their scores on the way, and the finish compares them to see whether
 * a reward is due. Answers to the search, the start and the leave question are tied to the round's
 * scope, which is reset whenever the panel returns to the choice of modes.
 */
#include "features/restaurant/RestaurantPanelMediator.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/IAdsService.h"
#include "features/restaurant/IRestaurant.h"
#include "platform/canvas/controls/Button.h"
#include "platform/values/Numbers.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

class ConfirmPopupView;

namespace {

// Score changes and the tie check both count points through here, so they agree on what a whole
// point is.
int WholePoints(float score) {
    return SaturatingCast<int>(score);
}

}  // namespace

// Listens for as long as the mediator lives, not just while the panel is shown, so a video that
// ends behind a hidden panel still gives its energy.
void RestaurantPanelMediator::OnRegister() {
    UIMediator::OnRegister();
    jAdsService->VideoWatched.AddListener(this, &RestaurantPanelMediator::OnWatchedVideoAdSuccess);
}

void RestaurantPanelMediator::OnShown() {
    using Self = RestaurantPanelMediator;
    RestaurantPanelView& view = View();
    view.CloseButton().OnClick.AddListener(WhileShown(), this, &Self::OnCloseClick);
    view.ChooseMode().OnModeSelected.AddListener(WhileShown(), this, &Self::OnModeSelected);
    view.ChooseMode().OnWantSkipCooldown.AddListener(WhileShown(), &*jRestaurant, &IRestaurant::SkipCooldown);
    view.Searching().OnWantStartGame.AddListener(WhileShown(), this, &Self::OnWantStartGame);
    view.Searching().OnWantReturnBet.AddListener(WhileShown(), &*jRestaurant, &IRestaurant::ReturnBet);
    view.Game().OnWantAddIngredient.AddListener(WhileShown(), this, &Self::OnWantAddIngredient);
    view.Game().OnGameDurationChanged.AddListener(WhileShown(), this, &Self::OnGameDurationChanged);
    view.Game().OnGameFinished.AddListener(WhileShown(), this, &Self::OnGameFinished);
    view.Results().OnWantReplay.AddListener(WhileShown(), this, &Self::ResetView);
    view.Results().OnWantCollectReward.AddListener(WhileShown(), this, &Self::CollectReward);

    // The config is dereferenced, so it has to be there first.
    if (jRestaurant->RestaurantConfigInited()) view.Game().OnRestaurantConfigLoaded(*jRestaurant->RestaurantConfig);
    ResetView();
}

// Hiding ends the round and also pays a win that the player has not collected by button.
void RestaurantPanelMediator::OnHidden() {
    ResetView();
}

void RestaurantPanelMediator::OnCloseClick() {
    if (!View().Game().IsGamePlaying()) return Hide();
    // Tied to the round, so a late yes cannot close the panel on a later game.
    jPopupManager->Show(ConfirmPopupSettings{LocalizationUtils::Localize("BUYPOPUP_LABEL_CONFIRM"),
                                             LocalizationUtils::Localize("RESTAURANT_LEAVE_GAME")},
                        {_round, [this] { Hide(); }}, {});
}

void RestaurantPanelMediator::ResetView() {
    // Goes first, so that no answer from the old round arrives after the screens are reset.
    _round.Reset();
    CollectReward();
    View().ResetView();
}

void RestaurantPanelMediator::OnModeSelected(const RestaurantMode& mode) {
    // Kept for the whole round: the search and the results both read the reward from it.
    jRestaurant->RestaurantMode = mode;
    // Replacing the whole contestant also drops the score of the round before.
    _player = {jRestaurant->InitPlayerViewData()};
    // The search screen is reset before the request, so even an immediate answer finds it ready.
    View().GoOpponentSearching(mode.Bet, _player.ViewData);
    jRestaurant->FindGame({_round, this, &RestaurantPanelMediator::OnGameFound});
}

void RestaurantPanelMediator::OnGameFound() {
    _opponent = {jRestaurant->InitOpponentViewData()};
    View().Searching().UpdateView(_opponent.ViewData, jRestaurant->RestaurantMode.Reward);
}

void RestaurantPanelMediator::OnWantStartGame() {
    jRestaurant->StartGame({_round, this, &RestaurantPanelMediator::OnGameStarted});
}

void RestaurantPanelMediator::OnGameStarted(float gameTime) {
    View().GoGame(gameTime, jRestaurant->GetStartBurgers(), jRestaurant->GetStartOpponentBurger());
}

void RestaurantPanelMediator::OnWantAddIngredient(int burgerId, IngredientType type) {
    GameSubview* game = &View().Game();
    jRestaurant->AddIngredient(
        burgerId, type, game->TimeSinceGameStarted(), {game, &GameSubview::UpdateReadinessViewFor},
        {this, &RestaurantPanelMediator::OnPlayerScoreChanged}, {game, &GameSubview::ChangeBurgerWith});
}

void RestaurantPanelMediator::OnPlayerScoreChanged(float score, int burgerId) {
    // The difference is taken between whole totals, so the steps add up to the total: two gains of
    // 1.5 from zero give steps that sum to 3, however 1.5 is made whole.
    const int delta = WholePoints(score) - WholePoints(std::exchange(_player.Score, score));
    View().Game().UpdatePlayerScoreView(score, delta, burgerId);
}

void RestaurantPanelMediator::OnGameDurationChanged(float seconds) {
    GameSubview* game = &View().Game();
    jRestaurant->UpdateAI(seconds, {game, &GameSubview::UpdateOpponentReadinessView},
                          {game, &GameSubview::ChangeOpponentBurger},
                          {this, &RestaurantPanelMediator::OnOpponentScoreChanged});
}

void RestaurantPanelMediator::OnOpponentScoreChanged(float score) {
    _opponent.Score = score;
    View().Game().UpdateOpponentScoreView(score);
}

void RestaurantPanelMediator::OnGameFinished() {
    jPopupManager->ForceClosePopup(TypeId::Of<ConfirmPopupView>());  // There is no game to leave any more.
    jRestaurant->FinishGame();
    // A tie in whole points goes to the player.
    if (WholePoints(_player.Score) == WholePoints(_opponent.Score)) _player.Score += 1;
    // The tie is settled by now: 12 against 12.4 share 12 whole points, so the player stands at 13
    // and wins.
    _isRewardDue = _player.Score > _opponent.Score;
    View().GoResults(jRestaurant->RestaurantMode.Reward, _player, _opponent);
}

// The flag is cleared before the payment, so the collect button followed by a replay or by hiding
// pays once.
void RestaurantPanelMediator::CollectReward() {
    if (std::exchange(_isRewardDue, false)) jRestaurant->CollectReward();
}

void RestaurantPanelMediator::OnWatchedVideoAdSuccess() {
    // The signal does not say which video was watched, so the ad type tells whether it was the one
    // for energy.
    if (jAdsService->PlayingAdType == AdTypePanel::RestaurantPlay) jRestaurant->AddEnergyByVideo();
}

}  // namespace tarvello
