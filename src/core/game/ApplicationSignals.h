#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// Every frame, from the one after the application was started.
struct UpdateTickSignal : Signal<> {};

/// True when the game goes to the background, false when it comes back.
struct SignalOnApplicationPause : Signal<bool> {};
struct SignalOnApplicationQuit : Signal<> {};

/// Throws the whole world away and loads it again from the server.
struct SignalReloadApplication : Signal<> {};
struct SignalDisposeGameServices : Signal<> {};

// The start-up, in order.

struct StartInitApplicationSignal : Signal<> {};

/// On the first start only, just before the agreement is shown.
struct SignalGameInitialized : Signal<> {};

/// After the login: whether it made a new player.
struct SignalUserCreated : Signal<bool> {};

/// All ten balance tables have arrived.
struct GameDataLoadedSignal : Signal<> {};
struct FinishApplicationInitSignal : Signal<> {};
struct HidePreloaderAfterGameLaunchSignal : Signal<> {};

/// The loader has hidden.
struct SignalPostLoadingAction : Signal<> {};
struct PostLoadingActionsCompleteSignal : Signal<> {};

}  // namespace tarvello
