#pragma once

#include "core/values/ModelIds.h"
#include "model/objects/BuildingsCategories.h"

namespace tarvello {

/// The parameter with which `BuildingsShopPanelView` is opened.
struct BuildingShopData {
    BusinessSectorsTypes BusinessSector = BusinessSectorsTypes::Town;
    BuildingsCategories Category = BuildingsCategories::None;  ///< `None` lets the shop choose.
    BuildingSubCategories SubCategory = BuildingSubCategories::Common;
};

}  // namespace tarvello
