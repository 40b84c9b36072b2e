#include "app/bindings/Bindings.h"
#include "ui/hud/HudSignals.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

void BindHud(TarvelloGameContext& context) {
    context.Binder().BindSignals<AddRewardItemSignal, OnHudBottomPanelIsVisibleSignal>();
}

}  // namespace tarvello
