/*
 * Lets inhabited homes on a road offer gifts while an effect that targets gifts is active, and
 * pays a gift out when it is claimed. The open gifts and the time of the next one lie in the
 * game's state. Only homes without a gift are picked, so a claim finds its gift by the home's map
 * id alone.
 */
#include "server/rules/Gifts.h"

#include "server/base/Refusal.h"
#include "server/rules/Survey.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

bool AreCitizensGrateful(const Game& game) {
    return std::ranges::any_of(game.State.Effects, [&](const ActiveEffect& active) {
        return game.Tables.EffectById(active.EffectId).Target == EffectTarget::Gifts;
    });
}

std::vector<int> HomesWithoutGift(const Game& game) {
    const Survey survey(game);
    std::vector<int> mapIds;
    for (const Building& building : game.State.Buildings) {
        const bool isHome = game.LevelOf(building).Population > 0 && !building.WorkEndsAt;
        if (!isHome || !survey.IsOnRoad(building)) continue;
        if (std::ranges::count(game.State.Gifts, building.MapId, &CitizenGift::MapId) == 0)
            mapIds.push_back(building.MapId);
    }
    return mapIds;
}

}  // namespace

void OfferGift(Game& game) {
    if (game.Now < game.State.NextGiftAt || !AreCitizensGrateful(game)) return;
    const std::vector<int> homes = HomesWithoutGift(game);
    // Returns before NextGiftAt is moved, so the next call tries again instead of waiting a full
    // interval.
    if (homes.empty()) return;

    const Goods& gift = game.Pick(game.Tables.CitizenGifts);
    game.State.Gifts.push_back({game.NewId(), game.Pick(homes), gift.Coins, gift.Premium, gift.Gold});
    game.State.NextGiftAt = game.Now + game.Tables.GiftSeconds;
}

void ClaimGift(Game& game, int mapId) {
    std::vector<CitizenGift>& gifts = game.State.Gifts;
    const auto gift = std::ranges::find(gifts, mapId, &CitizenGift::MapId);
    Require(gift != gifts.end(), Status::NotAvailable, "The building offers no gift");
    // The iterator is good only until the erase, so the grant comes first.
    Grant(game, {.Coins = gift->Coins, .Premium = gift->Premium, .Gold = gift->Gold});
    gifts.erase(gift);
}

}  // namespace tarvello::server
