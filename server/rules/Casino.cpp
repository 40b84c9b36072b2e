/*
 * Spins the wheel and pays out in two separate steps, with the drawn place kept in the player's
 * state between them.
 */
#include "server/rules/Casino.h"

#include "server/rules/Construction.h"
#include "server/rules/Goals.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

int SpinWheel(Game& game) {
    RequireRepaired(game, BuildingKind::Casino);

    std::optional<int>& prize = game.State.UnclaimedPrize;
    if (!prize) prize = game.Pick(game.Tables.Casino.Lots);
    return *prize;
}

void ClaimPrize(Game& game) {
    std::optional<int>& prize = game.State.UnclaimedPrize;
    Require(prize.has_value(), Status::NotAvailable, "There is no prize to claim");

    Grant(game, game.Tables.Casino.Prizes.at(*prize));
    prize.reset();
    // The goal counts claims, so asking for the wheel again before claiming adds nothing.
    CountTowardsGoals(game, ConditionKind::SpinWheel);
}

}  // namespace tarvello::server
