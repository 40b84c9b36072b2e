/*
 * Runs a burger game on a deal from the server. FindGame stores the deal and takes the stake, and
 * StartGame clones a set of burgers for each side and clears the scores. AddIngredient then
 * advances the player's burgers, while UpdateAI works out the opponent's from the elapsed time;
 * FinishGame sends the recorded moves. A deal is stored only if it passes IsPlayable, which the
 * scoring and timing rely on.
 */
#include "features/restaurant/Restaurant.h"

#include "client/sound/ISoundManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "net/login/BaseUserProfile.h"
#include "platform/log/Log.h"
#include "platform/reactive/Random.h"
#include "platform/values/Find.h"
#include "platform/values/Numbers.h"
#include "platform/values/Parse.h"

namespace tarvello {

namespace {

// How many burgers the player starts with, and the fewest that a deal may hold.
constexpr size_t StartBurgerCount = 3;

namespace PlayerColors {

constexpr std::array<Color, 7> Colors{
    {{1, 0.25f, 0}, {1, 0.7f, 0}, {1, 1, 0}, {0, 0.8f, 0}, {0, 0.8f, 1}, {0, 0.5f, 1}, {0.78f, 0.2f, 1}}};

Color GetRandomPlayerColor() {
    return *Random::OneOf(Colors);
}

}  // namespace PlayerColors

PlayerViewData ViewDataOf(std::string name, int level) {
    // A level is shown one higher than it is stored, so 0 reads as "1". Widening first keeps the
    // largest int from overflowing.
    return {std::move(name), std::to_string(int64_t{level} + 1), nullptr, PlayerColors::GetRandomPlayerColor()};
}

}  // namespace

void Restaurant::SkipCooldown(Callback<> onSkipped) {
    // Read once, so that the amount owed, cleared and paid is the same even if the price changes
    // before the answer.
    const int price = jPlayerProfile->BurgersRefillPrice();
    const auto refill = [this, price, onSkipped] {
        jPlayerProfile->PlayerResources().OwedHardCurrency -= price;
        jPlayerProfile->SkipBurgerCooldownByHardCurrency(price);
        onSkipped();
    };
    jPlayerProfile->PlayerResources().OwedHardCurrency += price;
    jServerCommunicator->SkipRestaurantCooldown({this, refill});
}

void Restaurant::AddEnergyByVideo() {
    jServerCommunicator->AddEnergyByVideo({this, [this] { jPlayerProfile->AddBurgerEnergyByVideo(); }});
}

PlayerViewData Restaurant::InitPlayerViewData() const {
    PlayerViewData player =
        ViewDataOf(jPlayerProfile->UserCity->CityName, jPlayerProfile->CurrentLevelData().CurrentLevel);
    const UserProfilePtr account = jFacebookSocialNetworkCommunicator->ActiveProfile();
    // Without a signed-in account, the city's name stays and there is no picture.
    if (account && account->authenticated) {
        player.Name = account->userName;
        player.PlayerAvatar = account->image;
    }
    return player;
}

PlayerViewData Restaurant::InitOpponentViewData() const {
    return ViewDataOf(_restaurantGame.Opponent.CityName, ParseOr<int>(_restaurantGame.Opponent.Level));
}

void Restaurant::FindGame(Callback<> onFound) {
    const auto takeStake = [this, onFound](const RestaurantGame* game) {
        // The search ends here without taking a stake or calling onFound.
        if (!game || !IsPlayable(*game)) return Log::Error("The server has dealt a burger game that cannot be played");
        _restaurantGame = *game;
        // Kept apart from RestaurantMode, so ReturnBet gives back what was taken even if the mode
        // has changed since.
        _returnableBet = RestaurantMode.Bet;
        jPlayerProfile->PlayerResources().BuySoftCurrency(_returnableBet);
        onFound();
    };
    // Bound to _search and not to this object, so that ReturnBet can drop an answer that is still
    // on its way.
    jServerCommunicator->GetRestaurantGame(RestaurantMode.Level, {_search, takeStake});
}

void Restaurant::ReturnBet() {
    _search.Reset();
    // The exchange clears the stake, so a second call returns nothing.
    if (_returnableBet > 0) jPlayerProfile->PlayerResources().AddSoftCurrency(std::exchange(_returnableBet, 0));
}

void Restaurant::StartGame(Callback<float> onStarted) {
    // From here on the stake is played for, and ReturnBet gives nothing back.
    _returnableBet = 0;
    // Each side needs its own clones, because progress is counted in the burgers themselves.
    _playerBurgers = CloneBurgers();
    _dealtBurgers = StartBurgerCount;
    _usedIngredients.clear();
    _opponentBurgers = CloneBurgers();
    _opponentBurgerIndex = 0;
    _playerScore = _opponentScore = _opponentBurgerStart = 0;

    const auto spendEnergy = [this, onStarted] {
        jPlayerProfile->DecrementBurgerEnergy();
        onStarted(RestaurantConfig->GameTime);
    };
    jServerCommunicator->StartRestaurantGame(RestaurantMode.Level, {this, spendEnergy});
}

std::vector<BurgerPtr> Restaurant::GetStartBurgers() const {
    // Before the first game the list is empty, and the minimum keeps the range inside it.
    return {_playerBurgers.begin(), _playerBurgers.begin() + std::min(StartBurgerCount, _playerBurgers.size())};
}

void Restaurant::AddIngredient(int burgerId, IngredientType type, int64_t time, Callback<int> onIngredientAdded,
                               Callback<float, int> onPlayerScoreChanged, Callback<int, BurgerPtr> onBurgerChanged) {
    const BurgerPtr burger = FindPointerBy(_playerBurgers, &BurgerData::Id, burgerId);
    // A refused ingredient is not recorded either, so FinishGame sends only moves that counted.
    if (!burger || !burger->CanIncrementReadyBy(type)) return;

    burger->IncrementReadyIngredients();
    onIngredientAdded(burgerId);
    _usedIngredients.push_back({type, burgerId, time});

    const bool isReady = burger->IsBurgerReady();
    jSoundManager->Play(isReady ? SfxSoundTypes::GamburgerFinished03 : SfxSoundTypes::IngredientPlaced02,
                        SoundChannel::SoundFX);
    if (!isReady) return;

    _playerScore += ScoreOf(*burger);
    onPlayerScoreChanged(_playerScore, burgerId);
    // With 5 burgers, _dealtBurgers runs from 3 to 5: the first two finished burgers are replaced
    // by those at index 3 and 4, and later ones by none.
    if (_dealtBurgers < _playerBurgers.size()) onBurgerChanged(burgerId, _playerBurgers[_dealtBurgers++]);
}

void Restaurant::UpdateAI(float gameDuration, Callback<> onReadinessUpdated, Callback<BurgerPtr> onBurgerChanged,
                          Callback<float> onOpponentScoreChanged) {
    // The opponent never finishes the last burger.
    const size_t indexBefore = _opponentBurgerIndex;
    // One call may pass several burgers. With times of 4, 6 and 5 and a gameDuration of 11, the
    // first ends at 4 and the second at 10, so the third is current and began at 10.
    for (; _opponentBurgerIndex + 1 < _opponentBurgers.size(); ++_opponentBurgerIndex) {
        const BurgerData& burger = *_opponentBurgers[_opponentBurgerIndex];
        const float end = _opponentBurgerStart + OpponentTimeFor(burger);
        if (gameDuration < end) break;
        // The next burger starts where this one ended and not at gameDuration, so infrequent calls
        // do not slow the opponent down.
        _opponentBurgerStart = end;
        _opponentScore += ScoreOf(burger);
    }

    const BurgerPtr burger = _opponentBurgers.at(_opponentBurgerIndex);
    // However many burgers were passed, the score and the current burger are reported once.
    if (_opponentBurgerIndex != indexBefore) {
        onOpponentScoreChanged(_opponentScore);
        onBurgerChanged(burger);
    }

    // Progress is the share of the burger's time that has gone by. With 4 parts in 8 seconds, 5
    // seconds give 2.5, which counts as 2 parts.
    const float parts =
        (gameDuration - _opponentBurgerStart) * static_cast<float>(burger->Size()) / OpponentTimeFor(*burger);
    // Stops one part short of a full burger. This matters for the last one, whose time may run out
    // while it stays current.
    const int partsDone = std::min(SaturatingCast<int>(parts), burger->Size() - 1);
    // Progress never goes back, and an unchanged count is not reported.
    if (partsDone <= burger->ReadyIngredients) return;
    burger->ReadyIngredients = partsDone;
    onReadinessUpdated();
}

void Restaurant::FinishGame() {
    // The moves are sent, but not the scores that were kept here.
    jServerCommunicator->FinishRestaurantGame(RestaurantMode.Level, _usedIngredients);
}

void Restaurant::CollectReward() {
    jPlayerProfile->PlayerResources().AddSoftCurrency(RestaurantMode.Reward);
}

bool Restaurant::IsPlayable(const RestaurantGame& game) const {
    // The time must be above 0 because UpdateAI divides by it. The fallback of -1 tells a size
    // without a multiplier from one whose multiplier is 0, which is allowed.
    const auto hasKnownSize = [&](const BurgerData& burger) {
        return game.AITimeByBurgerTypeId.ValueOr(burger.Size()) > 0 &&
               RestaurantConfig->MultiplierByBurgerTypeId.ValueOr(burger.Size(), -1) >= 0;
    };
    // The config is tested first, since hasKnownSize reads it.
    return RestaurantConfig && game.BurgerDatas.size() >= StartBurgerCount &&
           std::ranges::all_of(game.BurgerDatas, hasKnownSize);
}

std::vector<BurgerPtr> Restaurant::CloneBurgers() const {
    std::vector<BurgerPtr> clones;
    for (const BurgerData& burger : _restaurantGame.BurgerDatas)
        clones.push_back(std::make_shared<BurgerData>(burger.Clone()));
    return clones;
}

float Restaurant::ScoreOf(const BurgerData& burger) const {
    // With a multiplier of 1.5, an ingredient value of 10 and 4 parts, the score is 60. The
    // product is taken in 64 bits, so it cannot overflow an int.
    return RestaurantConfig->MultiplierByBurgerTypeId.ValueOr(burger.Size()) *
           static_cast<float>(int64_t{RestaurantConfig->IngredientValue} * burger.Size());
}

float Restaurant::OpponentTimeFor(const BurgerData& burger) const {
    return _restaurantGame.AITimeByBurgerTypeId.ValueOr(burger.Size());
}

}  // namespace tarvello
