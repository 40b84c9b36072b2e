/*
 * Sets a layout's spacing off by an offset and lets it shrink to nothing as the position advances,
 * then stops.
 */
#include "ui/effects/ItemsContainerSpacingEffect.h"

#include "platform/canvas/layout/LinearLayout.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(ItemsContainerSpacingEffect);

void ItemsContainerSpacingEffect::Describe(Fields& fields) {
    PacedEffect::Describe(fields);
    fields("Container", _container)("SpacingOffset", _spacingOffset);
}

void ItemsContainerSpacingEffect::OnCreate() {
    // Read before the effect touches the spacing; later it could include the offset.
    _restSpacing = _container->Spacing().x;
}

void ItemsContainerSpacingEffect::Initialize() {
    _container->SetSpacing(_restSpacing + _spacingOffset);
}

void ItemsContainerSpacingEffect::Play() {
    Initialize();
    PacedEffect::Play();
}

void ItemsContainerSpacingEffect::Advance(float position) {
    const float offset = Lerp(_spacingOffset, 0.0f, position);
    // With a rest of 10 and an offset of 40, position 0.5 gives 30. The absolute value lets
    // negative offsets arrive too.
    const bool arrived = std::abs(offset) < 0.1f;
    _container->SetSpacing(_restSpacing + (arrived ? 0 : offset));
    if (arrived) Stop();
}

}  // namespace tarvello
