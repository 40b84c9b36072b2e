/*
 * Answers questions about a building type: which levels it has, where it may stand and what its
 * kind implies. The kinds with an area and those that pay for upgrades are listed here, so a new
 * kind counts as neither until it is added.
 */
#include "server/balance/BuildingType.h"

#include <fmt/format.h>

#include "server/base/Find.h"

namespace tarvello::server {

const BuildingLevel* BuildingType::FindLevel(int number) const {
    return FindBy(Levels, &BuildingLevel::Number, number);
}

// For numbers known to exist, as a missing level throws; FindLevel returns null instead and suits
// numbers that may be absent.
const BuildingLevel& BuildingType::Level(int number) const {
    const BuildingLevel* level = FindLevel(number);
    if (!level) throw std::out_of_range(fmt::format("{} has no level {}", Name, number));
    return *level;
}

bool BuildingType::StandsIn(SectorId sector) const {
    return std::ranges::count(Sectors, sector) > 0;
}

bool BuildingType::HasArea() const {
    using enum BuildingKind;
    return Kind == PowerPlant || Kind == School || Kind == Hospital || Kind == Police || Kind == Entertainment;
}

bool BuildingType::PaysForUpgrades() const {
    using enum BuildingKind;
    return Kind == CityHall || Kind == Warehouse || Kind == PowerPlant;
}

}  // namespace tarvello::server
