/*
 * Draws a reward for a spent video and keeps its index in the player's state until a claim grants
 * it.
 */
#include "server/rules/Cinema.h"

#include "server/rules/Construction.h"
#include "server/rules/Videos.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

const Goods& DrawCinemaReward(Game& game) {
    RequireRepaired(game, BuildingKind::Cinema);

    const std::vector<Goods>& rewards = game.Tables.CinemaRewards;
    std::optional<int>& drawn = game.State.UnclaimedCinemaReward;
    if (!drawn) {
        // If this throws, no reward has been drawn yet.
        SpendVideo(game, VideoPlacement::Cinema);
        drawn = game.Between(0, static_cast<int>(rewards.size()) - 1);
    }
    return rewards.at(*drawn);
}

const Goods& ClaimCinemaReward(Game& game) {
    std::optional<int>& drawn = game.State.UnclaimedCinemaReward;
    Require(drawn.has_value(), Status::NotAvailable, "There is no reward to claim");

    // The index must be read before the reset; the reference points into the tables and outlives
    // it.
    const Goods& reward = game.Tables.CinemaRewards.at(*drawn);
    drawn.reset();
    Grant(game, reward);
    return reward;
}

}  // namespace tarvello::server
