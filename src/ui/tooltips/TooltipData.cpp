/*
 * Builds the two kinds of tooltip request; fields not named here keep their defaults, so a text
 * request is Simple and has no product.
 */
#include "ui/tooltips/TooltipData.h"

#include "platform/canvas/RectTransform.h"

namespace tarvello {

TooltipData TooltipData::Text(RectTransform& item, std::string message) {
    return {.Message = std::move(message), .ItemTransform = &item};
}

TooltipData TooltipData::About(RectTransform& item, const Product& product, int amount) {
    return {.ProductItem = product, .ProductAmount = amount, .ItemTransform = &item, .Type = TooltipType::ProductItems};
}

}  // namespace tarvello
