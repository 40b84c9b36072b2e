#pragma once

#include "features/foodsupply/IFoodSupplyBuilding.h"
#include "model/buildings/MapBuilding.h"

namespace tarvello {

class IFoodSupplyService;
class IPlayerExperience;

/// The kitchen that feeds the city. It asks the server again at each level that opens a feeding slot.
class FoodSupplyBuilding final : public BuildingOfKind<MapObjectintTypes::FoodSupply, IFoodSupplyBuilding> {
public:
    void Describe(Fields& fields) override;
    bool IsNeedRoad() const override { return true; }
    void OnInitOnMap(const IMapObject& prototype) override;
    void RemoveMapObject() override;
    void SortAvailableProducts() override;

private:
    void CopyMembersTo(MMapObject& copy) const override;
    void SyncServerModel(const IMapBuilding& model) override;
    void OnPlayerLevelChanged(int level);

    Inject<IFoodSupplyService> jFoodSupplyService{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
};

}  // namespace tarvello
