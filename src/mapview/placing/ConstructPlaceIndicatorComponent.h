/*
 * Ties a held building's colour, markers and floating labels to its selection. The move
 * subscription and the labels are taken when the building is selected and given up when it is
 * deselected, so none of them is held between selections.
 */
#pragma once

#include "mapview/Borrowed.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/placing/ColorHighlightComponent.h"
#include "platform/object/Ref.h"

namespace tarvello {

class BuildingConstructor;
class IConstructionController;
class IMapObjectsData;
class IWorldSpaceCanvas;
class PlotFinder;
class PlotLacksView;
class PopulationInfoView;
struct SignalMoveMapObjectView;

/// Shows, on a held building and on the cells under it, whether it may be put down there, and what it would lack.
class ConstructPlaceIndicatorComponent final : public ColorHighlightComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

private:
    void Show();
    void Hide();
    void OnMoveMapObjectSignal();
    void SetColor(bool isAreaFree);
    void ShowPopulationInfo();
    void ShowLacks();

    Inject<IGlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<BuildingConstructor> jBuildingConstructor{this};
    Inject<PlotFinder> jPlotFinder{this};
    // Set only for a new dwelling; empty for other buildings.
    Ref<PopulationInfoView> _populationInfoView;
    Borrowed<PlotLacksView> _lacksView;
    // The cell that the lacks on display were worked out for; moves compare against it to skip a
    // repeated search.
    Vec2i _judgedCell{0, 0};
    Subscription _followingMoves;
};

}  // namespace tarvello
