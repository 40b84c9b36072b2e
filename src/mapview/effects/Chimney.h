#pragma once

#include "platform/scene/Component.h"

namespace tarvello {

/// Moves its node to the highest point of its building's picture, which is where the art has its tallest stack.
class Chimney final : public Component {
    void OnStart() override;
};

}  // namespace tarvello
