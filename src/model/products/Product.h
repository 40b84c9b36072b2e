#pragma once

#include <optional>

#include "core/values/ModelIds.h"

namespace tarvello {

NAMED_ENUM(SpecialOrderType, None = 0, Town = 1, Heavy = 3, Farm = 5);

struct Product {
    /// The id with which an icon's name begins: 105 for "105_iron".
    static std::optional<int> ParseProductName(std::string_view name);

    void Describe(Fields& fields);

    /// In the player's language.
    std::string ProductName() const;

    Id_Product ProductTypeID;
    std::string Name;
    int UnlockLevel = 0;
    int HardPrice = 0;  ///< Of one unit.
    Id_IBusinessSector SectorID;
    int ExperienceUp = 0;  ///< For making one unit.
    int Level = 0;
    Id_IMapObjectType BuildingTypeId;  ///< Where it comes from.
    SpecialOrderType SpecialOrder = SpecialOrderType::None;
};

}  // namespace tarvello
