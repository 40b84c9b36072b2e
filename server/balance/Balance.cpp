/*
 * Finds rows in the balance tables by id or kind, and works out production times and the price of
 * skipping a wait. The row finders go through Lookup, which refuses with NotFound instead of
 * returning null, so callers can use the result unchecked.
 */
#include "server/balance/Balance.h"

#include <cmath>

#include <fmt/format.h>

#include "server/base/Find.h"
#include "server/base/Refusal.h"

namespace tarvello::server {
namespace {

// The result refers into the table and must not outlive it. The cast in the message lets enum keys
// print as numbers.
template <class Row, class Key>
const Row& Lookup(const std::vector<Row>& table, Key Row::*member, Key key, std::string_view what) {
    const Row* row = FindBy(table, member, key);
    if (!row) throw Refusal(Status::NotFound, fmt::format("There is no {} {}", what, static_cast<int>(key)));
    return *row;
}

}  // namespace

int Product::SecondsAt(const BuildingLevel& maker) const {
    // Rounds to the nearest second: 90 seconds at a WorkTime of 0.75 are 67.5 and become 68.
    return static_cast<int>(std::lround(Seconds * maker.WorkTime));
}

const Product& Balance::ProductById(int id) const {
    return Lookup(Products, &Product::Id, id, "product");
}

const BuildingType& Balance::TypeById(int id) const {
    return Lookup(Buildings, &BuildingType::Id, id, "building type");
}

const SectorMap& Balance::MapOf(SectorId sector) const {
    return Lookup(Maps, &SectorMap::Id, sector, "grid in sector");
}

const StatusEffect& Balance::EffectById(int id) const {
    return Lookup(Effects, &StatusEffect::Id, id, "status effect");
}

const CoinPackage& Balance::PackageById(int id) const {
    return Lookup(CoinPackages, &CoinPackage::Id, id, "coin package");
}

const Quest& Balance::QuestById(int id) const {
    return Lookup(Quests, &Quest::Id, id, "quest");
}

const Achievement& Balance::AchievementById(int id) const {
    return Lookup(Achievements, &Achievement::Id, id, "achievement");
}

const BuildingType& Balance::TypeOfKind(BuildingKind kind) const {
    return Lookup(Buildings, &BuildingType::Kind, kind, "building of kind");
}

int Balance::SkipPrice(int secondsLeft) const {
    // The first band that fits wins. With bands under 60 for 1 and under 300 for 2, 59 seconds
    // cost 1 and 60 cost 2; from 300 on, the last price holds, also 2.
    for (const SkipBand& band : SkipBands) {
        if (secondsLeft < band.UnderSeconds) return band.Premium;
    }
    return SkipBands.back().Premium;
}

}  // namespace tarvello::server
