/*
 * On start, puts its node on the topmost outline point of the sprite found among its parents,
 * keeping its own local z.
 */
#include "mapview/effects/Chimney.h"

#include <algorithm>

#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(Chimney);

void Chimney::OnStart() {
    const SpriteRef& picture = GetNode().GetInParent<SpriteRenderer>()->GetSprite();
    // An empty outline has no highest point to read, so the node stays where it is.
    if (!picture || picture->Outline.empty()) return;
    const Vec2 top = *std::ranges::max_element(picture->Outline, {}, [](Vec2 point) { return point.y; });
    GetNode().SetLocalPosition({top, GetNode().LocalPosition().z});
}

}  // namespace tarvello
