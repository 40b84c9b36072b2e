#pragma once

#include "mapview/placing/BaseConstructor.h"

namespace tarvello {

class IBuildingsUnlockService;
class IGameCamera;
class IGameCameraModel;
class IHintTutorial;
class IInputController;
class IMapObjectPlacementService;
class IPlayerResources;
class IReloadOffer;
class IUIManager;
class PlotFinder;
struct SignalMoveMapObjectView;
struct SignalSimulateLongTap;

/// Holds a new building from the shop, or one lifted from the map. The map changes only when the player confirms.
class BuildingConstructor final : public BaseConstructor {
public:
    void SetBuildModeEnabled(bool enabled) override;
    bool IsCurrentlySelectObject() const override { return _isCurrentlySelectObject; }
    MapObjectView* SelectedObjectView() const override;
    MapObjectPtr SelectedModel() const override { return _selectedModel; }
    bool IsConstructionAvailable() const override;

    bool CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) override;
    void OnSelectMapObject(MapObjectView* view, bool isSelected) override;
    void ActivateBuildingMode(MapObjectView& view);
    void PreMoveMapObject(Vec2i cell);

    /// A new building that the player cannot pay for is cancelled instead.
    bool ConfirmChangeObject() override;
    void CancelChangeObject() override;

private:
    /// `finger` is absent when the building was not dragged out of the shop.
    Vec2i FindFirstCell(const IMapObject& model, std::optional<Vec2> finger) const;
    void Hold(const MapObjectPtr& model, Vec2i cell, std::optional<Vec2> finger);
    void SwipeCameraToSyncInputPosAndMapViewPos();
    Vec2i HeldCell() const;
    bool CanPayForNewBuilding() const;
    void TurnArea();
    void LetGo();

    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<IInputController> jInputController{this};
    Inject<IMapObjectPlacementService> jMapObjectPlacementService{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IUIManager> jUIManager{this};
    Inject<PlotFinder> jPlotFinder{this};
    Inject<IReloadOffer> jReloadOffer{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<SignalSimulateLongTap> jSignalSimulateLongTap{this};

    Ref<MapObjectView> _selectedObjectView;
    MapObjectPtr _selectedModel;
    bool _isCurrentlySelectObject = false;
};

}  // namespace tarvello
