#pragma once

#include "platform/canvas/Widget.h"
#include "platform/render/Material.h"

namespace tarvello {

class DrawList;

/// Something that is seen on a canvas. While it is a raycast target it catches the pointer, even when it is clear.
class Graphic : public Widget {
public:
    void Describe(Fields& fields) override;

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    void SetAlpha(float alpha) { _color.A = alpha; }

    /// Null shows it as it is.
    const MaterialRef& GetMaterial() const { return _material; }
    void SetMaterial(MaterialRef material) { _material = std::move(material); }

    /// Gives it the material "grey", or none.
    void SetGrey(bool grey);

    bool IsRaycastTarget() const { return _raycastTarget; }
    void SetRaycastTarget(bool target) { _raycastTarget = target; }

    void Paint(Painter& painter) override;
    bool CatchesPointer() const final { return _raycastTarget; }

protected:
    /// Called only when there is something to see. For a mesh of your own, override this and add it to `Begin`'s list.
    virtual void Draw(Painter& painter) = 0;

    /// The list, set up with this graphic's space and material.
    DrawList& Begin(Painter& painter) const;

private:
    Color _color;
    MaterialRef _material;
    bool _raycastTarget = true;
};

}  // namespace tarvello
