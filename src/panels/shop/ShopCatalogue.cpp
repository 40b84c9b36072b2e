/*
 * Picks the building prototypes that the shop offers for a sector and category, and turns them
 * into sorted entries or a count of new buildings. Both results start from the same filtered list,
 * so anything excluded there is neither listed nor counted.
 */
#include "panels/shop/ShopCatalogue.h"

#include <algorithm>
#include <tuple>

#include "model/buildings/IBuildingsUnlockService.h"
#include "model/objects/IMapObject.h"
#include "model/objects/IMapObjectsData.h"

namespace tarvello {

namespace {

bool IsForSale(const IMapObject& prototype) {
    using enum MapObjectintTypes;
    constexpr MapObjectintTypes neverSold[] = {Warehouse, Road,      CityHall,      HeadQuarter,
                                               Cinema,    OrderDesk, CityOrderDesk, Museum};
    // Only level 0 is sold; higher levels of a building are reached by upgrading and would
    // otherwise appear as separate items.
    return prototype.Level == 0 && std::ranges::count(neverSold, prototype.MapObjectType()) == 0;
}

}  // namespace

std::vector<BuildingsShopItemData> ShopCatalogue::Entries(BusinessSectorsTypes sector, BuildingsCategories category,
                                                          std::optional<BuildingSubCategories> subCategory) const {
    std::vector<BuildingsShopItemData> entries;
    for (const MapObjectPtr& prototype : Prototypes(sector, category)) {
        if (subCategory && prototype->SubCategory != *subCategory) continue;
        entries.push_back(jBuildingService->GetBuildingShopItemData(prototype));
    }
    // False sorts before true, so a building that can be built and unlocks at 9 precedes one that
    // cannot and unlocks at 2. Full ties keep the order of the data.
    std::ranges::stable_sort(entries, {}, [](const BuildingsShopItemData& entry) {
        return std::tuple{entry.BuildingState != BuildingState::CanBeBuild, entry.UnlockLevel, entry.BuildingState};
    });
    return entries;
}

int ShopCatalogue::GetNewBuildings(BusinessSectorsTypes sector, BuildingsCategories category) const {
    int count = 0;
    for (const MapObjectPtr& prototype : Prototypes(sector, category)) {
        count += jBuildingsUnlockService->GetAvailableBuildingInstancesCount(prototype->ObjectTypeID);
    }
    return count;
}

MapObjectList ShopCatalogue::Prototypes(BusinessSectorsTypes sector, BuildingsCategories category) const {
    const MapObjectList* all = jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(sector));
    // Filters a copy, so the shared list stays whole; a sector without a list gives an empty
    // result.
    MapObjectList prototypes = all ? *all : MapObjectList{};
    std::erase_if(prototypes, [category](const MapObjectPtr& prototype) {
        return !IsForSale(*prototype) || std::ranges::count(prototype->Categories, category) == 0;
    });
    return prototypes;
}

}  // namespace tarvello
