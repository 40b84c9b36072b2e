#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"

namespace tarvello {

class BuildingAttentionPolicy;
class BuildingStatesAttentionView;
class IBuildingAttentionsController;
class IConstructionController;
class ISoundManager;
struct SignalOnBuildingElectricityChanged;
struct SignalOnSubSectorUnlocked;

/// Keeps a bubble over its building for as long as that lacks or offers something. A building that is unfinished,
/// unknown to the server or holds a gift has none.
class BuildingAttentionComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    BuildingStatesAttentionView* AttentionView() const { return _attentionView.Get(); }
    bool IsShown() const { return static_cast<bool>(_attentionView); }

    void UpdateAttentionView();
    void FreeView();

    /// A bubble that asks for a road stays in sight, unless its building is held.
    void SetViewVisible(bool isVisible);

    Signal<bool> SignalOnAttentionViewStateChanged;

private:
    Inject<IBuildingAttentionsController> jBuildingAttentionsController{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalOnBuildingElectricityChanged> jSignalOnBuildingElectricityChanged{this};
    Inject<SignalOnSubSectorUnlocked> jSignalOnSubSectorUnlocked{this};

    std::shared_ptr<BuildingAttentionPolicy> _attentionPolicy;
    Ref<BuildingStatesAttentionView> _attentionView;
    Id_IMapObject _bubbleId;
    bool _needsRoad = false;
};

}  // namespace tarvello
