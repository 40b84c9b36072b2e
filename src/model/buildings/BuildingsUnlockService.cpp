/*
 * Holds the unlock tables for building types and answers from them how many instances a player may
 * have and at what price and multipliers. `Init` checks the tables and takes them over; the
 * queries then combine them with the player's level and the number of buildings in the city. An
 * instance index is a position in a type's list, so the count of standing buildings points at the
 * next one to build.
 */
#include "model/buildings/BuildingsUnlockService.h"

#include "core/logging/Logging.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerExperience.h"

namespace tarvello {
namespace {

template <class T>
const T* EntryAt(const std::vector<T>& entries, int index) {
    // An index equal to the size is an ordinary case: it means that all listed instances are
    // built. `ssize` is signed, so the comparison does not mix signs.
    return index >= 0 && index < std::ssize(entries) ? &entries[static_cast<size_t>(index)] : nullptr;
}

void LogError(std::string_view message) {
    Logging::LogError(LoggingChannel::Core, message);
}

}  // namespace

void BuildingsUnlockService::Init(std::vector<BuildingInstanceUnlockInfo> instances,
                                  std::vector<BuildingLevelsUnlockInfo> levels) {
    for (auto& [type, entries] : instances) {
        // Empty lists are refused because `GetBuildingUnlockLevel` reads `front()` unchecked.
        if (entries.empty() || !_instances.TryAdd(type, std::move(entries))) {
            throw std::invalid_argument(fmt::format("The instances of building {} are missing or listed twice", type));
        }
        // `entries` has been moved from by now, so the level is read back from the stored list.
        _availableByLevelBuildings[GetBuildingUnlockLevel(type)].push_back(type);
    }
    for (auto& [type, gates] : levels) {
        // `GetNextUpgradeLevel` runs a binary search over the gates and needs them in this order.
        std::ranges::stable_sort(gates, {}, &Gate::BuildingLevel);
        if (!_gates.TryAdd(type, std::move(gates))) {
            throw std::invalid_argument(fmt::format("The levels of building {} are listed twice", type));
        }
    }
}

auto BuildingsUnlockService::InstancesOf(Id_IMapObjectType type) const -> const std::vector<Instance>* {
    const auto* instances = _instances.Find(type);
    if (!instances) LogError(fmt::format("Not found instance unlocks for building [{}]", type));
    return instances;
}

int BuildingsUnlockService::GetNextUpgradeLevel(Id_IMapObjectType type, int buildingLevel) const {
    const auto* gates = _gates.Find(type);
    if (!gates) return 0;
    // Finds the first gate strictly above the building's level. With gates for levels 2 and 5, a
    // building at level 2 gets the player level of gate 5.
    const auto next = std::ranges::upper_bound(*gates, buildingLevel, {}, &Gate::BuildingLevel);
    return next == gates->end() ? std::numeric_limits<int>::max() : next->PlayerLevel;
}

int BuildingsUnlockService::GetBuildingUnlockLevel(Id_IMapObjectType type) const {
    const auto* instances = _instances.Find(type);
    // The first entry belongs to the first instance, so its level opens the type as a whole. An
    // unknown type gives 0 without an error being logged.
    return instances ? instances->front().PlayerLevel : 0;
}

const std::vector<Id_IMapObjectType>* BuildingsUnlockService::GetNewUnlockedBuildings(int playerLevel) const {
    return _availableByLevelBuildings.Find(playerLevel);
}

std::optional<Price> BuildingsUnlockService::GetNewBuildingInstancePrice(Id_IMapObjectType type) const {
    const auto* instances = InstancesOf(type);
    // With two standing, entry 2 describes the third instance. Past the end of the list there is
    // no price, and that is not logged.
    const Instance* next = instances ? EntryAt(*instances, jGameManager->GetMapObjectsCountInCity(type)) : nullptr;
    return next ? next->Price : std::nullopt;
}

std::optional<Price> BuildingsUnlockService::GetBuildingInstancePrice(Id_IMapObjectType type, int instanceIndex) const {
    const auto* instances = InstancesOf(type);
    if (!instances) return std::nullopt;
    // An entry may itself lack a price; that returns nothing too, but without the error below.
    if (const Instance* instance = EntryAt(*instances, instanceIndex)) return instance->Price;
    LogError(fmt::format("Not found instance unlocks for building [{}] instanceIndex: [{} TotalInstances: [{}]]", type,
                         instanceIndex, instances->size()));
    return std::nullopt;
}

int BuildingsUnlockService::GetMaxInstancesCount(Id_IMapObjectType type, int playerLevel) const {
    const auto* instances = InstancesOf(type);
    // With entries at levels 1, 4 and 8, a player at level 5 may have 2.
    const auto isReached = [&](const Instance& instance) { return instance.PlayerLevel <= playerLevel; };
    return instances ? static_cast<int>(std::ranges::count_if(*instances, isReached)) : 0;
}

auto BuildingsUnlockService::GetNextAvailableInstancesCount(Id_IMapObjectType type) const
    -> std::optional<NextInstances> {
    const auto* instances = _instances.Find(type);
    if (!instances) {
        LogError(fmt::format("Cant find price for building [{}]. ", type));
        return std::nullopt;
    }
    int count = 0;
    for (const Instance& instance : *instances) {
        ++count;
        // `count` includes this entry, so it is the total allowed once its level is reached:
        // entries at 1, 4 and 8 give 3 and 8 for a player at level 5.
        if (instance.PlayerLevel > jPlayerExperience->CurrentLevel) return NextInstances{count, instance.PlayerLevel};
    }
    return std::nullopt;
}

int BuildingsUnlockService::GetAvailableBuildingsCountFromList(const std::vector<Id_IMapObjectType>& types) const {
    int count = 0;
    // A type with too many buildings must not use up the room of others: 2 and -1 add up to 2, not
    // 1.
    for (const Id_IMapObjectType type : types) count += std::max(0, GetAvailableBuildingInstancesCount(type));
    return count;
}

int BuildingsUnlockService::GetAvailableBuildingInstancesCount(Id_IMapObjectType type) const {
    const int level = jPlayerExperience->CurrentLevel;
    // A type without entries passes the level test, as its unlock level reads as 0; `InstancesOf`
    // then logs it and ends the query.
    if (level < GetBuildingUnlockLevel(type) || !InstancesOf(type)) return 0;
    return GetMaxInstancesCount(type, level) - jGameManager->GetMapObjectsCountInCity(type);
}

float BuildingsUnlockService::GetBuildingInstanceTimeMultiplier(Id_IMapObjectType type, int instanceIndex) const {
    return Multiplier(type, instanceIndex, &Instance::TimeMultiplier);
}

float BuildingsUnlockService::GetRewardExperienceMultiplier(Id_IMapObjectType type, int instanceIndex) const {
    return Multiplier(type, instanceIndex, &Instance::ExperienceMultiplier);
}

// The member pointer selects the factor, so both callers share the same lookup and the same
// fallback of 0, which turns whatever is scaled by it into 0.
float BuildingsUnlockService::Multiplier(Id_IMapObjectType type, int instanceIndex, float Instance::*which) const {
    const auto* instances = InstancesOf(type);
    if (!instances) return 0;
    if (const Instance* instance = EntryAt(*instances, instanceIndex)) return instance->*which;
    Logging::Log(LoggingChannel::Core, fmt::format("You reached max instances count [{}]", type));
    return 0;
}

}  // namespace tarvello
