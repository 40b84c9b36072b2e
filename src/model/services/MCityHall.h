/*
 * Declares the city hall, which holds its own limits but asks ICityPopulation for the population
 * figures at each call.
 */
#pragma once

#include "model/buildings/MapBuilding.h"
#include "model/services/ICityHall.h"
#include "model/services/ICityPopulation.h"

namespace tarvello {

class MCityHall final : public BuildingOfKind<MapObjectintTypes::CityHall, ICityHall> {
public:
    void Describe(Fields& fields) override;
    int TotalPopulation() const override { return jCityPopulation->GetTotalCityPopulation(); }
    int PopulationCapacity() const override { return jCityPopulation->GetPopulationCapacity(); }
    int MaxPopulation() const override;

private:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;
    // Shared by prototype setup and copying, so a further limit needs adding here as well as in
    // Describe.
    void CopyLimitsFrom(const ICityHall& source);

    Inject<ICityPopulation> jCityPopulation{this};
};

}  // namespace tarvello
