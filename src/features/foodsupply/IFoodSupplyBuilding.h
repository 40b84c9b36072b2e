#pragma once

#include "features/foodsupply/FoodSupplyData.h"
#include "model/buildings/IMapBuilding.h"

namespace tarvello {

class IFoodSupplyBuilding : public virtual IMapBuilding {
public:
    /// Puts the recipes in order, from the lightest meal to the most filling.
    virtual void SortAvailableProducts() = 0;

    std::shared_ptr<tarvello::FoodSupplyData> FoodSupplyData;  ///< Null until the server has sent it.
};

}  // namespace tarvello
