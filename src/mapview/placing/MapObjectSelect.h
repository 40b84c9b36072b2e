#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct SignalOnMapObjectChangedSelect;

/// Whether its view is the one that the player holds.
class MapObjectSelect final : public MapObjectViewComponent {
public:
    bool IsSelected() const { return _isSelected; }

    /// Tells only the view and its other components.
    void SetSelected(bool isSelected);

    /// Tells them, and then the whole game.
    void ChangeSelect(bool isSelected);

    void DisposeComponent() override;

    Signal<bool> SignalOnSelectChanged;

private:
    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};
    bool _isSelected = false;
};

}  // namespace tarvello
