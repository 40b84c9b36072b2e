#pragma once

#include <string>

#include "platform/assets/Sprite.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

class RectTransform;

NAMED_ENUM(FlyDestinationType, SoftCoins, PremiumCoins, KivoGems, Experience, Warehouse, Workers, Citizens, Spend,
           NoTarget, GoldCurrency, FoodSupply);

/// One icon that is to fly to a counter.
struct AddItemSettings {
    AddItemSettings(FlyDestinationType target, Vec3 position, int itemsCount, SpriteRef sprite = nullptr)
        : Target(target), Position(position), AmountText(std::to_string(itemsCount)), Sprite(std::move(sprite)) {}

    FlyDestinationType Target;
    Vec3 Position;  ///< Where it starts, in the world as the map's camera sees it.
    std::string AmountText;
    SpriteRef Sprite;                ///< For a target that has no icon of its own.
    Ref<RectTransform> Destination;  ///< Where it lands, if not on its target's counter.
};

/// Only shows a gain; whoever dispatches it credits it too.
struct AddRewardItemSignal : Signal<const AddItemSettings&> {};

}  // namespace tarvello
