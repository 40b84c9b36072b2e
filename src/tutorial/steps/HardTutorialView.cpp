#include "tutorial/steps/HardTutorialView.h"

#include "panels/building/AoeLayoutPanelView.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

void HardTutorialView::SkipStep(std::string_view reason) const {
    Skip(fmt::format("{}. Tutorial Step: ", reason));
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
