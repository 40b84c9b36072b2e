/*
 * Keeps the selected flag and reports only real changes of it.
 */
#include "mapview/placing/MapObjectSelect.h"

#include "mapview/MapViewSignals.h"

namespace tarvello {

void MapObjectSelect::SetSelected(bool isSelected) {
    if (std::exchange(_isSelected, isSelected) != isSelected) SignalOnSelectChanged.Dispatch(isSelected);
}

void MapObjectSelect::ChangeSelect(bool isSelected) {
    if (!Target || isSelected == _isSelected) return;
    MapObjectView& view = *Target;
    SetSelected(isSelected);
    jSignalOnMapObjectChangedSelect->Dispatch(view, _isSelected);
}

void MapObjectSelect::DisposeComponent() {
    // Runs while Target and the listeners are still there, so the other components can undo what
    // they did on selection.
    ChangeSelect(false);
    SignalOnSelectChanged.RemoveAllListeners();
    MapObjectViewComponent::DisposeComponent();
}

}  // namespace tarvello
