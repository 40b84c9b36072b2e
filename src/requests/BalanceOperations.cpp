/*
 * Fetches the tables of game balance, each by one GET whose last call names how the answer is
 * converted. The first group of tables is marked Cached, while the unlock tables, the status
 * effects and the bundle hashes are requested without it. The city's areas are the one table whose
 * absence is treated here as fatal; for the bundle hashes the callback itself is told that there
 * are none.
 */
#include "client/resources/RuntimePlatform.h"
#include "core/logging/IDebug.h"
#include "features/IGameConfigData.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IUserLevelsData.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/products/IProductsData.h"
#include "model/quests/IAchievementsData.h"
#include "model/quests/IQuest.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/ICityStatusEffectService.h"
#include "requests/ServerCommunicator.h"
#include "social/bank/ISoftCurrencyBundlesModel.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

void ServerCommunicator::LoadGameBalanceHashes(const UrlEtags& clientEtags, Answer<UrlEtags> callback) {
    // The client's own etags go along as a single serialized field, and the answer comes back in
    // the same type.
    Get("/v1/game/cache").Field("etags", IStringSerializer::Serialize(clientEtags.Etags)).Async(callback);
}

void ServerCommunicator::LoadUserLevels(Answer<UserLevelsTable> callback) {
    Get("/v1/game/level").Cached().Async(callback);
}

void ServerCommunicator::LoadProducts(Callback<IProductsData&> callback) {
    Get("/v1/game/product").Cached().Async(callback);
}

void ServerCommunicator::LoadMapObjects(Callback<IMapObjectsData&> callback) {
    Get("/v1/game/building").Cached().Async(callback);
}

// Quests arrive as shared pointers, so the receiver can keep them after the callback; achievements
// below are plain values.
void ServerCommunicator::LoadQuestBalanceData(ListAnswer<std::shared_ptr<IQuest>> callback) {
    Get("/v1/game/quest").Cached().Async(callback);
}

void ServerCommunicator::LoadAchievementsData(ListAnswer<Achievement> callback) {
    Get("/v1/game/achieve").Cached().Async(callback);
}

void ServerCommunicator::LoadSoftCurrencyBundles(Callback<ISoftCurrencyBundlesModel&> callback) {
    Get("/v1/game/coin-package").Cached().WrappedAs("SoftCurrencyBundles").Sync(callback);
}

void ServerCommunicator::LoadSkipIntervalsBalanceData(Answer<SkipIntervalsResponse> callback) {
    Get("/v1/game/skip").Cached().Async(callback);
}

void ServerCommunicator::LoadDailyBonusBalanceData(Callback<IDailyBonusBalanceData&> callback) {
    Get("/v1/game/daily-bonus").Cached().WrappedAs("days").Async(callback);
}

void ServerCommunicator::LoadGameConfigData(Callback<IGameConfigData&> callback) {
    Get("/v1/game/config").Cached().Async(callback);
}

void ServerCommunicator::LoadCityAreaData(Callback<ICityAreaData&> callback) {
    using Table = std::shared_ptr<ICityAreaData>;
    // Uses the OrNone ending in order to see a missing table and deal with it here. The argument
    // is a pointer to a shared pointer, so it takes two dereferences to reach the data.
    const auto answered = [this, callback](const Table* table) {
        if (table) return callback(**table);
        jDebug->LogError("Could not deserialize ICityAreaData!");
        // The callback is not run in this case: the exception stops the loading, as later steps
        // could not do without the areas.
        throw std::runtime_error("The game cannot start without the city's areas");
    };
    Get("/v1/game/area").Cached().SyncOrNone<Table>({this, answered});
}

void ServerCommunicator::LoadMapBuildingsPremiumSkipData(IMapBuildingsSkipData& data,
                                                         Callback<IMapBuildingsSkipData&> callback) {
    // No request is made: the caller gets its own data back, and the callback has already run when
    // this method returns. Code that expects a later answer has to allow for that.
    callback(data);
}

// From here on the requests are not marked Cached, unlike the tables above.
void ServerCommunicator::LoadBuildingInstancesUnlockData(ListAnswer<BuildingInstanceUnlockInfo> callback) {
    Get("/v1/game/building-instances-unlock").Async(callback);
}

void ServerCommunicator::LoadBuildingUnlockLevelsData(ListAnswer<BuildingLevelsUnlockInfo> callback) {
    Get("/v1/game/building-unlock").Async(callback);
}

void ServerCommunicator::GetStatusEffectsBalanceData(ListAnswer<CityStatusEffectSettings> callback) {
    Get("/v1/game/status-effect").Async(callback);
}

// The map has a hash for each platform it lists and not just for the running one, so the caller
// looks up its own and has to allow for a missing entry as well as for a null answer.
void ServerCommunicator::LoadAssetBundleHashes(AnswerOrNone<std::map<RuntimePlatform, uint32_t>> callback) {
    Get("/v1/game/asset-bundles").AsyncOrNone(callback);
}

}  // namespace tarvello
