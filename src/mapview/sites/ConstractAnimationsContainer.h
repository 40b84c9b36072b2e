/*
 * Declares the store of building sites, which is filled from prefabs set in the scene's data and
 * then asked by width.
 */
#pragma once

#include <map>

#include "mapview/sites/IBuildingSitesContainer.h"
#include "platform/context/View.h"

namespace tarvello {

class IObjectsPull;
class Injector;

/// Keeps a pool for each size of building site.
class ConstractAnimationsContainer final : public View, public IBuildingSitesContainer {
public:
    void Describe(Fields& fields) override;

    BuildingSiteView* GetAnimationView(int viewSize) override;
    MeshRef GetBuildingSiteMesh(int viewSize) override;

private:
    struct Size {
        // Shared, because entries are copied into the map.
        std::shared_ptr<IObjectsPull> Pool;
        MeshRef Outline;
    };

    void PostConstruct() override;

    Inject<Injector> jBinder{this};
    std::vector<Ref<BuildingSiteView>> _animationViewPrefabs;
    // By ViewSize, from wide to narrow. GetAnimationView relies on this order: with std::less,
    // lower_bound would give a site too wide for the footprint.
    std::map<int, Size, std::greater<>> _sizes;
};

}  // namespace tarvello
