/*
 * Turns a building category into the text that players see, in two steps: the category picks a
 * key, and the key is looked up in the localization. A category without a key yields an empty
 * string and a warning in the log.
 */
#include "model/objects/BuildingsCategories.h"

#include "client/localization/LocalizationMLS.h"
#include "core/logging/Logging.h"

namespace tarvello {
namespace {

// The keys go to the lookup exactly as spelled here, so correcting a spelling would ask for a
// different text.
std::string_view KeyOf(BuildingsCategories category) {
    using enum BuildingsCategories;
    switch (category) {
        case HQs: return "BUILDINGSHOP_LABEL_HQ";
        case Residential: return "BUILDINGSHOP_LABEL_RESIDETIAL";
        case FoodSupply: return "TRADE_FILTER_SUPPLY";
        case Entertaiment: return "BUILDINGSHOP_LABEL_ENTERTAIMENT";
        case Energy: return "SHARED_LABEL_ENERGY";
        case Crops: return "BUILDINGSHOP_LABEL_CROPS";
        case Animals: return "BUILDINGSHOP_LABEL_ANIMALS";
        case Factories: return "BUILDINGSHOP_LABEL_FACTORIES";
        case Stone: return "BUILDINGSHOP_LABEL_STONE";
        case Metal: return "BUILDINGSHOP_LABEL_METAL";
        case Vehicle: return "BUILDINGSHOP_LABEL_VEHICLE";
        case Special: return "BUILDINGSHOP_LABEL_SPECIAL";
        case Service: return "BUILDINGSHOP_LABEL_SERVICE";
        // None ends up here, as would a newly added category until it gets a case of its own.
        default: return {};
    }
}

}  // namespace

std::string ToLocalizationString(BuildingsCategories category) {
    if (const std::string_view key = KeyOf(category); !key.empty()) return LocalizationMLS::GetText(key);
    Logging::LogWarning(LoggingChannel::Debug, fmt::format("The are no localization key for {}", category));
    return {};
}

}  // namespace tarvello
