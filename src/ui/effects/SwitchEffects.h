#pragma once

#include <string>

#include "ui/effects/BaseSpecialEffect.h"

namespace tarvello {

class RawImage;

// Effects that are over before `Play` returns.

class GameObjectsSetActiveStatesEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;

private:
    std::vector<Ref<Node>> _targetsToActivate;
    std::vector<Ref<Node>> _targetsToDeactivate;
};

/// Shows one of the built-in textures until it is disabled.
class LoadRawImageFromResourcesEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;

private:
    void OnDisable() override;

    std::string _texturePatch;
    Ref<RawImage> _textureRawImage;
};

}  // namespace tarvello
