#pragma once

#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/placing/ColorHighlightComponent.h"
#include "platform/object/Ref.h"

namespace tarvello {

class BuildingConstructor;
class IConstructionController;
class IMapObjectsData;
class IWorldSpaceCanvas;
class PopulationInfoView;
struct SignalMoveMapObjectView;

/// Shows, on a held building and on the cells under it, whether it may be put down there.
class ConstructPlaceIndicatorComponent final : public ColorHighlightComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

private:
    void Show();
    void Hide();
    void OnMoveMapObjectSignal();
    void SetColor(bool isAreaFree);
    void ShowPopulationInfo();

    Inject<IGlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<BuildingConstructor> jBuildingConstructor{this};
    Ref<PopulationInfoView> _populationInfoView;
    Subscription _followingMoves;
};

}  // namespace tarvello
