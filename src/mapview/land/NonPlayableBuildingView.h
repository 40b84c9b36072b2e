#pragma once

#include "platform/context/View.h"
#include "platform/render/Mesh.h"

namespace tarvello {

class IConstructionController;
class IHardTutorial;
class IWorldSpaceCanvas;
struct SignalOnNonPlayableBuildTap;

/// A building of the scenery, which answers a tap by saying that it is coming soon. It needs a `SpriteRenderer` and a
/// collider beside it, on the layer "NonPlayableBuild".
class NonPlayableBuildingView final : public View {
public:
    /// Its outline when it was tapped, in its node's space.
    const MeshRef& GetMesh() const { return _mesh; }

private:
    void PostConstruct() override;
    void OnTap(NonPlayableBuildingView& tapped);

    Inject<SignalOnNonPlayableBuildTap> jSignalOnNonPlayableBuildTap{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IConstructionController> jConstructionController{this};
    MeshRef _mesh;
};

/// Makes a `NonPlayableBuildingView` of each of the landscape's sprites on its node.
class NonPlayableProps final : public Component {
    void OnStart() override;
};

}  // namespace tarvello
