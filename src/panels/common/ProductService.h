/*
 * Declares the product service and the small record its routing is built on. A ProductLocationInfo
 * pairs the kind of place with the action that leads there, so callers can describe a place
 * without moving the player.
 */
#pragma once

#include "model/products/IProductService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameCamera;
class IGameManager;
class IMapObjectsData;
class IProductsData;
class IUIManager;
struct ShowWindowSignal;

enum class ProductLocation { Market, BuildingsShop, Production };

struct ProductLocationInfo {
    ProductLocation Location = ProductLocation::Market;
    // Bound to the service that made it; it may also hold the building or prototype it was made
    // for, so it is meant for prompt use.
    Callback<> GoToLocation;
};

class ProductService final : public IProductService, public Injectable {
public:
    void Init() override {}

    const Product* GetProduct(Id_Product id) const override;
    std::string GetProductName(Id_Product id) const override;
    std::string GetProductDescription(Id_Product id) const override;
    std::string GetProductGoToText(Id_Product id) const override;
    int CalculateHardPrice(Id_Product id, int count) const override;

    bool CanGoToBuildingByProduct(Id_Product id) const override;
    void GoToBuildingByProduct(Id_Product id) override;
    // The product makes no difference here: the way leads to the market even when a building
    // produces it.
    void GoToShop(Id_Product) override { GoToMarket(); }

private:
    // Has no effect on the screen by itself; the player moves when GoToLocation is called.
    ProductLocationInfo FindProductLocation(const Product& product) const;
    void GoToMarket() const;
    void GoToProducer(const MapObjectPtr& building) const;
    void OpenShop(const MapBuildingPtr& prototype) const;

    /// As if the player had gone there and tapped it. False when it has no view.
    bool Visit(const MapObjectPtr& building) const;

    Inject<IGameCamera> jCamera{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IUIManager> jUIManager{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
};

}  // namespace tarvello
