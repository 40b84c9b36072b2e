#pragma once

#include "platform/render/Mesh.h"

namespace tarvello {

class BuildingSiteView;

/// Hands out the pooled building sites.
class IBuildingSitesContainer {
public:
    virtual ~IBuildingSitesContainer() = default;

    /// The largest that is no wider than the footprint, or null.
    virtual BuildingSiteView* GetAnimationView(int viewSize) = 0;

    /// The outline of the site of exactly that size, or null.
    virtual MeshRef GetBuildingSiteMesh(int viewSize) = 0;
};

}  // namespace tarvello
