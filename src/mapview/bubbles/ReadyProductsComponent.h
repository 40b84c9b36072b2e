/*
 * Holds the bubbles of one building in a map keyed by product, next to a pool of the same view
 * type. Slots and their recipes come in through private handlers, and a click brings both the
 * bubble and the slot it stands for. Outside code can read the map but not change it.
 */
#pragma once

#include "core/pools/VanticPool.h"
#include "mapview/MapObjectViewComponent.h"
#include "mapview/bubbles/ReadyProductView.h"
#include "model/production/IProductionBuilding.h"

namespace tarvello {

class IConstructionController;
class IGameCameraModel;
class IPlayerProfile;
class IProductTextureContainer;
class ISoundManager;
class IWorldSpaceCanvas;
class ProductFlights;
class ShaderGlobals;
struct ApplyFilterToReadyProducts;
struct SignalOnConstructControllerChangeState;

/// Floats one bubble over its building for each product that is ready, and collects a slot at each tap on one.
class ReadyProductsComponent final : public MapObjectViewComponent {
public:
    // ProductionMapObjectView puts this constant in its list of component names, so a changed key
    // carries over to it without a second edit.
    static constexpr std::string_view Key = "ReadyProductsComponent";

    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    // Returns a reference to the live map, not a copy, so what a caller sees changes as bubbles
    // come and go.
    const OrderedMap<Id_Product, Ref<ReadyProductView>>& ReadyViews() const { return _readyViews; }

private:
    void ShowFinishedSlot(ProduceSlotPtr slot, const RecipePtr& job);
    Ref<ReadyProductView> AddBubble(Id_Product product);
    void OnSlotShipped(const ProduceSlotPtr& slot, const RecipePtr& job);
    void OnProduceSlotClick(const ReadyProductView& bubble, const ProduceSlotPtr& slot);
    void UpdateVisibility();

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<ProductFlights> jProductFlights{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<ShaderGlobals> jShaderGlobals{this};
    Inject<ApplyFilterToReadyProducts> jApplyFilterToReadyProducts{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};

    VanticPool<ReadyProductView> _readyProductsPool;
    // Two slots that make the same product share one key, so there is room here for one bubble per
    // product, not one per slot.
    OrderedMap<Id_Product, Ref<ReadyProductView>> _readyViews;
    bool _isProducePanelAllowToShow = true;
};

}  // namespace tarvello
