#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/object/Ref.h"

namespace tarvello {

class BuildingSiteView;
class IBuildingSitesContainer;

/// Shows a building site in place of its view's art while a construction runs.
class ConstructionComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    /// The site that is shown, or null.
    BuildingSiteView* ConstructView() const { return _constructView.Get(); }

    /// The site, with the building's animations switched off.
    void ShowConstruction();

    /// The site alone. With none that fits the footprint, the art stays.
    void ShowSiteView();
    void HideConstruction();

private:
    void OnMapObjectBuildingStarted();
    void OnMapObjectBuildingFinished();
    void RemoveSite();

    Inject<IBuildingSitesContainer> jConstractAnimationsContainer{this};
    Ref<BuildingSiteView> _constructView;
};

}  // namespace tarvello
