#pragma once

#include "platform/animation/Tween.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Button;
class ScrollView;

/// Two buttons that turn a horizontal list by the width of its window. Each is there only while it has somewhere to go.
class ScrollPager final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Back to the first page, at rest.
    void Rewind();

private:
    void OnCreate() override;
    void OnLateUpdate() override;
    void Turn(float pages);

    Ref<ScrollView> _scroll;
    Ref<Button> _leftButton;
    Ref<Button> _rightButton;
    Tween _turning;
};

}  // namespace tarvello
