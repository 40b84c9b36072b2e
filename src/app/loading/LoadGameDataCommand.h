#pragma once

#include <set>

#include "core/framework/IObservableLoader.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

class IDebug;
class IGameBalanceData;
class ILocalDataManager;
class Injector;
struct DataFolder;
struct GameDataLoadedSignal;
struct LocalReuqestDataKeeper;

/// Asks the server which of the stored balance tables are still good, then loads all ten through the ETag cache.
class LoadGameDataCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    void OnServerEtags(const UrlEtags& server);
    void OnTableLoaded(IGameBalanceData& table);
    std::string EtagReport() const;

    Inject<Injector> jInjectionBinder{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ILocalDataManager> jLocalDataManager{this};
    Inject<DataFolder> jDataFolder{this};
    Inject<IDebug> jDebug{this};
    Inject<GameDataLoadedSignal> jGameBalanceLoadedSignal{this};

    std::shared_ptr<LocalReuqestDataKeeper> _cache;
    UrlEtags _clientEtags;
    std::set<const IGameBalanceData*> _loadedData;
};

}  // namespace tarvello
