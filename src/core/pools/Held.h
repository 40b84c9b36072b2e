#pragma once

#include <memory>
#include <type_traits>

#include "platform/scene/Component.h"

namespace tarvello {

/// How a pooled `T` is held: a component belongs to its scene and is only referred to; anything else is shared.
template <class T>
using Held = std::conditional_t<std::is_base_of_v<Component, T>, Ref<T>, std::shared_ptr<T>>;

}  // namespace tarvello
