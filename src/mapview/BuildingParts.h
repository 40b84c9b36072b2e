#pragma once

#include "platform/particles/ParticleSystem.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// The renderers below a building, or a site, that change their look with it: those on the layer "Buildings".
template <class Part>
std::vector<Ref<Part>> BuildingParts(const Node& root, const Part* except = nullptr) {
    static const Layer buildings{"Buildings"};
    std::vector<Ref<Part>> parts;
    for (Part* part : root.GetAllInChildren<Part>(Search::All)) {
        if (part != except && part->GetNode().GetLayer() == buildings) parts.emplace_back(part);
    }
    return parts;
}

}  // namespace tarvello
