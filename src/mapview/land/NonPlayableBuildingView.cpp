#include "mapview/land/NonPlayableBuildingView.h"

#include "client/input/InputSignals.h"
#include "model/construction/IConstructionController.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"
#include "tutorial/IHardTutorial.h"
#include "ui/world/IWorldSpaceCanvas.h"
#include "ui/world/WorldHints.h"

namespace tarvello {

REGISTER_COMPONENTS(NonPlayableBuildingView);

void NonPlayableBuildingView::PostConstruct() {
    _mesh = Mesh::FromSprite(*GetNode().Require<SpriteRenderer>().GetSprite());
    jSignalOnNonPlayableBuildTap->AddListener(this, &NonPlayableBuildingView::OnTap);
}

void NonPlayableBuildingView::OnTap(NonPlayableBuildingView& tapped) {
    if (&tapped != this || !jHardTutorial->IsTutorialCompleted()) return;
    if (jConstructionController->IsCurrentlySelectObject() || jConstructionController->IsRoadBuildingMode()) return;
    if (const auto label = jWorldSpaceCanvas->GetNonPlayableBuildingBar()) label->Init(*this);
}

}  // namespace tarvello
