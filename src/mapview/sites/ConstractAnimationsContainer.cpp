/*
 * Builds one pool and one outline for each site prefab, keyed by the width it covers.
 * PostConstruct fills the map, and both getters depend on that. They search differently: a view
 * may be smaller than asked for, while a mesh must match exactly.
 */
#include "mapview/sites/ConstractAnimationsContainer.h"

#include <stdexcept>

#include <fmt/core.h>

#include "mapview/sites/BuildingSiteView.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

REGISTER_COMPONENTS(ConstractAnimationsContainer);

void ConstractAnimationsContainer::Describe(Fields& fields) {
    fields("AnimationViewPrefabs", _animationViewPrefabs);
}

void ConstractAnimationsContainer::PostConstruct() {
    for (const Ref<BuildingSiteView>& site : _animationViewPrefabs) {
        const Size size{jBinder->GetInstance<IObjectsPull>(), Mesh::FromSprite(*site->MainSprite->GetSprite())};
        // The map receives a copy of the entry, but both share one pool, so filling it below also
        // serves the getters. A second prefab of the same width is refused, as it could never be
        // found.
        if (!_sizes.emplace(site->ViewSize, size).second) {
            throw std::logic_error(fmt::format("There are two building sites of size {}", site->ViewSize));
        }
        size.Pool->InstanitePull(site);
    }
}

BuildingSiteView* ConstractAnimationsContainer::GetAnimationView(int viewSize) {
    // Keys run downwards, so this finds the first that is not above viewSize: with 4, 2 and 1,
    // asking for 3 gives 2. Below the smallest key there is none.
    const auto fitting = _sizes.lower_bound(viewSize);
    return fitting == _sizes.end() ? nullptr : fitting->second.Pool->GetInstance().As<BuildingSiteView>().Get();
}

MeshRef ConstractAnimationsContainer::GetBuildingSiteMesh(int viewSize) {
    const auto size = _sizes.find(viewSize);
    return size == _sizes.end() ? nullptr : size->second.Outline;
}

}  // namespace tarvello
