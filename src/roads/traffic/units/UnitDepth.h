#pragma once

#include <map>
#include <vector>

#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"

namespace tarvello {

class IGameManager;
class MapObjectView;
struct UpdateWorldSpaceDepth;

/// Sorts what moves among the buildings. A large building lies deeper than the street just behind it, so a unit there
/// has to be pushed back further than a building of its size would be.
class UnitDepth final : public Injectable {
public:
    /// Where to draw something small that stands on that point of the ground.
    Vec3 Place(Vec3 ground);

private:
    struct Footprint {
        Vec2 Min;
        Vec2 Max;
        float Depth;
    };

    void PostConstruct() override;
    void Survey();
    void Add(const std::vector<Ref<MapObjectView>>& views);

    Inject<IGameManager> jGameManager{this};
    Inject<UpdateWorldSpaceDepth> jUpdateWorldSpaceDepth{this};

    // By the columns of the screen, a cell wide, in which they can hide a unit.
    std::map<int, std::vector<Footprint>> _footprints;
    bool _isStale = true;
};

}  // namespace tarvello
