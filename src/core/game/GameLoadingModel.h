#pragma once

#include "platform/reactive/ReactiveProperty.h"

namespace tarvello {

enum class GameLoadingState { Startup, PostLoadingActions, GameReady };

/// How far the game has come since it was started; it never goes back. The map takes input only when it is ready.
struct GameLoadingModel {
    ReactiveProperty<GameLoadingState> LoadingState{GameLoadingState::Startup};
};

}  // namespace tarvello
