/*
 * Reads and names a product: its fields, its localized name, and the id at the front of an icon's
 * name.
 */
#include "model/products/Product.h"

#include "client/localization/LocalizationUtils.h"
#include "platform/json/Fields.h"
#include "platform/values/Parse.h"

namespace tarvello {

std::optional<int> Product::ParseProductName(std::string_view name) {
    // Without an underscore the whole name is parsed, so "105" gives 105 and "iron" gives nothing.
    return TryParse<int>(name.substr(0, name.find('_')));
}

void Product::Describe(Fields& fields) {
    fields("id", ProductTypeID)("name", Name)("player_level", UnlockLevel)("hard_price", HardPrice);
    fields("bss_id", SectorID)("exp_up", ExperienceUp)("level", Level);
    fields("goto", BuildingTypeId)("bss_order", SpecialOrder);
}

std::string Product::ProductName() const {
    return LocalizationUtils::GetProductText(ProductTypeID);
}

}  // namespace tarvello
