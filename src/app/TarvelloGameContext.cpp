#include "app/TarvelloGameContext.h"

#include "app/ApplicationSignals.h"
#include "app/bindings/Bindings.h"

namespace tarvello {

TarvelloGameContext::TarvelloGameContext(Scene& scene) : Context(scene) {
    Binder().BindSignals<SignalOnApplicationQuit>();
}

void TarvelloGameContext::StartApplication() {
    Binder().Get<StartInitApplicationSignal>().Dispatch();
}

// Shared instances are made at their first request, so the order here decides only that of a view's mediators.
void TarvelloGameContext::MapBindings() {
    for (const auto bind : {BindApplication, BindNet, BindClientServices, BindCity, BindEconomy, BindMapView,
                            BindCamera, BindRoads, BindUi, BindHud, BindPanels, BindProductionPanels, BindFeatures,
                            BindTrade, BindQuests, BindTutorial, BindSocial, BindSequences}) {
        bind(*this);
    }
}

}  // namespace tarvello
