#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(BuildingsCategories, None, HQs, Residential, FoodSupply, Entertaiment, Energy, Crops, Animals, Factories,
           Stone, Metal, Vehicle, Special, Service);
NAMED_ENUM(BuildingSubCategories, None, Common, Vip, Luxury);

/// The label of the category's shop tab.
std::string ToLocalizationString(BuildingsCategories category);

}  // namespace tarvello
