#pragma once

#include "mapview/MapObjectView.h"
#include "model/buildings/IMapBuilding.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class BuildingStatesAttentionView;
class IGameCamera;
class IPlayerProfile;
struct PostLoadingActionsCompleteSignal;
struct SignalBuildFinishVerificated;
struct SignalOnBuildingAttentionTap;
struct SignalOnBuildingRepaired;
struct SignalOnBuildingUpgradeAttentionTap;
struct SignalOnConstructControllerChangeState;
struct SignalOnMapBuildingsUpgradeStarted;
struct SignalOnMovedMapObjectOnServer;
struct SignalOnProductsStateChanged;
struct SignalOnTaxesCollection;
struct UserLevelUpSignal;

/// The view of a building: it keeps the bubble over it up to date, and decides which taps reach its kind's panel.
class AMapBuildingView : public MapObjectView {
public:
    void InitializeView(MapObjectPtr model) override;
    void DisposeView() override;
    void OnMapObjectViewTap() override;

    /// Null while it lies in its pool.
    const MapBuildingPtr& MapBuildingModel() const { return _building; }
    MapObjectintTypes MapObjectIntType() const { return MapObjectModel()->MapObjectType(); }

protected:
    /// A tap on a building that is finished, unlocked and working.
    virtual void OnBuildingTap() {}
    virtual void OnUpgradeAttentionTap();
    void OnLockedBuildingTap();

    bool AcceptsTaps() const;

    /// It is broken, or meant for a higher level than the player's.
    bool NeedsRepair() const;

    template <class PanelView>
    void OpenPanel() const {
        jShowWindowSignal->Show<PanelView>(_building);
    }

    Inject<ShowWindowSignal> jShowWindowSignal{this};

private:
    Inject<IPlayerProfile> jPlayerProfile{this};

    MapBuildingPtr _building;
};

// The kinds that open no panel.
class DecorationMapObjectView final : public AMapBuildingView {};
class LaboratoryMapObjectView final : public AMapBuildingView {};

}  // namespace tarvello
