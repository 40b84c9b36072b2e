/*
 * Brings the balance tables up to date in two rounds. First it sends the stored hashes to the
 * server and notes the server's own hashes in the cache; then it lets each table load itself with
 * that cache at hand. When the last table has reported, the cache is saved, the signal goes out
 * and the returned Async completes.
 */
#include "app/loading/LoadGameDataCommand.h"

#include "core/game/ApplicationSignals.h"
#include "core/logging/IDebug.h"
#include "features/IGameConfigData.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IUserLevelsData.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/products/IProductsData.h"
#include "model/quests/IAchievementsData.h"
#include "model/quests/IQuestBalanceData.h"
#include "model/sectors/ICitySectorService.h"
#include "net/cache/LocalRequestData.h"
#include "platform/inject/Injector.h"
#include "platform/storage/DataFolder.h"
#include "platform/values/Text.h"
#include "social/bank/ISoftCurrencyBundlesModel.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

namespace {

// Written without a leading slash, as the server's hash request takes them; the cache keeps the
// same paths with one. The order differs from that of Tables, so the two must not be paired by
// index.
constexpr std::array BalancePaths{"v1/game/level",   "v1/game/product",      "v1/game/building", "v1/game/quest",
                                  "v1/game/achieve", "v1/game/coin-package", "v1/game/skip",     "v1/game/daily-bonus",
                                  "v1/game/config",  "v1/game/area"};

// Gives every table one function signature, so that a constant array can list them. The injector
// is asked only when the function is called, and the result is converted to the common base.
template <class Interface>
IGameBalanceData& Table(Injector& binder) {
    return binder.Get<Interface>();
}

// In the order of loading.
constexpr std::array Tables{Table<IUserLevelsData>,    Table<IProductsData>,
                            Table<IMapObjectsData>,    Table<IQuestBalanceData>,
                            Table<IAchievementsData>,  Table<IDailyBonusBalanceData>,
                            Table<ISkipIntervalsData>, Table<ISoftCurrencyBundlesModel>,
                            Table<IGameConfigData>,    Table<ICityAreaData>};

// Picks one of three forms: no cache entry shows what was sent, an entry without a local hash
// shows the server's alone, and an entry with both is green if they match and red if not.
std::string ReportLine(const std::string& url, const std::string& sent, const LocalRequestData* entry) {
    if (!entry) return fmt::format("<color=#4169E1><b>{}</b> localHash: <b>{}</b></color>", url, sent);
    if (entry->Hash.empty()) {
        return fmt::format("<color=magenta><b>{}</b> serverHash: <b>{}</b></color>", url, entry->PreloadedHash);
    }
    return fmt::format("<color={}><b>{}</b> localHash: <b>{}</b> serverHash: <b>{}</b></color>",
                       entry->Hash == entry->PreloadedHash ? "green" : "red", url, entry->Hash, entry->PreloadedHash);
}

}  // namespace

Async<> LoadGameDataCommand::GetObservableExecute() {
    jLocalDataManager->Init(jDataFolder->Path, "AppData.bin");
    // The manager must be initialised before it is asked for data. If it has no keeper yet, a new
    // one is made and registered with it.
    _cache = jLocalDataManager->GetData<LocalReuqestDataKeeper>();
    if (!_cache) jLocalDataManager->AddData(_cache = std::make_shared<LocalReuqestDataKeeper>());

    for (const std::string path : BalancePaths) {
        const LocalRequestData* entry = _cache->GetLocalRequestData('/' + path);
        // A path that has never been stored is still listed, with an empty tag.
        _clientEtags.Etags.Set(path, entry ? entry->Hash : "");
    }
    jServerCommunicator->LoadGameBalanceHashes(_clientEtags, {this, &LoadGameDataCommand::OnServerEtags});
    return _done;
}

void LoadGameDataCommand::OnServerEtags(const UrlEtags& server) {
    for (const auto& [path, etag] : server.Etags) {
        // The pointer is used within this pass only, so a later emplace_back cannot leave it
        // stale.
        LocalRequestData* entry = _cache->GetLocalRequestData('/' + path);
        if (!entry) entry = &_cache->Items.emplace_back(LocalRequestData{.Url = '/' + path});
        // Takes the quotes off so that the tag can be compared with the plain stored hash: "a1b2"
        // in quotes becomes a1b2.
        entry->PreloadedHash = ReplaceAll(etag, "\"", "");
    }
    jLocalDataManager->SaveData();
    jDebug->Log(EtagReport());

    for (const auto table : Tables) {
        table(*jInjectionBinder)
            .LoadData(*jServerCommunicator, *jLocalDataManager, {this, &LoadGameDataCommand::OnTableLoaded});
    }
}

void LoadGameDataCommand::OnTableLoaded(IGameBalanceData& table) {
    // The set makes a table that reports twice count once. Nine different tables are not enough,
    // the tenth goes on, and any repeat after that stops at the failed insert, so the signal is
    // sent a single time.
    if (!_loadedData.insert(&table).second || _loadedData.size() < Tables.size()) return;
    jLocalDataManager->SaveData();
    // LoadStartCityMapCommand waits for this signal before it asks for the city.
    jGameBalanceLoadedSignal->Dispatch();
    _done.Complete();
}

std::string LoadGameDataCommand::EtagReport() const {
    std::string report = "<color=magenta><b>Server ETags:</b></color>";
    for (const auto& [path, sent] : _clientEtags.Etags) {
        report += '\n' + ReportLine('/' + path, sent, _cache->GetLocalRequestData('/' + path));
    }
    return report;
}

}  // namespace tarvello
