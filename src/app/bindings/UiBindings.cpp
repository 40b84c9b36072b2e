/*
 * Registers the user interface: the managers that live in the scene, the shared helpers, the
 * window, popup and tooltip signals, and then the bindings of the single panels. UIsBinds is the
 * one entry; it finishes by calling a function for each group of panels, handing over the context
 * or just the injector as that group needs.
 */
#include "app/bindings/Bindings.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/floating/WorldSpaceCanvas.h"
#include "platform/canvas/Canvas.h"
#include "ui/framework/PlayersHands.h"
#include "ui/framework/UIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PageOpener.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/popups/PopupsManager.h"
#include "ui/rewards/RewardSignals.h"
#include "ui/tooltips/TooltipData.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/SpriteLoader.h"

namespace tarvello {

void UIsBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    auto* manager = context.SceneObject<UIManager>();
    binder.BindFilledValue<IUIManager>(manager);
    // The scene must hold a UIManager, for its node is read at once to find the canvas. Whoever
    // injects Canvas gets the one on that node, while the world space canvas is bound apart, under
    // its own interface.
    binder.BindValue<Canvas>(manager->GetNode().Get<Canvas>());
    binder.BindValue<IPopupManager>(context.SceneObject<PopupsManager>());
    binder.BindShared<UIFilter>();
    binder.BindShared<PlayersHands>();
    binder.BindShared<PageOpener>();
    binder.BindShared<PlayerPrompts>();
    binder.BindShared<SpriteLoader>();
    binder.BindSignals<ShowWindowSignal, HideWindowSignal, WindowOpenedSignal, WindowClosedSignal, WindowFailedSignal,
                       SignalOnShownPanel, SignalOnHidePanel, SetWindowLastSiblingSignal, PlayerOpenedPanelSignal,
                       PopupOpenedSignal, PopupClosedSignal, InitFlyingPanelSignal>();

    binder.BindValue<IWorldSpaceCanvas>(context.SceneObject<WorldSpaceCanvas>());
    binder.BindSignals<SignalOnFastFinishButtonActivated, SignalOnSkipPriceChanged>();
    binder.BindSignals<SignalOnNeedToShowTooltip, SignalOnNeedToHideTooltip, SignalOnNeedToDisableTooltip>();

    // A new panel's bindings belong in this list; a function left out of it leaves its signals
    // unbound unless somebody else calls it.
    BindPanelMediators(context);
    BindHud(binder);
    BindBuildingPanels(binder);
    RestaurantPanelBinds(binder);
    QuestPanelBinds(context);
    AchievementsPanelBinds(binder);
    NotEnoughtResourcesPanelBinds(binder);
    ThereIsNoVideoPanelBinds(context);
    BubbleMessageBinds(binder);
}

void NotEnoughtResourcesPanelBinds(Injector& binder) {
    binder.BindSignals<SignalShowNotEnoughtResourcesPanel>();
}

}  // namespace tarvello
