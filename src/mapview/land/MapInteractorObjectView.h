#pragma once

#include <vector>

#include "platform/assets/Texture.h"
#include "platform/context/View.h"
#include "platform/math/Color.h"
#include "platform/object/Ref.h"
#include "platform/values/Enum.h"

namespace tarvello {

class BoxCollider;
class IWorldSpaceCanvas;
class TerrainEffect;

NAMED_ENUM(AreaType, None, Ground, Dust, Road, Water);

/// What one colour of the ground's mask stands for.
struct AreaConfig {
    void Describe(Fields& fields);

    Color AreaColor;
    tarvello::AreaType AreaType = tarvello::AreaType::None;
};

/// The ground, which answers a tap with leaves, dust or a splash, by what a mask laid over its collider says is there.
class MapInteractorObjectView final : public View {
public:
    void Describe(Fields& fields) override;

    void OnInteractorTap(Vec3 worldPoint);
    AreaType AreaAt(Vec3 worldPoint) const;

    TextureRef Mask;  ///< Its bottom left lies at the collider's lowest x and z.

private:
    Ref<TerrainEffect> EffectFor(AreaType area) const;

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Ref<BoxCollider> _ground;
    std::vector<AreaConfig> _config;
    float _colorThreashold = 0.1f;
    float _fxDepthOffset = 1.2f;
};

}  // namespace tarvello
