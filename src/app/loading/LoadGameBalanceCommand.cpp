/*
 * Runs the start-up loaders: the balance, the city and the panels side by side, with quests and
 * achievements following the city. Start creates each loader through the injector, and WhenAll
 * joins their results until the command is released.
 */
#include "app/loading/LoadGameBalanceCommand.h"

#include "app/loading/LoadGameDataCommand.h"
#include "app/loading/Loaders.h"
#include "platform/inject/Injector.h"
#include "quests/QuestLoading.h"

namespace tarvello {

template <class Loader>
Async<> LoadGameBalanceCommand::Start() {
    const auto loader = jInjectionBinder->Create<Loader>();
    // Kept because the loader's callbacks arrive after this call has returned.
    _loaders.push_back(loader);
    return loader->GetObservableExecute();
}

void LoadGameBalanceCommand::Execute() {
    Retain();
    WhenAll({LoadBalance(), LoadCity(), Start<LoadPanelPrefabsCommand>()}).Then(this, &LoadGameBalanceCommand::Release);
}

Async<> LoadGameBalanceCommand::LoadBalance() {
    return WhenAll({Start<LoadGameDataCommand>(), Start<LoadPlayerBuildingsUnlockCommand>(),
                    Start<CommandLoadRestaurantConfig>()});
}

Async<> LoadGameBalanceCommand::LoadCity() {
    // The lambdas complete a copy of this handle, relying on copies sharing one state.
    const Async<> loaded;
    Start<LoadStartCityMapCommand>().Then(this, [this, loaded] {
        WhenAll({Start<LoadUserQuestDataCommand>(), Start<LoadUserAchievementsCommand>()}).Then(this, [loaded] {
            loaded.Complete();
        });
    });
    return loaded;
}

}  // namespace tarvello
