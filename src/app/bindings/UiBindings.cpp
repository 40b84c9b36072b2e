#include "app/bindings/Bindings.h"
#include "platform/canvas/Canvas.h"
#include "ui/framework/UIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/PopupsManager.h"

namespace tarvello {

void BindUi(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    auto* manager = context.SceneObject<UIManager>();
    binder.BindFilledValue<IUIManager>(manager);
    binder.BindValue<Canvas>(manager->GetNode().Get<Canvas>());
    binder.BindValue<IPopupManager>(context.SceneObject<PopupsManager>());
    binder.BindShared<UIFilter>();
    binder.BindSignals<ShowWindowSignal, HideWindowSignal, WindowOpenedSignal, WindowClosedSignal, SignalOnShownPanel,
                       SignalOnHidePanel, SetWindowLastSiblingSignal, PlayerOpenedPanelSignal, PopupOpenedSignal,
                       PopupClosedSignal>();
}

}  // namespace tarvello
