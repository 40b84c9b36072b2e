/*
 * Answers questions about the running game by asking its services anew at each call. The prices of
 * single buildings, a seed of each crop and the cargo of a waiting train flow together into the
 * savings, and CanSpare weighs the goods to be given away against stock and savings. Levels here
 * are one higher than the game's CurrentLevel, which matters wherever the two are compared.
 */
#include "journey/Estate.h"

#include "core/time/ITimerManager.h"
#include "core/utilities/Extensions.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "model/city/ICityMap.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/products/IProductsData.h"

namespace tarvello {

int Estate::Level() const {
    return Get<IPlayerExperience>().CurrentLevel + 1;
}

MapObjectList Estate::Objects() const {
    MapObjectList objects = Get<IGlobalCityMap>().MapObjects();
    for (const auto& map : Get<IUserCity>().CityMaps) CollectionUtilities::AddRange(objects, map->MapObjects());
    std::erase_if(objects, [](const auto& object) { return object->MapObjectType() == MapObjectintTypes::Road; });
    return objects;
}

bool Estate::IsCrop(Id_Product product) const {
    const Id_IMapObjectType source = Get<IProductsData>().GetProduct(product)->BuildingTypeId;
    return Get<IMapObjectsData>().GetByBuildingId(source)->Is<IAgroFieldBuilding>();
}

std::optional<Price> Estate::NextPrice(const IMapBuilding& building) const {
    // Level() is CurrentLevel + 1, so the strict comparison lets in a building whose unlock level
    // equals CurrentLevel.
    if (building.IsLocked && building.BuildingUnlockLevel() < Level()) {
        ProductCounts products;
        for (const auto& item : *building.ProductsToUnlock->Products) products[item.ProductID] = item.Count;
        return Price::Goods(products);
    }
    // Goods in ProductsForUpgrade are loaded item by item, so such a building has no price to pay
    // in one go.
    if (!building.ProductsForUpgrade.empty() || !building.IsConstructed() || !building.CanBeUpgraded()) return {};
    return Get<IMapObjectsData>().GetNextBuildingLevelData(building)->Price;
}

const NetworkMetroOrderTrain* Estate::WaitingTrain() const {
    const auto& desk = Get<IMetroOrderDeskService>().MetroOrderDesk;
    if (!desk) return nullptr;
    const auto train = std::ranges::min_element(desk->OrderTrains, {}, &NetworkMetroOrderTrain::WaitingEndTime);
    return train->WaitingEndTime < Get<ITimerManager>().CurrentUTC() ? &*train : nullptr;
}

ProductCounts Estate::CargoOf(const NetworkMetroOrderTrain& train) {
    ProductCounts cargo;
    for (const NetworkOrderSlot& wagon : train.OrderSlots) cargo[wagon.ProductId] += wagon.Count;
    return cargo;
}

ProductCounts Estate::Savings() const {
    ProductCounts savings;
    for (const MapBuildingPtr& building : Buildings()) {
        const Price price = NextPrice(*building).value_or(Price{});
        // The largest price counts, not the sum: if one building asks for 3 of a product and
        // another for 5, then 5 are kept, enough for either but not for both.
        for (const auto& [product, count] : price.ProductsPrice) savings[product] = std::max(savings[product], count);
    }
    for (const Product& product : Get<IProductsData>().Products()) {
        if (IsCrop(product.ProductTypeID)) ++savings[product.ProductTypeID];
    }
    if (const NetworkMetroOrderTrain* train = WaitingTrain()) {
        // This comes on top: 5 for prices, 1 seed and 4 for the train make 10.
        for (const auto& [product, count] : CargoOf(*train)) savings[product] += count;
    }
    return savings;
}

bool Estate::CanSpare(const ProductCounts& products) const {
    if (!Wallet().CheckProductsEnought(products)) return false;
    ProductCounts needed = products;
    const ProductCounts savings = Savings();
    // With 10 in stock and 6 saved, 4 can go, but 5 would need 11. Products that are not being
    // given away are not looked at.
    for (const auto& [product, count] : products) needed[product] += savings.ValueOr(product);
    return Wallet().CheckProductsEnought(needed);
}

}  // namespace tarvello
