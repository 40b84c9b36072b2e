#pragma once

#include <vector>

#include "core/framework/AGameCommand.h"
#include "core/framework/IObservableLoader.h"

namespace tarvello {

class Injector;

/// Loads the balance, the city and the first panels side by side, and completes when all three have.
class LoadGameBalanceCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    Async<> LoadBalance();
    Async<> LoadCity();

    /// Makes a loader, which this command keeps, and starts it.
    template <class Loader>
    Async<> Start();

    Inject<Injector> jInjectionBinder{this};

    std::vector<std::shared_ptr<IObservableLoader>> _loaders;
};

}  // namespace tarvello
