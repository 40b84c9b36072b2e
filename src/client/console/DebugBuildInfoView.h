#pragma once

#include "core/framework/Views.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// Marks an overlay of build details that no build shows: its node goes as soon as it is registered.
class DebugBuildInfoView final : public AViewMediator {
    void OnRegister() override { GetNode().Destroy(); }
};

}  // namespace tarvello
