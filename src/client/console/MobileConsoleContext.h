#pragma once

#include "platform/context/View.h"

namespace tarvello {

class Injector;
struct ClientSettings;

/// Fills the console of its node with the game's commands and switches it on, if the settings ask for one.
class MobileConsoleContext final : public View {
    void OnStart() override;

    Inject<ClientSettings> jClientSettings{this};
    Inject<Injector> jInjector{this};
};

}  // namespace tarvello
