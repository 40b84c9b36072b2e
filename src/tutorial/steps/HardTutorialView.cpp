#include "tutorial/steps/HardTutorialView.h"

#include "app/IGameManager.h"
#include "mapview/MapObjectView.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "panels/shop/BuildingShopData.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudBuildingsPanelView.h"
#include "ui/hud/HudView.h"

namespace tarvello {

void HardTutorialView::SkipStep(std::string_view reason) const {
    Skip(fmt::format("{}. Tutorial Step: ", reason));
}

TutorialAction& HardTutorialView::Say(std::string_view key, DialogCharacter character, CharacterExpression expression,
                                      DialogPosition position) {
    return AddOnlyDialogAction(fmt::format("Tutorial/TUTORIAL_DIALOG_{}", key), character, position, expression);
}

TutorialAction& HardTutorialView::AddTapToOpen(MapObjectView& building, TypeId panel) {
    return AddOpenMapObjectPanelAction(building, panel)
        .SetInputState(InputActionType::Tap)
        .SetCamera(*building.MapObjectModel());
}

TutorialAction& HardTutorialView::AddOpenShop(const BuildingLesson& lesson) {
    const BusinessSectorsTypes sector = lesson.Place.Sector;
    HudBuildingsPanelView& shops = hudView().HudBuildingsPanel();
    const auto add = [&](Button& button, void (HudBuildingsPanelView::*pulse)(bool)) -> TutorialAction& {
        return AddPressBuildingsShopAction(button, std::bind_front(pulse, &shops));
    };
    TutorialAction& action = sector == BusinessSectorsTypes::Town
                                 ? add(shops.CityBuildingsButton(), &HudBuildingsPanelView::DoCityAnimation)
                             : sector == BusinessSectorsTypes::Farm
                                 ? add(shops.FarmBuildingsButton(), &HudBuildingsPanelView::DoAgroAnimation)
                                 : add(shops.IndustryBuildingsButton(), &HudBuildingsPanelView::DoIndustryAnimation);

    const BuildingShopData page{sector, lesson.Category, lesson.SubCategory};
    action.OnDeactivate.AddListener(this, [] { BuildingsShopPanelMediator::CategoryData.reset(); });
    return action.AddActivateListener([page] { BuildingsShopPanelMediator::CategoryData = page; });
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

MapObjectView* HardTutorialView::FindApartments() const {
    return jGameManager->FindMapObjectViewOnMapByType(BusinessSectorsTypes::Town, MapObjectintTypes::DwellingHouse,
                                                      TutorialConst::ApartmentsID);
}

}  // namespace tarvello
