#pragma once

#include <string>

#include "ui/effects/BaseSpecialEffect.h"

namespace tarvello {

class Animator;

/// Plays a clip, forwards or backwards. However it stops, it leaves the clip's last pose, and then plays the control
/// clip if it has one.
class AnimationEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;
    void Stop() override;

private:
    void AwaitEnd();

    Ref<Animator> _targetAnimation;
    std::string _targetClip;
    std::string _controlClip;
};

}  // namespace tarvello
