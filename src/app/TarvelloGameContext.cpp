/*
 * Fills the game's injector from the groups of bindings and starts the application through a
 * signal taken from it. The groups share one injector, and some read settings or the scene while
 * they bind. Those reads are what makes the order of the calls matter.
 */
#include "app/TarvelloGameContext.h"

#include "app/bindings/Bindings.h"
#include "core/game/ApplicationSignals.h"

namespace tarvello {

TarvelloGameContext::TarvelloGameContext(Scene& scene) : Context(scene) {
    Binder().BindSignals<SignalOnApplicationQuit>();
}

void TarvelloGameContext::StartApplication() {
    // This signal is not bound in the constructor, so the context must have been started before
    // the call.
    Binder().Get<StartInitApplicationSignal>().Dispatch();
}

// Shared instances are made at their first request, so a group may name what a later one binds.
void TarvelloGameContext::MapBindings() {
    Injector& binder = Binder();
    // Stays ahead of InputControllersBinds, which takes ClientSettings from the injector while
    // binding.
    SettingsBinds(*this);
    BindResources(*this);
    DebugBinds(binder);
    GameManagerBinds(binder);
    UserCityBinds(binder);
    UtilitesBinds(binder);
    GameSettingsBinds(binder);
    MapObjectViewBinds(*this);
    CommonBinds(binder);
    PlayerProfileBinds(binder);
    ServerBinds(binder);
    BusinessSectorsBinds(binder);
    AnalyticsBinds(binder);
    PushNotificationsBinds(binder);
    // Also runs the groups for features, trade, map logic, the city camera, conditions and roads,
    // which therefore have no line here.
    BuildingSystemBinds(*this);
    InputControllersBinds(*this);
    CommonLevelsBinds(binder);
    UIsBinds(*this);
    QuestsBinds(binder);
    AwardBinds(binder);
    DailyBonusBinds(binder);
    AchievementsBinds(binder);
    PopulationBinds(binder);
    ProductsBinds(*this);
    MonetizationBinds(*this);
    SocialNetworksBinds(*this);
    TutorialBinds(*this);
    LocalizationBinds(binder);
    HappinessBinds(binder);
    CasinoBinds(binder);
    VfxBinds(binder);
    ConfigsBinds(binder);
    BindingCamera(*this);
    BindActionCommands(*this);
    StartApplicationSequenceBinds(*this);
    BindsMessageCallbackSignals(binder);
    BindsMessageEventHandlers(binder);
}

}  // namespace tarvello
