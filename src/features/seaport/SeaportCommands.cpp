/*
 * Carries out loading, sending and shuffling of seaport orders as server requests and passes the
 * answered desk to the caller's callback. Each Execute asks LessonProduct whether its lesson
 * applies, chooses the path and fields from that, and goes through the shared Send.
 */
#include "features/seaport/SeaportCommands.h"

#include "core/logging/Logging.h"
#include "core/values/KnownIds.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "net/IServerCommunicator.h"
#include "net/ServerCall.h"

namespace tarvello {

std::optional<int> SeaportCommand::LessonProduct(HintType hint, std::string_view verb) const {
    if (jHintTutorial->IsHintCompleted(hint)) return std::nullopt;

    const auto dwelling = std::dynamic_pointer_cast<IMapBuilding>(jGameManager->FindMapObjectOnMapByType(
        BusinessSectorsTypes::Town, MapObjectintTypes::DwellingHouse, Known::Apartments));
    // Without apartments that are built and still list upgrade products, the lesson has no product
    // to name, and the caller falls back to the regular address.
    if (!dwelling || dwelling->Level <= 0 || dwelling->ProductsForUpgrade.empty()) {
        Logging::Log(LoggingChannel::Tutorial,
                     fmt::format("Can't {} tutorial seaport, building for upgrade not found. Id:[{}]]", verb,
                                 Known::Apartments.Value));
        return std::nullopt;
    }
    // Only the first listed product counts, and anything other than roof tiles is taken as paint.
    return dwelling->ProductsForUpgrade.front().ProductID.Value == Known::RoofTiles ? Known::RoofTiles : Known::Paint;
}

void SeaportCommand::Send(RequestMethod method, std::string path, RequestFields fields, SeaportAnswer onAnswer) {
    const auto onError = [this](const ErrorData& error) { jServerCommunicator->OnRequestError(error); };
    const auto onSuccess = [this, onAnswer](const NetworkSeaportOrderDesk* desk) {
        // One null slot makes the whole answer count as none, so that callbacks may dereference
        // each slot unchecked.
        if (desk && std::ranges::count(desk->OrderSlots, nullptr) > 0) desk = nullptr;
        onAnswer(desk);
        // Pairs with the Retain below. It follows onAnswer so that the command is still held while
        // the callback runs.
        Release();
    };
    RequestData request{.RequestMethod = method, .URL = std::move(path), .Parameters = std::move(fields)};
    ServerCall(this, *jServerRequest, *jStringSerializer, *jDebug, std::move(request))
        .OnError({this, onError})
        .SyncOrNone(SeaportAnswer{this, onSuccess});
    Retain();
}

void LoadSeaportOrdersCommand::Execute() {
    std::string path = "/v1/user/seaport";
    if (const std::optional<int> needed = LessonProduct(HintType::SendSeaportOrder, "load")) {
        // The wrong material is on offer at first, so that there is a reason to shuffle.
        const int other = *needed == Known::RoofTiles ? Known::Paint : Known::RoofTiles;
        // If the apartments need roof tiles, the path ends in the paint id until the
        // SeaportShuffle hint is completed, and in the roof tiles id from then on.
        path = fmt::format("/v1/tutorial/seaport/{}",
                           jHintTutorial->IsHintCompleted(HintType::SeaportShuffle) ? *needed : other);
    }
    Send(RequestMethod::GET, path, {}, jCommandArgs->CompleteCallback);
}

void SendSeaportOrderCommand::Execute() {
    const std::string id = OrderId().ToString();
    const std::optional<int> needed = LessonProduct(HintType::SendSeaportOrder, "send");
    if (!needed) return Send(RequestMethod::PUT, "/v1/user/seaport/" + id, {}, jCommandArgs->CompleteCallback);

    Send(RequestMethod::PUT, "/v1/tutorial/seaport/" + id, {{"id", id}, {"product_id", std::to_string(*needed)}},
         jCommandArgs->CompleteCallback);
}

void ShuffleSeaportCommand::Execute() {
    const Id<SeaportOrderSlot> id = jCommandArgs->OrderId;
    const SeaportSlotPtr slot = jSeaportService->SeaportCollection.FindBy(&SeaportOrderSlot::OrderId, id);
    // The request needs the slot's position, which the arguments don't carry, so the order must
    // still be on the desk.
    if (!slot) throw std::out_of_range("The seaport has no order " + id.ToString());

    const std::optional<int> needed = LessonProduct(HintType::SeaportShuffle, "shuffle");
    // The lesson's path names a product instead of the order, so there the position alone tells
    // which slot is meant.
    Send(RequestMethod::POST,
         needed ? fmt::format("/v1/tutorial/seaport/shuffle/{}", *needed) : "/v1/user/seaport/extra/" + id.ToString(),
         {{"position", std::to_string(slot->ServerPosition)}}, jCommandArgs->CompleteCallback);
}

}  // namespace tarvello
