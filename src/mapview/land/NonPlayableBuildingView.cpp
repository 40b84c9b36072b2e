/*
 * Turns the sprites under a node into scenery that can be tapped, and shows a label for the
 * building whose tap it was.
 */
#include "mapview/land/NonPlayableBuildingView.h"

#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/WorldHints.h"
#include "model/construction/IConstructionController.h"
#include "platform/picking/Collider.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(NonPlayableBuildingView, NonPlayableProps);

void NonPlayableBuildingView::PostConstruct() {
    jSignalOnNonPlayableBuildTap->AddListener(this, &NonPlayableBuildingView::OnTap);
}

void NonPlayableBuildingView::OnTap(NonPlayableBuildingView& tapped) {
    // The signal is shared by all these buildings, so each one has to check that it is the one
    // tapped.
    if (&tapped != this || !jHardTutorial->IsTutorialCompleted()) return;
    if (jConstructionController->IsCurrentlySelectObject() || jConstructionController->IsRoadBuildingMode()) return;

    // The label is given this view and can ask it for `GetMesh`, so the outline is made before
    // `Init`.
    _mesh = Mesh::FromSprite(*GetNode().Require<SpriteRenderer>().GetSprite());
    if (const auto label = jWorldSpaceCanvas->GetNonPlayableBuildingBar()) label->Init(*this);
}

void NonPlayableProps::OnStart() {
    for (const SpriteRenderer* sprite : GetNode().GetAllInChildren<SpriteRenderer>()) {
        Node& building = sprite->GetNode();
        building.SetLayer(Layer{"NonPlayableBuild"});
        building.Add<SpriteCollider>();
        // The view goes on the sprite's own node, because `OnTap` requires a `SpriteRenderer`
        // there.
        building.Add<NonPlayableBuildingView>();
    }
}

}  // namespace tarvello
