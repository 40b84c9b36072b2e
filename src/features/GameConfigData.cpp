/*
 * Binds the game-wide settings to their names in the server's data and has the server load them.
 * LoadData returns no result itself but passes the callback on together with its owner.
 */
#include "features/GameConfigData.h"

#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void GameConfigData::Describe(Fields& fields) {
    fields("tutorial_time", TutorialConstructionTime)("tutorial_time_produce", TutorialProductionTime);
    fields("taxes_city_hall_icon_appear", CollectedCoinsToShow)("ads_limit", AdsLimit);
    fields("metro", MetroConfig)("food_supply", FoodSupplyConfig)("souk", SoukConfig);
}

void GameConfigData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadGameConfigData({callback.GetOwner(), callback});
}

}  // namespace tarvello
