#include "app/bindings/Bindings.h"
#include "panels/shop/ConstructConfirmSignals.h"

namespace tarvello {

void BindPanels(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ConstructConfirmPanelModel>();
    binder.BindSignals<SignalOnConfirmConstractInView, SignalOnCancelConstractInView, SignalTutorialOnConfirmConstruct,
                       SignalOnConfirmConstructSucceed, SignalOnCancelConstruct, SignalOnCancelConstractWithoutExit>();
}

}  // namespace tarvello
