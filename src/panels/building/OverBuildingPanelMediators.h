#pragma once

#include "model/services/IAoeBuilding.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "panels/building/BuildingPanelMediator.h"
#include "panels/building/OverBuildingPanelView.h"

namespace tarvello {

class ISoundManager;
struct SignalOnNonPlayableBuildTap;

/// A plot that has no house yet goes straight to what the house needs.
class DwellingPanelMediator final : public BuildingPanelMediator<IDwellingHouseMapObject, DwellingPanelView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
};

/// The panel of a building with an area of effect: the map shows whom it covers, and a second panel turns the area.
template <class TView, class TLayoutView, class TUpgradeView>
class AoePanelMediator : public BuildingPanelMediator<IAoeBuilding, TView> {
protected:
    void OnShown() override;
    void OnHidden() override;

private:
    Inject<SignalOnNonPlayableBuildTap> jSignalOnNonPlayableBuildTap{this};
};

class EnergyLayoutPanelView;
class EntertaimentAoeLayoutPanelView;
class UpgradePanelView;
class UpgradeWithProductsPanelView;

class EntertainmentPanelMediator final
    : public AoePanelMediator<EntertaimentPanelView, EntertaimentAoeLayoutPanelView, UpgradeWithProductsPanelView> {};

/// The turbine hums while it is open.
class EnergyPanelMediator final : public AoePanelMediator<EnergyPanelView, EnergyLayoutPanelView, UpgradePanelView> {
private:
    void OnShown() override;
    void OnHidden() override;
    void OnTapView(MapObjectView& view);

    Inject<ISoundManager> jSoundManager{this};
};

}  // namespace tarvello
