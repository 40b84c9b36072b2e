#pragma once

#include <optional>

#include "model/products/Product.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"

namespace tarvello {

class RectTransform;

NAMED_ENUM(TooltipType, Simple, ProductItems);

/// A request for a tooltip at an item of a panel.
struct TooltipData {
    static TooltipData Text(RectTransform& item, std::string message);
    /// `amount` is how many the requester needs; what is missing of it can be bought from the tooltip.
    static TooltipData About(RectTransform& item, const Product& product, int amount = 0);

    std::optional<Product> ProductItem;
    int ProductAmount = 0;
    std::string Message;  ///< In the player's language already.
    Ref<RectTransform> ItemTransform;
    TooltipType Type = TooltipType::Simple;
    bool ShowOnlySimpleTool = false;  ///< Of a product, only its name and description.

    Callback<> OnGoToClickAction;
    Callback<> OnTooltipShowAction;
    Callback<> OnTooltipHideAction;  ///< Also when the tooltip is refused.
};

struct SignalOnNeedToShowTooltip : Signal<const TooltipData&> {};
struct SignalOnNeedToHideTooltip : Signal<> {};
/// True refuses all tooltips from now on.
struct SignalOnNeedToDisableTooltip : Signal<bool> {};

}  // namespace tarvello
