/*
 * Draws a frame: each camera in order of depth with the renderers in its view, then the overlays
 * tied to it, and at the end those without a camera. Renderers that moved wait in `_moved` until
 * `RefreshIndex` places them in a spatial index, which must happen before a camera asks it what is
 * in view. That index has the axes of the first camera, and is filled anew when they turn.
 */
#include "platform/render/RenderWorld.h"

#include <algorithm>
#include <numbers>

#include "platform/log/Log.h"
#include "platform/render/Camera.h"
#include "platform/render/DrawList.h"
#include "platform/render/Renderer.h"

namespace tarvello {
namespace {

/// A stable sort of a short list that, unlike the standard one, allocates nothing.
template <class Item, class KeyOf>
void CopySorted(const std::vector<Item>& items, std::vector<Item>& sorted, KeyOf keyOf) {
    sorted.clear();
    // Each item goes behind those with an equal key, which keeps their order: of the keys 2, 1, 2
    // the 1 comes first, then the twos as they were added. `sorted` must be another list than
    // `items`.
    for (const Item& item : items) sorted.insert(std::ranges::upper_bound(sorted, keyOf(item), {}, keyOf), item);
}

/// Rings of vertex colour, so that the clear middle of the screen is not painted at all.
void DrawVignette(DrawList& list, Color color) {
    constexpr int Sectors = 32;
    constexpr int Rings = 5;
    constexpr float ClearRadius = 0.6f;
    // Measured in half screens, the corners lie about 1.414 from the middle, so the outermost ring
    // reaches just past them.
    constexpr float CornerRadius = 1.43f;

    const Vec2 half = Vec2{list.ScreenSize()} / 2.0f;
    const auto corner = [&](int sector, int ring) {
        // The last sector ends at exactly the corner where the first began, so rounding leaves no
        // gap.
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(sector % Sectors) / Sectors;
        const float share = static_cast<float>(ring) / Rings;
        const Vec2 offset = Vec2{std::cos(angle), std::sin(angle)} * glm::mix(ClearRadius, CornerRadius, share);
        // The square lets it set in gently: the inner rim is clear, and the third of five rings
        // has 0.36 of the alpha.
        return Vertex{{half + half * offset, 0}, {}, color.WithAlpha(color.A * share * share)};
    };

    list.BeginPass();
    for (int sector = 0; sector < Sectors; ++sector) {
        for (int ring = 0; ring < Rings; ++ring) {
            list.AddPolygon(nullptr, std::array{corner(sector, ring), corner(sector + 1, ring),
                                                corner(sector + 1, ring + 1), corner(sector, ring + 1)});
        }
    }
}

}  // namespace

void RenderWorld::AddOverlay(IOverlay& overlay) {
    if (std::ranges::count(_overlays, &overlay, &Ref<IOverlay>::Get) == 0) _overlays.emplace_back(overlay);
}

void RenderWorld::RemoveOverlay(IOverlay& overlay) {
    std::erase(_overlays, &overlay);
}

void RenderWorld::Draw(DrawList& list) {
    // The sort asks each overlay for its order, so empty references must be gone by then.
    std::erase(_overlays, nullptr);
    CopySorted(_overlays, _sortedOverlays, [](const Ref<IOverlay>& overlay) { return overlay->SortOrder(); });
    CopySorted(_cameras, _sortedCameras, [](const Camera* camera) { return camera->Depth; });

    const Camera* first = _sortedCameras.empty() ? nullptr : _sortedCameras.front();
    if (first) list.Background = first->Background;
    // Without a camera the axes stay as they are, and only what has moved is placed.
    RefreshIndex(first ? first->GetNode().Rotation() : _indexAxes);

    for (const Camera* camera : _sortedCameras) {
        DrawView(list, *camera);
        DrawOverlays(list, camera);
    }
    DrawOverlays(list, nullptr);
}

void RenderWorld::Reindex(Renderer& renderer) {
    // Given once and kept, counting from 1, since 0 means that there is none yet.
    if (renderer._serial == 0) renderer._serial = ++_serials;
    // However often it moves before the next refresh, it waits in the list only once.
    if (!std::exchange(renderer._awaitsIndexing, true)) _moved.emplace_back(renderer);
}

void RenderWorld::RefreshIndex(Quat axes) {
    // Each box in the index was measured along the old axes, so all its renderers have to be
    // placed again.
    if (std::exchange(_indexAxes, axes) != axes) {
        _worldToIndex = glm::mat4_cast(glm::conjugate(axes));
        _found.clear();
        _index.QueryAll(_found);
        for (Renderer* renderer : _found) Reindex(*renderer);
    }

    for (const Ref<Renderer>& renderer : _moved) {
        if (!renderer) continue;
        // Cleared even for a renderer that has left its world, or it could not be queued again on
        // its return.
        renderer->_awaitsIndexing = false;
        if (!renderer->_world) continue;
        const Mat4 toIndex = _worldToIndex * renderer->GetNode().WorldMatrix();
        _index.Place(renderer->_entry, renderer->LocalBounds().Transformed(toIndex));
    }
    _moved.clear();
}

void RenderWorld::FindSightings(const Camera& camera) {
    _found.clear();
    _index.Query(camera.ViewBox().Transformed(_worldToIndex * camera.ViewToWorld()), _found);

    // Larger means nearer: looking along +z from the origin, something at z 10 gets -10 and
    // something at z 5 gets -5, so ascending order paints the farther one first.
    const Vec3 backward = -camera.GetNode().Forward();
    _sightings.clear();
    for (Renderer* renderer : _found) {
        if (!renderer->_world) continue;
        const float nearness = glm::dot(renderer->GetNode().Position(), backward);
        // NaN compares as neither less nor greater, which would break the order that the sort
        // relies on.
        if (std::isnan(nearness)) continue;
        _sightings.push_back(
            {renderer->_material->Queue, renderer->SortingOrder, nearness, renderer->_serial, renderer});
    }
    std::ranges::sort(_sightings);
}

void RenderWorld::DrawView(DrawList& list, const Camera& camera) {
    FindSightings(camera);
    list.BeginPass(camera.WorldToScreenMatrix(), camera.Grayscale);
    const auto showsGround = [](const Sighting& sighting) { return sighting.Seen->_material->GroundShare > 0; };
    // Ending the ground costs a copy of the picture, so it is done only if something in view lets
    // the ground through.
    bool awaitsGroundsEnd = std::ranges::any_of(_sightings, showsGround);
    for (const Sighting& sighting : _sightings) {
        if (awaitsGroundsEnd && sighting.Queue >= RenderQueue::Sprites) {
            awaitsGroundsEnd = false;
            list.EndGround();
        }
        // Set anew for each renderer, because drawing may change it, as meshes do when they switch
        // to screen space.
        list.SetTransform(sighting.Seen->GetNode().WorldMatrix());
        list.SetMaterial(sighting.Seen->_material.get());
        Log::Guarded([&] { sighting.Seen->Draw(list, camera); });
    }
    // It covers the camera's sprites and meshes, but not its overlays, which are drawn later.
    if (camera.Vignette.A > 0) DrawVignette(list, camera.Vignette);
}

void RenderWorld::DrawOverlays(DrawList& list, const Camera* camera) {
    for (const Ref<IOverlay>& overlay : _sortedOverlays) {
        // Checked again here, as an overlay may have gone since the list was sorted.
        if (!overlay || overlay->ViewCamera() != camera) continue;
        list.BeginPass(camera ? camera->WorldToScreenMatrix() : Mat4{1});
        Log::Guarded([&] { overlay->Draw(list); });
    }
}

}  // namespace tarvello
