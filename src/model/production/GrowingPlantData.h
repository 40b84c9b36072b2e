#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

NAMED_ENUM(PlantType, Wheat, Rice, Maize, Rye, Tomato, Carrot, Salad, Cucumber, SugarCane, Broccoli, Eggplant, Tea,
           Cola, Strawberries, Blueberries);

/// A crop apart from its recipe. Nothing reads it: fields go by their recipes.
struct GrowingPlantData {
    Id_Product PlantId;
    int IncomingAmount = 0;
    int OutcomingAmount = 0;
    int GrowingTime = 0;
    tarvello::PlantType PlantType = tarvello::PlantType::Wheat;
    int LevelOpend = 0;
    int Quantity = 0;
};

using IGrowingPlantData = GrowingPlantData;

}  // namespace tarvello
