/*
 * Makes the image on the same node catch the pointer for a quarter of a second after each
 * enabling, then lets the pointer through again.
 */
#include "platform/canvas/controls/DoubleClickGuard.h"

#include "platform/canvas/graphics/Image.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(DoubleClickGuard);

void DoubleClickGuard::OnEnable() {
    constexpr double GuardedSeconds = 0.25;
    auto& cover = GetNode().Require<Image>();
    cover.SetRaycastTarget(true);
    AfterReal(GuardedSeconds, {WhileEnabled(), [&cover] { cover.SetRaycastTarget(false); }});
}

}  // namespace tarvello
