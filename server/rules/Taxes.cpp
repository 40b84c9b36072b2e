/*
 * Keeps the tax till without a timer: the state holds a snapshot, and `TillNow` extends it to the
 * present when asked.
 */
#include "server/rules/Taxes.h"

#include "server/rules/Goals.h"
#include "server/rules/Survey.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

Till TillNow(const Game& game) {
    Till till = game.State.Taxes;
    const Time room = std::max(till.SecondsToFill - till.SecondsFilled, 0);
    const Time seconds = till.CoinsPerHour > 0 ? std::clamp<Time>(game.Now - till.Since, 0, room) : 0;
    // A second adds one share per coin of the hourly rate: 100 coins an hour for 90 seconds make
    // 9000 shares, so 2 coins and a rest of 1800 shares, which stays after collecting.
    till.Shares += seconds * till.CoinsPerHour;
    till.SecondsFilled += static_cast<int>(seconds);
    till.Since = game.Now;
    return till;
}

int CoinsIn(const Till& till) {
    return static_cast<int>(till.Shares / SecondsPerHour);
}

void UpdateTaxRate(Game& game) {
    const Survey survey(game);
    // Settles the time gone by at the old rate before the new one replaces it.
    Till till = TillNow(game);
    till.CoinsPerHour = survey.Residents() * game.Tables.TaxPerResidentHour * survey.Happiness() / 100;
    till.SecondsToFill = game.WorkingLevelOf(game.CityHall()).TaxSeconds;
    game.State.Taxes = till;
}

int CollectTaxes(Game& game) {
    Till till = TillNow(game);
    const int coins = CoinsIn(till);
    till.Shares %= SecondsPerHour;
    till.SecondsFilled = 0;
    game.State.Taxes = till;
    Grant(game, {.Coins = coins});
    CountTowardsGoals(game, ConditionKind::CollectTaxes, coins);
    return coins;
}

}  // namespace tarvello::server
