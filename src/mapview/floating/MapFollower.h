#pragma once

#include "core/pools/GameObjectPullable.h"
#include "mapview/floating/MapObjectLooker.h"

namespace tarvello {

/// Something pooled that follows a map object by the `MapObjectLooker` beside it, and lets go of it in the pool.
template <class Base = View>
class MapFollower : public Pullable<Base> {
public:
    MapObjectLooker& Looker() const { return this->GetNode().template Require<MapObjectLooker>(); }

    void SetTargetCustomRotation(Vec3 degrees) {
        Looker().TargetCustomRotation = degrees;
        Looker().UpdateLookerPosition();
    }

    void OnPush() override {
        if (auto* looker = this->GetNode().template Get<MapObjectLooker>()) looker->Reset();
        Pullable<Base>::OnPush();
    }

protected:
    void Follow(MapObjectView& target) {
        Looker().SetTarget(&target);
        Looker().UpdateLookerPosition();
    }
};

}  // namespace tarvello
