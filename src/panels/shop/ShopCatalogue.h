#pragma once

#include "model/buildings/IBuildingService.h"
#include "model/objects/BuildingsCategories.h"
#include "platform/inject/Inject.h"
#include "platform/inject/Injector.h"

namespace tarvello {

class IBuildingsUnlockService;
class IMapObjectsData;

/// What the shop sells.
class ShopCatalogue final : public Injectable {
public:
    /// What can be built comes first, and the rest by the level at which it unlocks.
    std::vector<BuildingsShopItemData> Entries(BusinessSectorsTypes sector, BuildingsCategories category,
                                               std::optional<BuildingSubCategories> subCategory) const;
    /// How many more buildings of the category the player's level allows.
    int GetNewBuildings(BusinessSectorsTypes sector, BuildingsCategories category) const;

private:
    MapObjectList Prototypes(BusinessSectorsTypes sector, BuildingsCategories category) const;

    Inject<IBuildingService> jBuildingService{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
};

}  // namespace tarvello
