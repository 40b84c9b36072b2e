#pragma once

#include "core/framework/IGameService.h"
#include "model/products/Product.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Tells the player about a product, and leads them to where it comes from: its building, the shop or the market.
class IProductService : public IGameService {
public:
    virtual const Product* GetProduct(Id_Product id) const = 0;

    /// Empty for an unknown product.
    virtual std::string GetProductName(Id_Product id) const = 0;
    virtual std::string GetProductDescription(Id_Product id) const = 0;
    virtual std::string GetProductGoToText(Id_Product id) const = 0;
    virtual int CalculateHardPrice(Id_Product id, int count) const = 0;

    virtual bool CanGoToBuildingByProduct(Id_Product id) const = 0;
    virtual void GoToBuildingByProduct(Id_Product id) = 0;
    virtual void GoToShop(Id_Product id) = 0;

    Signal<MapBuildingPtr> OnGoToProductionBuilding;
    Signal<MapBuildingPtr> OnGoToBuildingsShop;
};

}  // namespace tarvello
