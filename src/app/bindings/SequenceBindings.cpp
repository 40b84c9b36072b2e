/*
 * Lays out the startup of the game as chains of commands, each started by a signal: application
 * init, city map loading and the actions after loading. It also decides what the player sees when
 * a step or a window fails, and ties the reload and dispose signals to their commands. The order
 * inside a chain matters, since later commands build on what earlier ones have prepared.
 */
#include "app/bindings/Bindings.h"
#include "app/loading/CityMapCommands.h"
#include "app/loading/LoadGameBalanceCommand.h"
#include "app/startup/ApplicationInitCommand.h"
#include "app/startup/AuthorizeCommand.h"
#include "app/startup/CommandReloadApplication.h"
#include "app/startup/FinishCommands.h"
#include "app/startup/GameServicesCommands.h"
#include "app/startup/PostLoadingActions.h"
#include "client/resources/LoadAssetBundlesCommand.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IReloadOffer.h"
#include "model/city/CityLoadingSignals.h"
#include "model/player/CommandLoadPlayerProfile.h"
#include "quests/QuestLoading.h"
#include "social/ads/AdsService.h"
#include "social/analytics/Reporters.h"
#include "social/dailybonus/DailyBonusViewMediator.h"
#include "tutorial/TutorialCommands.h"
#include "ui/errors/NetworkErrorHandlerCommand.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

// In the init chain the network error handler stands before AuthorizeCommand, and the player
// profile is loaded after it. Runs::Once marks the chain as one that is not repeated, so a reload
// has to go through its own signal.
void StartApplicationSequenceBinds(TarvelloGameContext& context) {
    context.Binder()
        .BindSignals<UpdateTickSignal, SignalGameInitialized, SignalUserCreated, FinishApplicationInitSignal,
                     HidePreloaderAfterGameLaunchSignal, PostLoadingActionsCompleteSignal>();

    // clang-format off
    context.BindCommands<StartInitApplicationSignal,
                         StartReportersCommand,
                         ApplicationInitCommand,
                         NetworkErrorHandlerCommand,
                         AuthorizeCommand,
                         CommandLoadTutorialStatus,
                         CommandLoadPlayerProfile,
                         LoadAssetBundlesCommand,
                         LoadGameBalanceCommand,
                         InitGameServicesCommand,
                         CommandSetGlobalSettings,
                         InitializeAdsCommand,
                         FinishInitAppSequenceCommand>(Runs::Once);

    // This chain is not marked Runs::Once, so the signal can start it again. The load commands
    // come first and the init commands after them, because a map cannot be set up before its data
    // is there.
    context.BindCommands<SignalLoadCityMapSequence,
                         LoadGlobalCityMapCommand,
                         LoadCityMapCommand,
                         InitUserCityCommand,
                         InitGlobalCityMapCommand,
                         InitCityMapCommand>();

    // The tutorial starts after PostLoadingActionsComplete and so after the HUD step, which puts
    // it last in the chain.
    context.BindCommands<SignalPostLoadingAction,
                         PostLoadingActionsBegin,
                         PostLoadingActionQuests,
                         PostLoadingActionDaily,
                         PostLoadingActionAchievement,
                         PostLoadingActionShowHUD,
                         PostLoadingActionsComplete,
                         PostLoadingActionBeginTutorial>(Runs::Once);
    // clang-format on

    // Otherwise the loader would stay for ever, or the city would lack its HUD.
    Injector& binder = context.Binder();
    // The reload offer is looked up when the failure happens, not now, so its binding may be made
    // later than this call. The lambda holds the injector by reference, so the injector must
    // outlive the listener.
    context.SequenceFailed.AddListener(context, [&binder] { binder.Get<IReloadOffer>().Show(); });
    // Here the signal itself is fetched at once, so it must be obtainable from the injector when
    // this function runs.
    binder.Get<WindowFailedSignal>().AddListener(context, [&binder] {
        // A window that fails while the game is still loading brings up the offer; once the state
        // is GameReady, the same failure shows nothing here and play goes on.
        const bool isReady = binder.Get<GameLoadingModel>().LoadingState.Value() == GameLoadingState::GameReady;
        if (!isReady) binder.Get<IReloadOffer>().Show();
    });

    context.BindCommands<SignalReloadApplication, CommandReloadApplication>();
    context.BindCommands<SignalDisposeGameServices, DisposeGameServicesCommand>();
}

}  // namespace tarvello
