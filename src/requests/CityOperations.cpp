/*
 * Loads maps, locked sectors, service effects and taxes of a city, and sends changes such as a new
 * name, an unlocked sector or collected taxes. The plain loaders hand their callback straight to a
 * typed read, while methods that must reshape the reply wrap it in a lambda holding a copy.
 * SaveSectorStartLayout goes the other way: it walks a sector map already held by jUserCity and
 * posts it to the server.
 */
#include "core/logging/IDebug.h"
#include "model/city/ICityMap.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "model/objects/IMapObject.h"
#include "model/services/ICityAoeService.h"
#include "model/services/ICityStatusEffectService.h"
#include "model/services/ICityTaxesService.h"
#include "net/transport/IServerRequest.h"
#include "platform/log/Log.h"
#include "platform/values/Parse.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

namespace {

// One building of a saved layout. Describe ties the JSON keys to the members, so the strings in it
// are the wire names. SaveSectorStartLayout fills the entry by position, and as all four members
// are int, a changed member order would still compile but send wrong values.
struct SectorStartLayoutEntry {
    void Describe(Fields& fields) { fields("building", BuildingLevelId)("bssSector", SectorId)("x", X)("y", Y); }

    int BuildingLevelId = 0;
    int SectorId = 0;
    int X = 0;
    int Y = 0;
};

}  // namespace

void ServerCommunicator::LoadGlobalCityMap(Id_IPlayerProfile user, Id_IBusinessSector sector,
                                           Callback<std::shared_ptr<IGlobalCityMap>> callback) {
    // LoadBusinessSectorMap asks the same path. The type of the callback decides whether the reply
    // is read as a global map or a city map.
    Get("/v1/user/map?type={}&player_id={}", sector, user).Async(callback);
}

void ServerCommunicator::LoadBusinessSectorMap(LoadCityMapResponseModel model) {
    // The success callback wants the city, user and sector besides the map. The model is captured
    // by value because the reply comes after this method has returned.
    const auto loaded = [model](std::shared_ptr<ICityMap> map) {
        model.SuccessCallback(model.UserCityId, std::move(map), model.UserId, model.BusinessSectorId);
    };
    Get("/v1/user/map?type={}&player_id={}", GetBusinessSectorId(model.BusinessSectorId), model.UserId)
        .Async<std::shared_ptr<ICityMap>>({this, loaded});
}

void ServerCommunicator::LoadSubSectors(Id_IUserCity city, Answer<CitySubLockedMap> callback) {
    Get("/v1/user/locked-sector/{}", city).Async(callback);
}

void ServerCommunicator::UnlockSubSector(Id_IUserCity city, Id_ILockedSector subSector, Callback<bool> callback) {
    Put("/v1/user/locked-sector/{}", subSector)
        .Field("sectorID", subSector)
        .InCity(city)
        .Logged("LoadSubSectors IAsyncResult: ")
        .Scalar(callback, [](const std::string& text) { return ParseOr<bool>(text); });
}

void ServerCommunicator::RenameCity(const std::string& cityName, Id_IUserCity city, Callback<bool> callback) {
    // Turns a failed rename into callback(false) and only then skips the failed request.
    // OnRequestError is not called here, so false is all the caller learns of the failure.
    const auto refused = [this, callback] {
        Log::Guarded([&] { callback(false); });
        jServerRequest->SkipFailedRequest();
    };
    // The reply text is not looked at: reaching Then is what counts as success.
    Put("/v1/user/city/{}", city).Field("name", cityName).OnError({this, refused}).Then([callback](const std::string&) {
        callback(true);
    });
}

void ServerCommunicator::GetCityStatusEffects(ListAnswer<CityStatusEffect> callback) {
    Get("/v1/user/status-effects").Async(callback);
}

void ServerCommunicator::LoadAoeData(Answer<CityAoeData> callback) {
    Get("/v1/user/service").Async(callback);
}

void ServerCommunicator::LoadAoeDataNew(Answer<CityAoeData> callback) {
    // Differs from LoadAoeData only in the path. Both read the same answer type, so a caller can
    // change from one to the other without changing its callback.
    Get("/v1/user/service/1").Async(callback);
}

void ServerCommunicator::GetHappinessInfo(Callback<int> callback) {
    Get("/v1/user/building/option/0").Async(callback);
}

void ServerCommunicator::GetTaxesInfo(Answer<CityTaxes> callback) {
    Get("/v1/user/taxes").Async(callback);
}

void ServerCommunicator::CollectTaxes(Callback<int, const CityTaxes&> callback) {
    Put("/v1/user/taxes/1").Then([callback](const std::string& text) {
        const auto answer = FromJson<std::optional<CollectTaxesNetworkResponse>>(Json::Parse(text));
        // An answer that reads as an empty optional ends here, and the callback is not called.
        if (answer) callback(answer->CollectedCoins, answer->CityTaxes);
    });
}

void ServerCommunicator::SaveSectorStartLayout(Id_IBusinessSector sector, Callback<> callback) {
    const ICityMap* map = jUserCity->GetBusinessSectorById(ToBusinessSectorType(sector));
    // With no map for the sector, nothing is sent and the callback never runs; the warning is the
    // only trace.
    if (!map) return jDebug->LogWarning("There was no sector with id: " + sector.ToString());

    std::vector<SectorStartLayoutEntry> layout;
    for (const MapObjectPtr& object : map->MapObjects()) {
        // The level id is what goes out as "building", and the sector id is repeated in each
        // entry. An object with level id 12 at cell (3,4) in sector 1 becomes building 12,
        // bssSector 1, x 3, y 4.
        layout.push_back({object->ObjectLevelId, sector.Value, object->MapPosition.intX(), object->MapPosition.intY()});
    }

    jDebug->Log(fmt::format("Requesting save sector start layout for sector id: {} ", sector));
    Post("/v1/game/building")
        .Field("business_sector_id", sector)
        .Field("json", IStringSerializer::Serialize(layout))
        .Logged()
        .Then([this, sector, callback](const std::string&) {
            jDebug->Log(fmt::format("Success saving sector start layout for sector id: {} ", sector));
            callback();
        });
}

}  // namespace tarvello
