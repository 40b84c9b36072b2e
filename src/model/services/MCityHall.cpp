/*
 * Loads, copies and answers for the city hall's two limits, of which the population limit depends
 * on whether an upgrade is running.
 */
#include "model/services/MCityHall.h"

#include "model/objects/IMapObjectsData.h"
#include "platform/json/Fields.h"

namespace tarvello {

void MCityHall::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields("max_taxes", MaxTimeToGenerateTaxes)("limit_dwelling", LimitOfPopulation);
}

int MCityHall::MaxPopulation() const {
    // With limits of 100 before and 150 after, an upgrading hall still answers 100; without data
    // for a previous level, its own limit stands.
    const auto before = IsUpgradingNow() ? jMapObjectsData->GetPreviousBuildingLevelData<ICityHall>(*this) : nullptr;
    return before ? before->LimitOfPopulation : LimitOfPopulation;
}

void MCityHall::InitFromPrototype(const IMapObject& prototype) {
    MapBuilding::InitFromPrototype(prototype);
    if (const auto* level = dynamic_cast<const ICityHall*>(&prototype)) CopyLimitsFrom(*level);
}

void MCityHall::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    // The cast is unchecked, so copy must be an MCityHall.
    static_cast<MCityHall&>(copy).CopyLimitsFrom(*this);
}

void MCityHall::CopyLimitsFrom(const ICityHall& source) {
    MaxTimeToGenerateTaxes = source.MaxTimeToGenerateTaxes;
    LimitOfPopulation = source.LimitOfPopulation;
}

}  // namespace tarvello
