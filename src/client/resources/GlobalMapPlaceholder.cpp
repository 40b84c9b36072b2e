/*
 * Waits for the signal that the art is ready, then puts a copy of the global map template under
 * its own node.
 */
#include "client/resources/GlobalMapPlaceholder.h"

#include "client/resources/IResourcesManager.h"
#include "client/resources/ResourceSignals.h"

namespace tarvello {

REGISTER_COMPONENTS(GlobalMapPlaceholder);

void GlobalMapPlaceholder::PostConstruct() {
    jGameResourcesLoadedSignal->AddListener(this, &GlobalMapPlaceholder::LoadGlobalMap);
}

void GlobalMapPlaceholder::LoadGlobalMap() {
    const Node* original = jResourcesManager->GetGlobalMap();
    if (!original) return Log::Error("There is no Global map to show.");

    Node& map = GetNode().Instantiate(*original);
    // Clears the offset, turn and scale copied from the template, so the map sits exactly on the
    // placeholder.
    map.SetLocalPosition(Vec3{0});
    map.SetLocalRotation(NoRotation);
    map.SetLocalScale(1);
}

}  // namespace tarvello
