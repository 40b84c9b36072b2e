#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/render/Material.h"

namespace tarvello {

/// Dresses its view in a material that somebody else chooses, and takes it off again.
class ColorHighlightComponent : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    // Both do nothing to a view that lies in its pool.
    virtual void SetHighlighting();
    virtual void RemoveHighlighting();

    bool IsHighlightActive() const { return _isHighlightActive; }

    MaterialRef HighlightMaterial;
    bool IsServed = true;  ///< What the sign of a service says, where there is one.

private:
    MaterialRef _idleMaterial;
    bool _isHighlightActive = false;
};

}  // namespace tarvello
