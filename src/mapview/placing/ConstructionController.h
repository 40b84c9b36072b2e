/*
 * Offers one construction interface over two constructors, one for buildings and one for roads.
 * Questions about the selection and the confirm and cancel calls go to the current one, so their
 * answers can change when the current constructor does. The two road-mode queries ask the road
 * constructor directly, whichever is current.
 */
#pragma once

#include "mapview/placing/BuildingConstructor.h"
#include "model/construction/IConstructionController.h"
#include "roads/IRoadConstructor.h"

namespace tarvello {

struct RoadConstructSetActiveSignal;
struct SignalOnMapObjectChangedSelect;

class ConstructionController final : public IConstructionController, public Injectable {
public:
    bool IsRoadBuildingMode() const override { return jRoadConstructor->IsRoadBuildingMode(); }
    bool IsCreateRoad() const override { return jRoadConstructor->IsCreateRoad(); }
    bool IsBuildModeEnabled() const override { return Current().IsBuildModeEnabled(); }
    bool IsCurrentlySelectObject() const override { return Current().IsCurrentlySelectObject(); }
    // A first road that has been created counts as a change even when nothing is selected, and
    // even while the building constructor is current.
    bool HasChangeInHand() const override {
        return IsCurrentlySelectObject() || jRoadConstructor->IsFirstRoadCreated();
    }
    MapObjectView* SelectedObjectView() const override { return Current().SelectedObjectView(); }
    MapObjectPtr SelectedModel() const override { return Current().SelectedModel(); }
    bool IsConstructionAvailable() const override { return Current().IsConstructionAvailable(); }

    bool CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) override;
    void ActivateBuildingMode(MapObjectView& view) override;
    void PlaceMapObject(Vec2i cell) override;
    bool ConfirmChangeObject() override { return Current().ConfirmChangeObject(); }
    void CancelChangeObject() override { Current().CancelChangeObject(); }

private:
    void PostConstruct() override;
    void OnSelectMapObject(MapObjectView& view, bool isSelected);
    void BuildRoadModeChanged(bool isActive);
    BaseConstructor& Current() const;

    Inject<BuildingConstructor> jBuildingConstructor{this};
    Inject<IRoadConstructor> jRoadConstructor{this};
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};

    // Starts with buildings. Code that changes it has to do so before it calls Current() for the
    // new constructor, and after it has finished with the old one.
    bool _isRoadCurrent = false;
};

}  // namespace tarvello
