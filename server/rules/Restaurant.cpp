/*
 * Runs a burger-building contest against a simulated opponent, and the energy that it costs.
 * DealBurgerGame draws the recipes and the opponent's pace into State.Burgers, StartBurgerGame
 * takes the stake and notes the time, and FinishBurgerGame replays the player's moves, compares
 * the scores and clears the deal; the calls must come in that order. Energy is not stored as a
 * number: EnergyFullAt holds the moment when it will be full, and the points are worked out from
 * that.
 */
#include "server/rules/Restaurant.h"

#include <array>
#include <span>

#include "server/base/Find.h"
#include "server/rules/Construction.h"
#include "server/rules/Goals.h"
#include "server/rules/Videos.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

namespace {

constexpr int TopBun = 1;
constexpr std::array Fillings{2, 3, 4, 5, 6, 7};
constexpr int BurgersOnCounter = 3;

using Recipe = std::vector<int>;

// The list leaves out one part that the size counts: two fillings and the top bun make a burger of
// 4.
int SizeOf(const Recipe& burger) {
    return static_cast<int>(burger.size()) + 1;
}

int MissingEnergy(const Game& game, Time at) {
    const RestaurantRules& rules = game.Tables.Restaurant;
    // Rounds up, since a point that is partly recovered is still missing. At 600 seconds a point
    // with 700 to go, (700 + 599) / 600 gives 2. A moment in the past gives 0.
    const Time points = (game.State.EnergyFullAt - at + rules.SecondsPerEnergy - 1) / rules.SecondsPerEnergy;
    return static_cast<int>(std::clamp<Time>(points, 0, rules.MaxEnergy));
}

const BurgerMode& ModeOf(const Game& game, int level) {
    const BurgerMode* mode = FindBy(game.Tables.Restaurant.Modes, &BurgerMode::Level, level);
    Require(mode, Status::NotFound, "The restaurant has no such game");
    return *mode;
}

BurgerGame& DealtGame(Game& game, int modeLevel) {
    std::optional<BurgerGame>& dealt = game.State.Burgers;
    Require(dealt && dealt->ModeLevel == modeLevel, Status::NotAvailable, "No such game was dealt");
    return *dealt;
}

/// No filling comes twice in a row.
Recipe DrawRecipe(Game& game, int size) {
    Recipe recipe;
    // Size 5 draws three fillings, and the top bun then brings SizeOf to 5.
    while (SizeOf(recipe) + 1 < size) {
        const int filling = game.Pick(Fillings);
        if (recipe.empty() || recipe.back() != filling) recipe.push_back(filling);
    }
    recipe.push_back(TopBun);
    return recipe;
}

float ScoreOf(const RestaurantRules& rules, const Recipe& burger) {
    return rules.Multipliers.at(SizeOf(burger)) * static_cast<float>(rules.IngredientValue * SizeOf(burger));
}

float PlayerScore(const RestaurantRules& rules, const BurgerGame& dealt, const std::vector<BurgerMove>& moves) {
    std::vector<std::size_t> partsDone(dealt.Burgers.size());
    int finished = 0;
    int second = 0;
    float score = 0;
    for (const BurgerMove& move : moves) {
        Require(move.Second >= second && move.Second <= rules.GameSeconds, Status::WrongTime, "A move is out of time");
        second = move.Second;
        // Each finished burger lets in the next: after two, ids up to 3 + 2 = 5 are allowed.
        const auto lastDealt = std::min<int>(BurgersOnCounter + finished, std::ssize(dealt.Burgers));
        Require(move.BurgerId >= 1 && move.BurgerId <= lastDealt, Status::BadRequest,
                "That burger is not on the counter");

        const Recipe& burger = dealt.Burgers[move.BurgerId - 1];
        std::size_t& done = partsDone[move.BurgerId - 1];
        // A finished burger takes no more parts. The player may switch between burgers, but one
        // left unfinished scores nothing.
        Require(done < burger.size() && burger[done] == move.Ingredient, Status::BadRequest,
                "That ingredient is not next");
        if (++done < burger.size()) continue;
        ++finished;
        score += ScoreOf(rules, burger);
    }
    return score;
}

/// The opponent never finishes the last burger.
float OpponentScore(const RestaurantRules& rules, const BurgerGame& dealt) {
    int second = 0;
    float score = 0;
    for (const Recipe& burger : std::span(dealt.Burgers).first(dealt.Burgers.size() - 1)) {
        // The opponent makes one burger after another. If three take 20, 20 and 25 seconds, they
        // end at 20, 40 and 65, so in a game of 60 the third does not count.
        second += dealt.OpponentSeconds.at(SizeOf(burger));
        if (second > rules.GameSeconds) break;
        score += ScoreOf(rules, burger);
    }
    return score;
}

}  // namespace

int BurgerEnergy(const Game& game) {
    return game.Tables.Restaurant.MaxEnergy - MissingEnergy(game, game.Now);
}

void BuyBurgerEnergy(Game& game) {
    const int missing = MissingEnergy(game, game.ActedAt);
    if (missing > 0) Pay(game, {.Premium = game.Tables.Restaurant.RefillPrices[missing - 1]});
    game.State.EnergyFullAt = 0;
}

void GainBurgerEnergyByVideo(Game& game) {
    SpendVideo(game, VideoPlacement::Restaurant);
    game.State.EnergyFullAt -= game.Tables.Restaurant.SecondsPerEnergy;
}

const BurgerGame& DealBurgerGame(Game& game, int modeLevel) {
    const BurgerMode& mode = ModeOf(game, modeLevel);
    game.RequireLevel(mode.Level - 1);
    RequireRepaired(game, BuildingKind::Restaurant);

    BurgerGame& dealt = game.State.Burgers.emplace(BurgerGame{.ModeLevel = modeLevel});
    const int smallest = std::ranges::min(mode.Sizes);
    const int pace = game.Pick(mode.OpponentSeconds);
    // Every size that can be drawn below gets an entry, which OpponentScore looks up. With a pace
    // of 8, a smallest size of 4 and 2 seconds a part, size 6 takes 12.
    for (const int size : mode.Sizes)
        dealt.OpponentSeconds[size] = pace + (size - smallest) * mode.OpponentSecondsPerPart;
    while (std::ssize(dealt.Burgers) < game.Tables.Restaurant.BurgersPerGame) {
        dealt.Burgers.push_back(DrawRecipe(game, game.Pick(mode.Sizes)));
    }
    return dealt;
}

void StartBurgerGame(Game& game, int modeLevel) {
    const RestaurantRules& rules = game.Tables.Restaurant;
    BurgerGame& dealt = DealtGame(game, modeLevel);
    Require(!dealt.StartedAt, Status::NotAvailable, "The game has started already");
    Require(MissingEnergy(game, game.Now + Game::ClockSlack) < rules.MaxEnergy, Status::NotEnoughEnergy,
            "There is no energy left");

    Pay(game, {.Coins = ModeOf(game, modeLevel).Bet});
    // Puts off full energy by one point's time, counted from the present if energy is full
    // already. At 1000, with 600 seconds a point, a full player gets 1600, and one who was to be
    // full at 1200 gets 1800.
    game.State.EnergyFullAt = std::max<Time>(game.State.EnergyFullAt, game.ActedAt) + rules.SecondsPerEnergy;
    dealt.StartedAt = game.ActedAt;
}

bool FinishBurgerGame(Game& game, int modeLevel, const std::vector<BurgerMove>& moves) {
    const RestaurantRules& rules = game.Tables.Restaurant;
    const BurgerGame& dealt = DealtGame(game, modeLevel);
    Require(dealt.StartedAt && game.IsDue(*dealt.StartedAt + rules.GameSeconds), Status::WrongTime,
            "The game is not over");

    // A tie in whole points goes to the player.
    const bool won =
        static_cast<int>(PlayerScore(rules, dealt, moves)) >= static_cast<int>(OpponentScore(rules, dealt));
    // Win or lose, the deal is used up, so it cannot pay twice. The scores must be worked out
    // before this, as dealt refers to what is cleared here.
    game.State.Burgers.reset();
    if (!won) return false;

    Grant(game, {.Coins = ModeOf(game, modeLevel).Reward});
    CountTowardsGoals(game, ConditionKind::WinBurgerGames);
    return true;
}

}  // namespace tarvello::server
