#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/TypeId.h"

namespace tarvello {

class BuildingAttentionPolicy;
class BuildingStatesAttentionView;

/// Hands out the bubbles over buildings, keeps them in depth order, and knows which policy decides a building's.
class IBuildingAttentionsController {
public:
    virtual ~IBuildingAttentionsController() = default;

    /// A building has at most one; its old one is given back first.
    virtual BuildingStatesAttentionView& GetAttentionView(Id_IMapObject mapId) = 0;
    virtual void RemoveBuildingStatesAttentionView(Id_IMapObject mapId) = 0;
    virtual void OrderBuildingStatesAttentionViews() = 0;

    /// They come back with the last holder's end.
    virtual void HideAttentions(const OwnedBy& holder) = 0;

    /// A new policy, yet to be initialised, for a building of exactly this class: `building.ClassId()`.
    virtual std::shared_ptr<BuildingAttentionPolicy> GetAttentionPolicy(TypeId buildingClass) = 0;
};

}  // namespace tarvello
