#pragma once

#include "mapview/MapObjectView.h"
#include "model/attentions/AttentionData.h"
#include "model/buildings/IMapBuilding.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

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

    virtual void ShowAttentionIfNeeded();
    virtual void OnBuildingAttentionTap(AttentionsTypes attention);

protected:
    void AddListeners() override;

    /// A tap on a building that is finished, unlocked and working.
    virtual void OnBuildingTap() {}
    virtual void OnUpgradeAttentionTap();
    void OnLockedBuildingTap();

    bool AcceptsTaps() const;

    /// It is broken, or meant for a higher level than the player's.
    bool NeedsRepair() const;
    void FocusCamera();

    template <class PanelView>
    void OpenPanel() const {
        jShowWindowSignal->Show<PanelView>(_building);
    }

    /// Each of these signals refreshes the bubble, for as long as this building is shown.
    template <class... Signals>
    void RefreshAttentionOn(Signals&... signals) {
        (signals.AddListener(Lease(), this, &AMapBuildingView::ShowAttentionIfNeeded), ...);
    }

    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalOnTaxesCollection> jSignalOnTaxesCollection{this};

private:
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;

    Inject<IGameCamera> jGameCamera{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<SignalOnBuildingAttentionTap> jSignalOnBuildingAttentionTap{this};
    Inject<SignalOnBuildingUpgradeAttentionTap> jSignalOnBuildingUpgradeAttentionTap{this};
    Inject<PostLoadingActionsCompleteSignal> jPostLoadingActionsCompleteSignal{this};
    Inject<SignalOnMovedMapObjectOnServer> jSignalOnMovedMapObjectOnServer{this};
    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};
    Inject<SignalOnMapBuildingsUpgradeStarted> jSignalOnMapBuildingsUpgradeStarted{this};
    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};

    MapBuildingPtr _building;
};

// The kinds that open no panel.
class DecorationMapObjectView final : public AMapBuildingView {};
class LaboratoryMapObjectView final : public AMapBuildingView {};

}  // namespace tarvello
