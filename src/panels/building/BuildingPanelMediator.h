#pragma once

#include <stdexcept>

#include "model/buildings/IMapBuilding.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class HighlightController;
class IConstructionController;
class IGameCamera;
class IGameManager;
class IHardTutorial;
struct ApplyFilterToReadyProducts;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalCameraSwipe;
struct SignalOnGroundTap;
struct SignalOnLockedSubSectorTap;
struct SignalOnMapMovedUnderTouch;
struct SignalOnMapObjectViewTap;

/// All of `BuildingPanelMediator` that does not depend on the classes of the building and the view.
class BuildingPanelMediatorBase : public UIMediatorBase {
protected:
    // An override calls this class's.
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void OnHidden() override;

    /// During the tutorial the camera stays where that has put it.
    void FocusOnBuilding();
    void HideIfNotInBuildMode();
    /// Greys the city around the building. That ends when the panel closes or is shown for another.
    void SetGrayscaleMode(bool isActive);
    /// Shows which of several alike is meant, for as long as the grey would last.
    void MarkBuilding();
    /// Until the panel closes.
    void HideHudButtons();
    /// Takes the finished products off the map above the building, for as long as the grey would last.
    void HideReadyProducts();
    /// For a panel whose parts stand around its building.
    void HideWhenTheMapIsDragged();

    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<HighlightController> jHighlightController{this};
    Inject<SignalOnMapMovedUnderTouch> jSignalOnMapMovedUnderTouch{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};

private:
    virtual MapBuildingPtr Building() const = 0;
    void RestoreReadyProducts();

    Inject<IConstructionController> jConstructionController{this};
    Inject<ApplyFilterToReadyProducts> jApplyFilterToReadyProducts{this};
    Inject<SignalCameraSwipe> jSignalCameraSwipe{this};
    Inject<SignalOnGroundTap> jSignalOnGroundTap{this};
    Inject<SignalOnLockedSubSectorTap> jSignalOnLockedSubSectorTap{this};
    MapBuildingPtr _highlighted;
    MapBuildingPtr _filtered;
};

/// The logic of a panel that is opened with a building: the camera goes there, and a tap on the ground closes it.
template <class TBuildingType, class TView>
class BuildingPanelMediator : public BuildingPanelMediatorBase {
public:
    TypeId GetViewType() const override { return TypeId::Of<TView>(); }

    /// It stays after the panel has closed.
    std::shared_ptr<TBuildingType> CurrentModel;

protected:
    void Show(const WindowParameter& parameter) override {
        std::shared_ptr<TBuildingType> building = parameter.As<TBuildingType>();
        if (parameter && !building) throw std::invalid_argument("A panel was opened with the wrong kind of building");
        CurrentModel = std::move(building);
        BuildingPanelMediatorBase::Show(parameter);
    }

    TView& View() const { return static_cast<TView&>(AnyView()); }

private:
    MapBuildingPtr Building() const final { return std::dynamic_pointer_cast<IMapBuilding>(CurrentModel); }
};

}  // namespace tarvello
