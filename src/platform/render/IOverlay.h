#pragma once

namespace tarvello {

class Camera;
class DrawList;

/// Something that draws over the sprites and meshes: a canvas, the console. An implementation is an `Owner`, and shows
/// itself with `GetScene().System<RenderWorld>().AddOverlay(*this)`.
class IOverlay {
public:
    virtual ~IOverlay() = default;

    /// Higher ones cover lower ones; of equals, the one added later.
    virtual int SortOrder() const = 0;

    /// The camera through which it draws, in world units, right after that camera's sprites and never in grayscale.
    /// With none it draws in screen pixels, y up, after all cameras.
    virtual const Camera* ViewCamera() const { return nullptr; }

    virtual void Draw(DrawList& list) = 0;
};

}  // namespace tarvello
