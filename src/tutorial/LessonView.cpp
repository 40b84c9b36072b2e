/*
 * Turns common teaching phrases into configured tutorial actions, which a lesson's script chains
 * further through the returned reference. The helpers add an action, set its input and camera, and
 * hang listeners on it that prepare the game when it activates and restore it when it deactivates.
 * Those that lead to a panel also call KeepOpen, which waits for that panel's opening signal for
 * as long as the lesson runs.
 */
#include "tutorial/LessonView.h"

#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "panels/shop/BuildingShopData.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/animation/Tweens.h"
#include "tutorial/actions/BuildingActions.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/UIPanelView.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudBuildingsPanelView.h"
#include "ui/hud/HudView.h"

namespace tarvello {

TutorialAction& LessonView::Say(std::string_view key, DialogCharacter character, CharacterExpression expression,
                                DialogPosition position) {
    // A key of "WELCOME" gives the term "Tutorial/TUTORIAL_DIALOG_WELCOME". Position and
    // expression change places in this call.
    return AddOnlyDialogAction(fmt::format("Tutorial/TUTORIAL_DIALOG_{}", key), character, position, expression);
}

TutorialAction& LessonView::SayAbove(std::string_view key, DialogCharacter character, CharacterExpression expression,
                                     DialogPosition position) {
    TutorialAction& line = Say(key, character, expression, position);
    line.Dialog.IsBubbleRaised = true;
    return line;
}

TutorialAction& LessonView::AddTapToOpen(MapObjectView& building, TypeId panel) {
    // Listening begins before the player can tap, so the opening of the panel isn't missed.
    KeepOpen(panel);
    TutorialAction& action = AddOpenMapObjectPanelAction(building, panel)
                                 .SetInputState(InputActionType::Tap)
                                 .SetCamera(*building.MapObjectModel());
    // Both listeners are tied to the building, since they hold a reference to it. The second
    // undoes the first, so the building doesn't stay in front after the action.
    action.OnActivate.AddListener(building, [&building] { building.SetInFront(true); });
    action.OnDeactivate.AddListener(building, [&building] { building.SetInFront(false); });
    return action;
}

TutorialAction& LessonView::AddOpenShop(const BuildingLesson& lesson, const Tutorial::DialogData& dialog) {
    const BusinessSectorsTypes sector = lesson.Place.Sector;
    HudBuildingsPanelView& shops = hudView().HudBuildingsPanel();
    // Pairs a shop button with the HUD method that animates it; bind_front leaves a function of
    // the bool alone.
    const auto add = [&](Button& button, void (HudBuildingsPanelView::*pulse)(bool)) -> TutorialAction& {
        return AddPressBuildingsShopAction(button, std::bind_front(pulse, &shops), dialog);
    };
    // Every sector other than Town and Farm gets the industry shop.
    TutorialAction& action = sector == BusinessSectorsTypes::Town
                                 ? add(shops.CityBuildingsButton(), &HudBuildingsPanelView::DoCityAnimation)
                             : sector == BusinessSectorsTypes::Farm
                                 ? add(shops.FarmBuildingsButton(), &HudBuildingsPanelView::DoAgroAnimation)
                                 : add(shops.IndustryBuildingsButton(), &HudBuildingsPanelView::DoIndustryAnimation);

    const BuildingShopData page{sector, lesson.Category, lesson.SubCategory};
    // CategoryData is shared by the whole shop panel, so it holds the lesson's page just while
    // this action is active. Otherwise a shop opened later would still find that page.
    action.OnDeactivate.AddListener(this, [] { BuildingsShopPanelMediator::CategoryData.reset(); });
    // The page is captured by value, because the listener runs after this method has returned.
    return action.AddActivateListener([page] { BuildingsShopPanelMediator::CategoryData = page; });
}

MapObjectView* LessonView::FindApartments() const {
    return jGameManager->FindMapObjectViewOnMapByType(BusinessSectorsTypes::Town, MapObjectintTypes::DwellingHouse,
                                                      Id_IMapObjectType{Known::Apartments});
}

TutorialAction& LessonView::AddOpenTray(MapObjectView& building, bool onlyBubble) {
    KeepOpen(TypeId::Of<UpgradeWithProductsPanelView>());
    return AddPressBuildingAttentionAction(building, onlyBubble, TypeId::Of<UpgradeWithProductsPanelView>())
        .SetCamera(*building.MapObjectModel())
        .SetInputState(InputActionType::Tap)
        .AddCompleteListener([this] {
            const auto* tray = jUIManager->GetActiveView<UpgradeWithProductsPanelView>();
            // The tray may be closed again or have no items by now, and then nothing bounces.
            if (tray && !tray->UpgradeItems.empty())
                Tweens::PunchScale(tray->UpgradeItems.front()->GetNode(), Vec3{0.3f}, 1);
        });
}

void LessonView::KeepOpen(TypeId panel) {
    jWindowOpenedSignal->AddListener(WhileRunning(), [this, panel](TypeId opened) {
        // The signal comes for other windows too, so the type is compared. The cast gives null for
        // a view that isn't a UIPanelView, and such a view is left alone.
        const auto* view = dynamic_cast<UIPanelView*>(jUIManager->GetActiveView(opened));
        if (opened == panel && view) view->KeepOpenWhile(WhileRunning());
    });
}

}  // namespace tarvello
