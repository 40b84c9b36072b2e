#pragma once

#include "model/buildings/IMapBuilding.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class IGameCamera;
class IGameManager;
class MapObjectView;

/// A panel that is opened with a building.
class BuildingPanelView : public UIPanelView {
public:
    void Initialize(const WindowParameter& parameter) override;
    /// Null when the building has no view.
    MapObjectView* GetTargetView() const;

    MapBuildingPtr TargetBuilding;

protected:
    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jGameCamera{this};
};

/// The same, for one kind of building.
template <class TBuildingModel>
class TypedBuildingPanelView : public BuildingPanelView {
public:
    std::shared_ptr<TBuildingModel> TargetModel() const {
        return std::dynamic_pointer_cast<TBuildingModel>(TargetBuilding);
    }
};

}  // namespace tarvello
