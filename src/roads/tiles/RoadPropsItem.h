#pragma once

#include "platform/object/Ref.h"
#include "platform/render/Material.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Renderer;

struct RoadPropsTransform {
    void Describe(auto& fields) { fields("Offset", Offset)("Rotation", Rotation); }

    Vec3 Offset{};
    Vec3 Rotation{};
};

/// A light, sign or lamp that stands on a road tile.
class RoadPropsItem : public Component {
public:
    void Describe(Fields& fields) override;

    void Set(const RoadPropsTransform& transform);
    void SetMaterial(const MaterialRef& material);

    /// Lifts it that high, without moving it on the screen.
    void SortObject(float depth, float cameraDegrees);

private:
    Ref<Renderer> _renderer;
    Vec3 _offset{};
};

class RoadTrafficLightItem final : public RoadPropsItem {
public:
    void Describe(Fields& fields) override;

    void ShowGreenLight() { ShowLight(_greenLightMaterial); }
    void ShowRedLight() { ShowLight(_redLightMaterial); }

private:
    void ShowLight(const MaterialRef& material);

    std::vector<Ref<Renderer>> _lights;
    MaterialRef _greenLightMaterial;
    MaterialRef _redLightMaterial;
};

}  // namespace tarvello
