/*
 * Sends the seaport and metro order requests. Apart from ConfirmSkipShuffleOrder, each method
 * answers with a whole order desk, even when it acts on one order, slot or train. The metro
 * tutorial has its own paths but reads the same desk type, so one callback can serve both modes.
 */
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

void ServerCommunicator::LoadSeaportOrders(Answer<NetworkSeaportOrderDesk> callback) {
    Get("/v1/user/seaport").Sync(callback);
}

void ServerCommunicator::ShuffleSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) {
    // Shuffling is a GET on the "extra" path, while SendSeaportOrder is a PUT on the order itself.
    Get("/v1/user/seaport/extra/{}", orderId).Sync(callback);
}

void ServerCommunicator::SendSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) {
    Put("/v1/user/seaport/{}", orderId).Sync(callback);
}

void ServerCommunicator::ConfirmSkipShuffleOrder(int orderId, bool adsSkip, Callback<> callback) {
    // The flag goes out under the name "type". No desk comes back, so a caller that needs the new
    // state has to ask for it, for example with LoadSeaportOrders.
    Post("/v1/user/seaport/skip-wait/{}", orderId).Field("id", orderId).Field("type", adsSkip).Ignore(callback);
}

void ServerCommunicator::LoadMetroOrderDesk(Answer<NetworkMetroOrderDesk> callback) {
    Get("/v1/user/metro").Async(callback);
}

void ServerCommunicator::LoadMetroTutorialOrderDesk(bool isReward, Answer<NetworkMetroOrderDesk> callback) {
    // The tutorial desk takes a "reward" flag, which LoadMetroOrderDesk does not have.
    Get("/v1/tutorial/metro").Field("reward", isReward).Async(callback);
}

void ServerCommunicator::LoadMetroProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) {
    Get("/v1/user/metro-crate/extra/{}", slotId).Async(callback);
}

void ServerCommunicator::LoadMetroTutorialProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) {
    Get("/v1/tutorial/metro-crate/extra/{}", slotId).Async(callback);
}

void ServerCommunicator::ShippingMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) {
    Put("/v1/user/metro/send/{}", trainId).Async(callback);
}

void ServerCommunicator::ShippingMetroTutorialOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) {
    Put("/v1/tutorial/metro/send/{}", trainId).Async(callback);
}

void ServerCommunicator::SkipMetroOrderWaitingTime(int trainId, Answer<NetworkMetroOrderDesk> callback) {
    // The train id is sent both in the path and in a "train-id" header. For train 3 the path ends
    // in /3 and the header holds "3".
    Post("/v1/user/metro/skip-wait/{}", trainId).Header("train-id", std::to_string(trainId)).Async(callback);
}

void ServerCommunicator::ShuffleMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) {
    Post("/v1/user/metro/shuffle/{}", trainId).Async(callback);
}

void ServerCommunicator::SkipShuffleMetroOrder(int trainId, bool isPaid, Answer<NetworkMetroOrderDesk> callback) {
    // Unlike ShuffleMetroOrder, the train id is a field here and not part of the path, and isPaid
    // goes out as "type".
    Post("/v1/user/metro/skip-shuffle").Field("train_id", trainId).Field("type", isPaid).Async(callback);
}

}  // namespace tarvello
