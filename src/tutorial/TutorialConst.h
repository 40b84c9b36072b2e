#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// The ids of the balance tables that the lessons rely on.
namespace TutorialConst {

inline constexpr Id_IMapObjectType RoadID{31};
inline constexpr Id_IMapObjectType ApartmentsID{56};
inline constexpr Id_IMapObjectType FoodSupplyID{57};
inline constexpr Id_IMapObjectType HospitalID{58};
inline constexpr Id_IMapObjectType SchoolID{69};
inline constexpr Id_IMapObjectType FieldID{127};
inline constexpr Id_IMapObjectType MetroID{135};
inline constexpr Id_IMapObjectType SeaportID{140};
inline constexpr Id_IMapObjectType DuplexID{142};
inline constexpr Id_IMapObjectType IndustryPowerPlantID{148};

inline constexpr Id_Product IronOreID{157};
inline constexpr Id_Product WheatID{177};
inline constexpr Id_Product FlourID{178};
inline constexpr Id_Product IronBarID{327};

inline constexpr int FirstQuestID = 1;
inline constexpr int OrderQuestID = 3;
inline constexpr int ApartmentsQuestID = 11;
inline constexpr int FarmQuestID = 24;

}  // namespace TutorialConst

}  // namespace tarvello
