#pragma once

#include "platform/scene/Scene.h"

namespace tarvello {

/// A town of 2,000 sprites on grass, all of them on the screen, under a HUD and a window of widgets.
void BuildBenchScene(Scene& scene);

/// Adds three more such towns, out of sight.
Node& AddHinterland(Scene& scene);

}  // namespace tarvello
