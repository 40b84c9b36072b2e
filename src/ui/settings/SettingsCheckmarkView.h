#pragma once

#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Image;
class ScrollView;

/// A switch whose knob is slid, and runs on to the nearer end by itself. It is on at the scroll position 0.
class SettingsCheckmarkView final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Tells nobody.
    void SetCheckmark(bool isOn);
    void CheckedMarkMoved(Vec2 position);

    Ref<ScrollView> CheckmarkScroll;
    Ref<Image> Background;
    SpriteRef CheckedImage;
    SpriteRef UncheckedImage;
    float AutoScrollVelocity = 1000;
    Signal<SettingsCheckmarkView&, bool> OnCheckmarkStateChangedSignal;

private:
    void OnUpdate() override;

    float _lastPosition = 0;
};

}  // namespace tarvello
