/*
 * Sends purchases, factory production and field growing, and cuts the replies down to the small
 * values callers want. Some replies are flat objects, others a bare number or truth value, and the
 * helpers at the top hold the readings that are used more than once. Factories and fields follow a
 * like course: start, ask for the time left, then skip or collect. ShipProductFromFactory and
 * UnlockFactorySlot share an error handler that sets a full warehouse apart from other failures.
 */
#include "core/logging/IDebug.h"
#include "model/production/IProductionService.h"
#include "net/serialization/FlatAnswer.h"
#include "net/transport/IServerRequest.h"
#include "net/transport/ServerResponseCodes.h"
#include "platform/values/Parse.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

namespace {

int IntegerOrZero(const std::string& text) {
    return ParseOr<int>(text);
}

bool IsTrue(const std::string& text) {
    return ParseOr<bool>(text);
}

// Looks up the key and parses its text as one step: "time_left" holding 90 gives 90.
int RequireInteger(const TextMap& answer, const std::string& key) {
    return Parse<int>(RequireValue(answer, key));
}

}  // namespace

void ServerCommunicator::PurchaseProduct(Id_IUserCity city, Id_Product product, int count, Callback<> callback) {
    Put("/v1/purchase/product/{}", product).Field("id", product).Field("amount", count).InCity(city).Ignore(callback);
}

void ServerCommunicator::PurchaseProducts(Id_IUserCity city, const ProductCounts& products, Callback<> callback) {
    // All products and counts go out in one string field, so one callback covers the whole
    // purchase. PurchaseProduct needs a request for each product.
    Post("/v1/purchase/product")
        .Field("products", IStringSerializer::Serialize(products))
        .InCity(city)
        .Ignore(callback);
}

void ServerCommunicator::GetProductionSlots(ListAnswer<BuildingProductionInfo> callback) {
    Get("/v1/user/status-effects/production").Async(callback);
}

void ServerCommunicator::StartProduceGood(LazyId mapId, Id_IProduceSlot slot, Id_Product product,
                                          Callback<int, int> callback) {
    Post("/v1/factory/production")
        .Field("building_id", mapId)
        .Field("slot_id", slot)
        .Field("product_id", product)
        .Then([callback](const std::string& text) {
            const TextMap answer = ReadFlatObject(text);
            // The id comes first and the time left second. Both are int, so swapping them would
            // compile unnoticed. A reply with id 7 and time_left 90 leads to callback(7, 90).
            callback(RequireInteger(answer, "id"), RequireInteger(answer, "time_left"));
        });
}

void ServerCommunicator::VerifyProduceGood(LazyId jobId, Callback<int> callback) {
    // The reply is a flat object here, not a bare number as in VerifyGrowing, and only its
    // time_left is used.
    Get("/v1/factory/production").Field("id", jobId).Scalar(callback, [](const std::string& text) {
        return RequireInteger(ReadFlatObject(text), "time_left");
    });
}

void ServerCommunicator::SkipFactoryProduction(LazyId mapId, LazyId slotId, Callback<bool> callback) {
    // Everything but the exact text "false" counts as success, so "true", "1" and an empty reply
    // all give true. The field skips below parse the text as a bool instead.
    Get("/v1/factory/production-skip/extra/")
        .Tail(mapId)
        .Field("slot", slotId)
        .Field("id", mapId)
        .InCity(CurrentCityId())
        .Scalar(callback, [](const std::string& text) { return text != "false"; });
}

void ServerCommunicator::ShipProductFromFactory(LazyId jobId, Callback<> callback) {
    Put("/v1/factory/warehouse/")
        .Tail(jobId)
        .OnError({this, &ServerCommunicator::OnErrorUnlessWarehouseIsFull})
        .Ignore(callback);
}

void ServerCommunicator::UnlockFactorySlot(LazyId mapId, Callback<int> callback) {
    Put("/v1/user/product/")
        .Tail(mapId)
        .OnError({this, &ServerCommunicator::OnErrorUnlessWarehouseIsFull})
        .Scalar(callback, IntegerOrZero);
}

void ServerCommunicator::OnErrorUnlessWarehouseIsFull(const ErrorData& error) {
    // Only the code for a full warehouse is kept from the general error handling; any other error
    // goes on to OnRequestError and the method ends.
    if (error.HttpErrorCode != ServerResponseCodes::LogicNotEnoughSpaceWarehouse) return OnRequestError(error);
    // The failed request is dropped, and this handler does not tell the caller, whose success
    // callback is not called from here.
    jServerRequest->SkipFailedRequest();
}

void ServerCommunicator::StartGrowing(LazyId mapId, Id_Product product, Callback<> callback) {
    Post("/v1/factory/agricultural-field").Field("building_id", mapId).Field("product_id", product).Ignore(callback);
}

void ServerCommunicator::VerifyGrowing(LazyId mapId, Callback<int> callback) {
    Get("/v1/factory/agricultural-field/").Tail(mapId).Then([callback](const std::string& text) {
        // A reply that is not an integer is dropped without a call, as in VerifyTeaching.
        if (const auto seconds = TryParse<int>(text)) callback(*seconds);
    });
}

void ServerCommunicator::Harvesting(LazyId mapId, Id_IUserCity city, Callback<int> callback) {
    // The caller gets the "kivo_gems" value of the reply: 3 gives 3, and a reply without it gives
    // 0. The fallback covers only a missing value, as text that is present still goes through
    // Parse.
    Put("/v1/factory/agricultural-field/")
        .Tail(mapId)
        .Field("id", mapId)
        .InCity(city)
        .Scalar(callback,
                [](const std::string& text) { return Parse<int>(GetResponseValue(text, "kivo_gems").value_or("0")); });
}

void ServerCommunicator::SkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) {
    Get("/v1/factory/agricultural-skip/extra/").Tail(mapId).InCity(city).Scalar(callback, IsTrue);
}

void ServerCommunicator::FreeSkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) {
    // The "free" field is the one difference from SkipAgriculturalGrowing; path, verb and reading
    // of the reply are the same.
    Get("/v1/factory/agricultural-skip/extra/").Tail(mapId).Field("free", true).InCity(city).Scalar(callback, IsTrue);
}

void ServerCommunicator::FertilizeAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<int> callback) {
    // Replaces the error handler for this request, so it has to call OnRequestError itself to keep
    // the general handling, and then adds its own log entry.
    const auto failed = [this](const ErrorData& error) {
        OnRequestError(error);
        jDebug->LogError("Error getting agricultural types data: " + error.ErrorMessage);
    };
    // Fertilizing shares the "agricultural-skip" path with the skips above, but as a PUT without
    // "extra", and its reply is a number, not a truth value.
    Put("/v1/factory/agricultural-skip/")
        .Tail(mapId)
        .Field("id", mapId)
        .InCity(city)
        .Logged("Fertilize growing timer server result: ")
        .OnError({this, failed})
        .Scalar(callback, IntegerOrZero);
}

}  // namespace tarvello
