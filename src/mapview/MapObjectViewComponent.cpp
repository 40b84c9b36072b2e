/*
 * Binds a component to its view and building, and ends its listeners when it is disposed.
 */
#include "mapview/MapObjectViewComponent.h"

#include "mapview/MapObjectView.h"
#include "mapview/placing/MapObjectSelect.h"
#include "model/buildings/IMapBuilding.h"

namespace tarvello {

void MapObjectViewComponent::InitializeComponent(MapObjectView& view) {
    Target = &view;
    TargetModel = view.ModelAs<IMapBuilding>();
}

void MapObjectViewComponent::DisposeComponent() {
    // The listeners go first, so that none of them can run with `Target` already null.
    _whileBound.Reset();
    Target = nullptr;
    TargetModel = nullptr;
}

void MapObjectViewComponent::OnSelectionChange(std::function<void(bool)> changed) const {
    if (auto* select = Target->SelectComponent())
        select->SignalOnSelectChanged.AddListener(_whileBound, std::move(changed));
}

}  // namespace tarvello
