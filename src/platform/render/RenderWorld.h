#pragma once

#include <compare>
#include <span>

#include "platform/render/IOverlay.h"
#include "platform/render/SpatialIndex.h"
#include "platform/scene/Scene.h"

namespace tarvello {

/// A scene's cameras, renderers and overlays, and the order in which they make a picture.
class RenderWorld final : public SceneSystem {
public:
    explicit RenderWorld(Scene&) {}

    /// It is drawn in every frame until it is removed or destroyed. Adding it twice does nothing.
    void AddOverlay(IOverlay& overlay);
    void RemoveOverlay(IOverlay& overlay);

    /// The enabled ones.
    std::span<Camera* const> Cameras() const { return _cameras; }

    void Draw(DrawList& list);

private:
    friend class Camera;
    friend class Renderer;

    struct Sighting {
        int Queue;
        int SortingOrder;
        float Nearness;
        uint64_t Serial;
        Renderer* Seen;

        auto operator<=>(const Sighting&) const = default;
    };

    void AddCamera(Camera& camera) { _cameras.push_back(&camera); }
    void RemoveCamera(Camera& camera) { std::erase(_cameras, &camera); }
    void Reindex(Renderer& renderer);

    void RefreshIndex(Quat axes);
    void FindSightings(const Camera& camera);
    void DrawView(DrawList& list, const Camera& camera);
    void DrawOverlays(DrawList& list, const Camera* camera);

    std::vector<Camera*> _cameras;
    std::vector<Ref<IOverlay>> _overlays;

    // The index lies in the first camera's axes, where what it sees is a box and sliding along the view moves nothing.
    SpatialIndex _index;
    Quat _indexAxes = NoRotation;
    Mat4 _worldToIndex{1};
    std::vector<Ref<Renderer>> _moved;
    uint64_t _serials = 0;

    // Kept between frames for their capacity.
    std::vector<Camera*> _sortedCameras;
    std::vector<Ref<IOverlay>> _sortedOverlays;
    std::vector<Renderer*> _found;
    std::vector<Sighting> _sightings;
};

}  // namespace tarvello
