/*
 * Turns actions on buildings, roads and teaching into server requests. Each method picks a verb
 * and a path, adds named fields, and closes the chain with the call that takes the callback, which
 * settles what the caller gets: a typed answer, one parsed value or a bare signal. Nothing is
 * stored between calls, and the current city is read when the request is built. Several building
 * actions share one path and are told apart by the "action" field.
 */
#include "model/buildings/BuildingAnswers.h"
#include "model/products/ProductRequirements.h"
#include "platform/values/Parse.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

void ServerCommunicator::ConstructMapObject(Id_IBusinessSector sector, Id_IMapObjectType type, Vec2i cell,
                                            Callback<Id_IMapObject> callback) {
    // The whole reply text is read as one integer, which becomes the id of the new object.
    Post("/v1/user/building")
        .Field("building_id", type)
        .Field("business_sector_id", sector)
        .Field("city_id", CurrentCityId())
        .Field("x", cell.x)
        .Field("y", cell.y)
        .Scalar(callback, [](const std::string& text) { return Id_IMapObject{Parse<int>(text)}; });
}

void ServerCommunicator::ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type,
                                       const std::vector<Vec2i>& cells, Answer<CreateRoadResponse> callback) {
    // The cells travel as one string field that holds a JSON array. Cells (3,4) and (3,5) become
    // two objects, one with x 3 and y 4, the other with x 3 and y 5, in the order given. An empty
    // list still sends a request.
    Json::Array coordinates;
    for (const Vec2i cell : cells) coordinates.push_back(Json::Object{{"x", cell.x}, {"y", cell.y}});

    Post("/v1/user/road")
        .Field("city_id", CurrentCityId())
        .Field("business_sector_id", sector)
        .Field("coordinates", Json(std::move(coordinates)).ToString())
        .Field("building_id", type)
        .InCity(CurrentCityId())
        .Async(callback);
}

void ServerCommunicator::DeleteRoad(const std::vector<Id_IMapObject>& roads, Answer<DeleteRoadResponse> callback) {
    // Unwraps the typed ids to plain integers before they are serialized. Order and duplicates are
    // kept.
    std::vector<int> ids;
    for (const Id_IMapObject road : roads) ids.push_back(road.Value);
    // The 4 is a fixed part of the path and does not depend on how many roads are given.
    Get("/v1/user/road/extra/4").Field("ids", IStringSerializer::Serialize(ids)).InCity(CurrentCityId()).Sync(callback);
}

void ServerCommunicator::SyncBuilding(Id_IMapObject mapId, Answer<SyncBuildingResponse> callback) {
    Get("/v1/user/building/{}", mapId).Async(callback);
}

void ServerCommunicator::BuildingSkip(LazyId mapId, Callback<> callback) {
    // The id goes out twice, after the path and as the "id" field, so both must come from the same
    // value.
    Put("/v1/user/building/").Tail(mapId).Field("action", "skip").Field("id", mapId).Ignore(callback);
}

void ServerCommunicator::UpgradeMapObject(LazyId mapId, Callback<> callback) {
    Put("/v1/user/building/").Tail(mapId).Field("action", "upgrade").Field("id", mapId).Ignore(callback);
}

void ServerCommunicator::PushUpgradeProduct(LazyId mapId, Id_Product product, Callback<> callback) {
    Put("/v1/user/building/")
        .Tail(mapId)
        .Field("action", "upgrade_products")
        .Field("product_id", product)
        .Ignore(callback);
}

void ServerCommunicator::RefreshUpgradeProducts(LazyId mapId, AnswerOrNone<std::vector<ProductForUpgrade>> callback) {
    Put("/v1/user/building/").Tail(mapId).Field("action", "refresh").SyncOrNone(callback);
}

void ServerCommunicator::MoveMapObject(LazyId mapId, Vector2F position, AnswerOrNone<MoveMapObjectResponce> callback) {
    // Only whole cell numbers are sent: intX and intY drop the fraction before the server sees the
    // position.
    Put("/v1/user/building/")
        .Tail(mapId)
        .Field("action", "moving")
        .Field("x", position.intX())
        .Field("y", position.intY())
        .SyncOrNone(callback);
}

void ServerCommunicator::SwitchAoeLayoutType(LazyId mapId, AoeLayout layout, bool isEnergy,
                                             Answer<MoveMapObjectResponce> callback) {
    // The flag changes nothing but the verb: true sends a PUT and false a GET, with the same path
    // and field.
    Call(isEnergy ? RequestMethod::PUT : RequestMethod::GET, "/v1/user/player-building/")
        .Tail(mapId)
        .Field("type", layout)
        .Async(callback);
}

void ServerCommunicator::RepairBuilding(Id_IMapObject mapId, Callback<> callback) {
    Post("/v1/user/building-repair").Field("id", mapId).Ignore(callback);
}

void ServerCommunicator::StartTeaching(LazyId mapId, int studentsCount, Callback<int> callback) {
    // SkipTeaching posts to this same path, and its extra "action" field is what tells the two
    // requests apart.
    Post("/v1/user/education")
        .Field("id", mapId)
        .Field("amount", studentsCount)
        .Logged()
        .Scalar(callback, [](const std::string& text) { return ParseOr<int>(text); });
}

void ServerCommunicator::VerifyTeaching(LazyId mapId, Callback<float> callback) {
    Get("/v1/user/education/").Tail(mapId).Logged().Then([callback](const std::string& text) {
        // A reply that is not a number ends here without a call, so the callback cannot serve as a
        // sign that the request has finished. The text "12.5" gives 12.5, while "done" gives
        // nothing.
        if (const auto seconds = TryParse<float>(text)) callback(*seconds);
    });
}

void ServerCommunicator::FinishTeaching(LazyId mapId, Callback<> callback) {
    Put("/v1/user/education/").Tail(mapId).Logged("FinishTeaching: ").Ignore(callback);
}

void ServerCommunicator::SkipTeaching(LazyId mapId, Callback<> callback) {
    Post("/v1/user/education").Field("id", mapId).Field("amount", 0).Field("action", "skip").Logged().Ignore(callback);
}

}  // namespace tarvello
