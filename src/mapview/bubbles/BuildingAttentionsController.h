/*
 * Hands out attention bubbles by map id and keeps the pool that they come from. A caller gets a
 * reference to a view that stays with the controller, and gives it back by id. Hiding goes through
 * a signal on behalf of a holder, while clicks follow one flag shared by the bubbles.
 */
#pragma once

#include "core/pools/VanticPool.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/attentions/IBuildingAttentionsController.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IWorldSpaceCanvas;
class Injector;
struct InteractBuildingAttentionsSignal;
struct SwitchBuildingAttentionsSignal;
struct UpdateWorldSpaceDepth;

class BuildingAttentionsController final : public IBuildingAttentionsController, public Injectable {
public:
    BuildingStatesAttentionView& GetAttentionView(Id_IMapObject mapId) override;
    void RemoveBuildingStatesAttentionView(Id_IMapObject mapId) override;
    void OrderBuildingStatesAttentionViews() override;
    void HideAttentions(const OwnedBy& holder) override;
    std::shared_ptr<BuildingAttentionPolicy> GetAttentionPolicy(TypeId buildingClass) override;

    void ClearAttentions() { _pool.Dispose(); }

private:
    void PostConstruct() override;
    void SetVisible(bool visible);
    void SetInteractable(bool interactable);

    Inject<Injector> jBinder{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<InteractBuildingAttentionsSignal> jInteractBuildingAttentionsSignal{this};
    Inject<SwitchBuildingAttentionsSignal> jSwitchBuildingAttentionsSignal{this};
    Inject<UpdateWorldSpaceDepth> jUpdateWorldSpaceDepth{this};

    VanticPool<BuildingStatesAttentionView> _pool;
    // An entry is a view that was popped from _pool and not yet pushed back. Both changes happen
    // in the same call.
    OrderedMap<Id_IMapObject, Ref<BuildingStatesAttentionView>> _activeViews;
    bool _areInteractable = true;  // Also those that appear later.
};

}  // namespace tarvello
