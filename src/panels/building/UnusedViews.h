#pragma once

#include "core/framework/Views.h"
#include "platform/object/Callback.h"
#include "platform/scene/Node.h"

// Pieces that a template may carry, but none does, and no feature calls on them.
namespace tarvello {

class Button;
class Label;

class KivoCapsuleView final : public AView {
public:
    void Describe(Fields& fields) override;

    /// In place of whatever its button did so far.
    void Init(Callback<> onClick);
    void Show() override { _capsule->SetActive(true); }
    void Hide() override { _capsule->SetActive(false); }

private:
    Ref<Node> _capsule;
    Ref<Button> _button;
};

struct ShufflePanel final : Component {
    void Describe(Fields& fields) override;

    Ref<Button> ShuffleButton;
    Ref<Label> ShuffleText;
    Ref<Label> ShuffleTimer;
    Ref<Label> SkipShuffleText;
    Ref<Node> ShuffleTimerObject;
};

class OrdeRequirementItem final : public View {};

}  // namespace tarvello
