#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class Injector;

/// Starts the game's services, then holds the start-up for five seconds while their first answers arrive.
class InitGameServicesCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<Injector> jInjectionBinder{this};
};

/// Stops the services for a reload. An error in one does not keep the others running.
class DisposeGameServicesCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<Injector> jInjectionBinder{this};
};

}  // namespace tarvello
