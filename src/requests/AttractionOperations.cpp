/*
 * Sends the requests of the souk, the casino and the restaurant game, each as one chain whose last
 * call decides how the answer is handed over. Every souk request brings back a whole SoukData, so
 * a caller can replace what it holds after each change. Where a chain ends in Ignore, the content
 * of the answer is dropped, and the caller has to load the data again to see the effect.
 */
#include "features/bazaar/SoukData.h"
#include "features/casino/CasinoData.h"
#include "features/restaurant/RestaurantData.h"
#include "platform/values/Parse.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

// An AnswerOrNone callback takes a pointer that can be null, so it has to check before it reads
// the data.
void ServerCommunicator::LoadSouk(AnswerOrNone<SoukData> callback) {
    Get("/v1/user/souk").AsyncOrNone(callback);
}

void ServerCommunicator::ShuffleSouk(AnswerOrNone<SoukData> callback) {
    Post("/v1/user/souk/shuffle").AsyncOrNone(callback);
}

void ServerCommunicator::SkipSoukShuffleTime(AnswerOrNone<SoukData> callback) {
    Post("/v1/user/souk/skip").AsyncOrNone(callback);
}

// Top and bottom slots have paths of their own, so slot 2 here and slot 2 in UnlockBottomSoukSlot
// are two different requests.
void ServerCommunicator::UnlockTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) {
    Post("/v1/user/souk/unlock-top-slot/{}", slotId).AsyncOrNone(callback);
}

void ServerCommunicator::UnlockBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) {
    Post("/v1/user/souk/unlock-bottom-slot/{}", slotId).AsyncOrNone(callback);
}

// Buying goes by PUT, while shuffling, skipping and unlocking go by POST, so the method matters
// when one of these is copied.
void ServerCommunicator::BuyTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) {
    Put("/v1/user/souk/buy-top-slot/{}", slotId).AsyncOrNone(callback);
}

void ServerCommunicator::BuyBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) {
    Put("/v1/user/souk/buy-bottom-slot/{}", slotId).AsyncOrNone(callback);
}

void ServerCommunicator::BuySoukLootbox(int lootboxIndex, AnswerOrNone<SoukData> callback) {
    Put("/v1/user/souk/buy-lootbox/{}", lootboxIndex).AsyncOrNone(callback);
}

void ServerCommunicator::LoadUserCasino(AnswerOrNone<CasinoData> callback) {
    Get("/v1/user/casino").SyncOrNone(callback);
}

void ServerCommunicator::SpinCasinoRoulette(Callback<int> callback) {
    // The answer is a bare number, so Parse<int> reads it instead of the JSON conversion: the text
    // 7 reaches the callback as 7.
    Put("/v1/user/casino/0").Logged().Scalar(callback, Parse<int>);
}

void ServerCommunicator::ClaimCasinoReward(Callback<> callback) {
    Post("/v1/user/casino").Logged().Ignore(callback);
}

void ServerCommunicator::ResetCasinoFreeSpinTime(Callback<> callback) {
    Get("/v1/user/casino/extra/0").Ignore(callback);
}

void ServerCommunicator::LoadRestaurantConfig(AnswerOrNone<RestaurantConfig> callback) {
    Get("/v1/challenge/restaurant").SyncOrNone(callback);
}

// Shares its path with StartRestaurantGame, and only the method tells them apart: GET reads the
// level's game and PUT starts it.
void ServerCommunicator::GetRestaurantGame(int level, AnswerOrNone<RestaurantGame> callback) {
    Get("/v1/challenge/restaurant/{}", level).Logged().SyncOrNone(callback);
}

void ServerCommunicator::StartRestaurantGame(int level, Callback<> callback) {
    Put("/v1/challenge/restaurant/{}", level).Logged().Ignore(callback);
}

// The whole list of moves travels as one serialized string, and the level goes in a field and not
// in the path. The callback is empty, so the caller does not learn when the answer has come.
void ServerCommunicator::FinishRestaurantGame(int level, const std::vector<IngredientData>& moves) {
    Post("/v1/challenge/restaurant")
        .Field("events", IStringSerializer::Serialize(moves))
        .Field("game-type", level)
        .Logged()
        .Ignore({});
}

void ServerCommunicator::SkipRestaurantCooldown(Callback<> callback) {
    Get("/v1/challenge/restaurant/option/1").Ignore(callback);
}

// Differs from the request that skips the cooldown only in "extra" where that one has "option".
void ServerCommunicator::AddEnergyByVideo(Callback<> callback) {
    Get("/v1/challenge/restaurant/extra/1").Ignore(callback);
}

}  // namespace tarvello
