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
class AoePanelMediator : public BuildingPanelMediator<IAoeBuilding, OverBuildingPanelView> {
public:
    TypeId GetViewType() const final { return _view; }

protected:
    AoePanelMediator(TypeId view, TypeId layoutView, TypeId upgradeView);
    void OnShown() override;
    void OnHidden() override;

private:
    Inject<SignalOnNonPlayableBuildTap> jSignalOnNonPlayableBuildTap{this};
    const TypeId _view;
    const TypeId _layoutView;
    const TypeId _upgradeView;
};

class EntertainmentPanelMediator final : public AoePanelMediator {
public:
    EntertainmentPanelMediator();
};

/// The turbine hums while it is open.
class EnergyPanelMediator final : public AoePanelMediator {
public:
    EnergyPanelMediator();

private:
    void OnShown() override;
    void OnHidden() override;
    void OnTapView(MapObjectView& view);

    Inject<ISoundManager> jSoundManager{this};
};

}  // namespace tarvello
