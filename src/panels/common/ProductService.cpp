/*
 * Answers questions about a product and leads the player to where it can be had.
 * FindProductLocation does the choosing: it returns a kind of place together with a callback that
 * goes there, so the description and the journey rest on the same decision. The order of choice is
 * a producing building that has a view on the map, then the buildings shop, then the market.
 * Journeys to a building end in Visit, and the listeners' signals go out after the move.
 */
#include "panels/common/ProductService.h"

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationUtils.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/ProductProduceUtils.h"
#include "model/products/IProductsData.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class BuildingsShopPanelView;

const Product* ProductService::GetProduct(Id_Product id) const {
    return jProductsData->GetProduct(id);
}

std::string ProductService::GetProductName(Id_Product id) const {
    const Product* product = GetProduct(id);
    return product ? product->ProductName() : "";
}

std::string ProductService::GetProductDescription(Id_Product id) const {
    const Product* product = GetProduct(id);
    if (!product) return {};
    // Only the kind of place is read here; the callback that comes with it is dropped without
    // being run.
    return FindProductLocation(*product).Location == ProductLocation::Market
               ? LocalizationMLS::GetText("SHARED_TOOLTIP_DESC_TRADE")
               : LocalizationUtils::GetProductSourceText(product->BuildingTypeId);
}

std::string ProductService::GetProductGoToText(Id_Product) const {
    return LocalizationUtils::LocalizeL2("UICommon/INFO_BTN_GO_TO");
}

int ProductService::CalculateHardPrice(Id_Product id, int count) const {
    const Product* product = GetProduct(id);
    // The product is taken in 64 bits, since 3,000,000 items at 1,000 each make 3,000,000,000,
    // more than a 32-bit int holds.
    return product ? SaturatingCast<int>(int64_t{count} * product->HardPrice) : 0;
}

bool ProductService::CanGoToBuildingByProduct(Id_Product id) const {
    const Product* product = GetProduct(id);
    if (!product) return false;
    // One of three is enough: a building of the product's type, a trading shop, or level 0 data
    // from which the building could be offered.
    return jGameManager->FindMapObjectByTypeId(product->BuildingTypeId) ||
           jGameManager->FindMapObjectByType(MapObjectintTypes::TradingShop) ||
           jMapObjectsData->IsPresentBuildingIdAndLevel(product->BuildingTypeId, 0);
}

void ProductService::GoToBuildingByProduct(Id_Product id) {
    if (const Product* product = GetProduct(id)) FindProductLocation(*product).GoToLocation();
}

ProductLocationInfo ProductService::FindProductLocation(const Product& product) const {
    const ProductLocationInfo market{ProductLocation::Market, {this, [this] { GoToMarket(); }}};

    MapObjectPtr source = jGameManager->FindMapObjectByTypeId(product.BuildingTypeId);
    if (source && source->MapObjectType() == MapObjectintTypes::TradingShop) return market;
    if (source && source->MapObjectType() == MapObjectintTypes::AgriculturalField) {
        // The lookup by building type may have found a field with another crop, so the search is
        // repeated by sector and product type.
        source = ProductProduceUtils::FindAgriculturalFieldWithProductOrEmpty(*jGameManager, product.SectorID,
                                                                              product.ProductTypeID);
    }
    // The test is on the view, not the object: a source that has none can't be visited, and the
    // search goes on to the shop.
    if (jGameManager->GetMapObjectView(source)) {
        return {ProductLocation::Production, {this, [this, source] { GoToProducer(source); }}};
    }

    const MapBuildingPtr prototype = jMapObjectsData->GetMapObjectData(product.BuildingTypeId, 0);
    if (!prototype) return market;
    return {ProductLocation::BuildingsShop, {this, [this, prototype] { OpenShop(prototype); }}};
}

void ProductService::GoToMarket() const {
    Visit(jGameManager->FindMapObjectByType(MapObjectintTypes::TradingShop));
}

void ProductService::GoToProducer(const MapObjectPtr& building) const {
    // Listeners hear of the producer only if the visit took place.
    if (Visit(building)) OnGoToProductionBuilding.Dispatch(building->As<IMapBuilding>());
}

void ProductService::OpenShop(const MapBuildingPtr& prototype) const {
    jShowWindowSignal->Show<BuildingsShopPanelView>(prototype);
    OnGoToBuildingsShop.Dispatch(prototype);
}

bool ProductService::Visit(const MapObjectPtr& building) const {
    MapObjectView* view = jGameManager->GetMapObjectView(building);
    if (!view) return false;
    // Windows are hidden before the tap, or this would also close whatever the tap opens.
    jUIManager->HideAll();
    jCamera->FocusOnMapObject(*building);
    view->OnMapObjectViewTap();
    return true;
}

}  // namespace tarvello
