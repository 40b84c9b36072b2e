/*
 * Gives the rest of the map view the prefabs, parents and pooled items for whatever floats over
 * the map. Describe fills the references, and the inline getters pass them on unchecked, so the
 * parents and road tiles, which go out as C++ references, must be set before anyone asks. Progress
 * bars and citizen gifts are borrowed and have to be given back through the matching call.
 */
#pragma once

#include "mapview/floating/IWorldSpaceCanvas.h"
#include "platform/values/OrderedMap.h"
#include "social/gifts/CitizenGiftAttentionView.h"

namespace tarvello {

class ItemContainer;
struct StartCityMapInitializationSignal;
struct SwitchBuildingAttentionsSignal;
struct UpdateWorldSpaceDepth;

class WorldSpaceCanvas final : public View, public IWorldSpaceCanvas {
public:
    void Describe(Fields& fields) override;

    Ref<BuildingStatesAttentionView> BuildingAttentionViewPrefab() const override {
        return _buildingAttentionViewPrefab;
    }
    Node& BuildingAttentionsParent() const override { return *_buildingAttentionsParent; }
    Ref<Node> ReadyProductViewPrefab() const override { return _readyProductViewPrefab; }
    Node& ReadyProductsParent() const override { return *_readyProductsParent; }

    Ref<ConstructionProgressBar> GetConstractionProgressBar() override;
    void RemoveConstractionProgressBar(ConstructionProgressBar& bar) override;
    void OrderProgressBars() override;

    Ref<LockedSectorLabel> GetLockedSubSectorBar() override;
    // Relies on the instance provider that InitializePools() sets, so it belongs after OnStart().
    Ref<CitizenGiftAttentionView> PopCitizenGiftAttention() override { return _citizenGiftsPool.Pop(); }
    void PushCitizenGiftAttention(CitizenGiftAttentionView& attentionView) override {
        _citizenGiftsPool.Push(&attentionView);
    }
    // Serves both ends of a road: true gives the start tile, false the end tile.
    MapObjectLooker& GetEndRoadTile(bool isHead) const override { return isHead ? *_startRoadTile : *_endRoadTile; }

private:
    void OnStart() override;
    void InitializePools();
    void PlaceProgressBars(bool areBubblesShown);
    Pulled Take(WorldItem kind) override;

    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};
    Inject<UpdateWorldSpaceDepth> jUpdateWorldSpaceDepthSignal{this};
    Inject<SwitchBuildingAttentionsSignal> jSwitchBuildingAttentionsSignal{this};

    // Searched by Take().
    OrderedMap<WorldItem, Ref<ItemContainer>> _containers;
    // Kept apart from the containers by kind, because its items are sorted and its node changes
    // place among its siblings.
    Ref<ItemContainer> _progressBarContainer;
    Ref<ItemContainer> _lockedSubSectorsContainer;
    Ref<BuildingStatesAttentionView> _buildingAttentionViewPrefab;
    // Also the layer against which PlaceProgressBars() places the bars.
    Ref<Node> _buildingAttentionsParent;
    Ref<Node> _readyProductViewPrefab;
    Ref<Node> _readyProductsParent;
    Ref<CitizenGiftAttentionView> _citizenGiftPrefab;
    Ref<Node> _citizenGiftsParent;
    Ref<MapObjectLooker> _startRoadTile;
    Ref<MapObjectLooker> _endRoadTile;

    VanticPool<CitizenGiftAttentionView> _citizenGiftsPool;
};

}  // namespace tarvello
