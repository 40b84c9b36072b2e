#include "tutorial/steps/HardTutorialView.h"

#include <algorithm>

#include "core/values/KnownIds.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "roads/HudRoadPanelView.h"
#include "tutorial/actions/ProductionActions.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudView.h"

namespace tarvello {

void HardTutorialView::SkipStep(std::string_view reason) const {
    Skip(fmt::format("{}. Tutorial Step: ", reason));
}

bool HardTutorialView::HasRoadOn(std::span<const Vector2F> cells, BusinessSectorsTypes sector) const {
    return std::ranges::all_of(cells, [&](Vector2F cell) { return HasBuildingOnMap({sector, Known::Road, cell}, 0); });
}

// The runner has switched all the tools' buttons off, and each is on only while it is pointed at.
void HardTutorialView::AddDrawRoad(std::span<const Vector2F> cells, BusinessSectorsTypes sector,
                                   const std::function<void(TutorialAction&)>& aimCamera) {
    HudRoadPanelView& tools = hudView().HudRoadPanel();
    const auto beckon = [&tools](bool on) {
        tools.PlayOpenRoadConstructButtonAnimation(on);
        tools.Particles().SetActive(on);
        tools.OpenConstructRoadPanelButton().SetEnabled(on);
    };
    TutorialAction& unfold = AddPressButtonAction(tools.OpenConstructRoadPanelButton());
    aimCamera(unfold);
    unfold.OnActivate.AddListener(tools, [beckon] { beckon(true); });
    unfold.OnDeactivate.AddListener(tools, [beckon] { beckon(false); });

    // Beside it, they would look as if they could be pressed. Only what is switched on can look locked.
    for (Button* other : {&tools.CloseConstructRoadPanelButton(), &tools.DestoryRoadButton()}) {
        other->SetEnabled(true);
        other->LockWhile(WhileRunning());
    }
    aimCamera(AddPressButtonAction(tools.ConstuctRoadButton()));
    aimCamera(AddBuildRoadAction({cells.begin(), cells.end()}, sector));
}

void HardTutorialView::AddCollectProducts(const std::shared_ptr<IProductionBuilding>& building, bool inItsPanel) {
    if (inItsPanel) {
        auto& collect = CreateActionAndAdd<CollectProductionPanelProductTutorialAction>();
        collect.VeilParams = VeilParams{0, 0, 0, 112, PointerMode::Tap};  // With the product over the button.
        return collect.Set(building);
    }
    auto& collect = CreateActionAndAdd<TutorialActionCollectProducedProducts>();
    collect.Set(building);
    collect.SetHighlight(nullptr, true).SetCamera(*building);
}

void HardTutorialView::AddTurnArea(TypeId pad, std::shared_ptr<IAoeBuilding> building, AoeLayout layout) {
    const auto* panel = static_cast<AoeLayoutPanelView*>(jUIManager->GetActiveView(pad));
    if (!panel) return StartOver();

    // From above, the arrow would seem to mean the toggle over the lowest one.
    const VeilParams veil{layout == AoeLayout::BottomLeft ? PointerMode::TapBottom : PointerMode::Tap};
    AddPressToggleAction(*panel->GetToggleFor(layout), true, veil).SetDependencyWithAction([building, layout] {
        return building->AoeLayoutType == layout;
    });
}

}  // namespace tarvello
