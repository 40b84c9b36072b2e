#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

/// The toll gate at which the road leaves the city.
class IntercityRoadView final : public AGlobalCityBuildingView {};

}  // namespace tarvello
