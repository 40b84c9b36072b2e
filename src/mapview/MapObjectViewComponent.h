#pragma once

#include <functional>

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class MapObjectView;

/// One aspect of a map object's view. It is made with its view, and serves each model that the view shows in turn.
class IMapObjectViewComponent : public Injectable {
public:
    virtual void InitializeComponent(MapObjectView& view) = 0;
    virtual void DisposeComponent() = 0;
};

/// Knows its view and that view's building from its initialisation to its disposal. An override of the first begins
/// with this class's, and one of the second ends with it.
class MapObjectViewComponent : public IMapObjectViewComponent {
public:
    /// Throws when the view shows something other than a building.
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

protected:
    /// The owner of whatever must stop at the disposal.
    const Scope& WhileBound() const { return _whileBound; }

    /// Calls back, until the disposal, whenever the view is selected or let go; never, for one that cannot be.
    void OnSelectionChange(std::function<void(bool)> changed) const;

    MapObjectView* Target = nullptr;
    MapBuildingPtr TargetModel;

private:
    Scope _whileBound;
};

}  // namespace tarvello
