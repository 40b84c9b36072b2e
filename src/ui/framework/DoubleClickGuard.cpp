/*
 * Lets the node's image catch clicks for a quarter of a second after it is enabled, so that a
 * hasty second click hits nothing beneath.
 */
#include "ui/framework/DoubleClickGuard.h"

#include "platform/canvas/graphics/Image.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DoubleClickGuard);

constexpr double GuardedSeconds = 0.25;

}  // namespace

void DoubleClickGuard::OnEnable() {
    auto& cover = GetNode().Require<Image>();
    cover.SetRaycastTarget(true);
    // Bound to the enabled time, as the lambda holds a bare reference to the image.
    AfterReal(GuardedSeconds, {WhileEnabled(), [&cover] { cover.SetRaycastTarget(false); }});
}

}  // namespace tarvello
