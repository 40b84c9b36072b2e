#pragma once

#include "platform/animation/Tween.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Label;

/// The hint that pops up at the locked farm button and fades by itself.
class HudViewTooltip final : public Component {
public:
    void Describe(Fields& fields) override;
    void SetUnlockLevel(std::string level);

    /// Does nothing while the hint is still to be seen.
    void AnimationIn();

private:
    void OnStart() override;
    void OnLanguageChange();

    Ref<Label> _text;
    std::string _unlockLevel;
    Tween _showing;
};

}  // namespace tarvello
