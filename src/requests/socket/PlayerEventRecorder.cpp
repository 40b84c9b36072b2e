/*
 * Turns a pushed player document into a change of the local model, parsing it asynchronously and
 * finishing in AsyncCallback.
 */
#include "requests/socket/PlayerEventRecorder.h"

#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/services/ICityTaxesService.h"
#include "net/serialization/IStringSerializer.h"

namespace tarvello {

void NetworkCityBalance::Describe(Fields& fields) {
    fields("city", UserCity)("kivo_coins", KivoCoins);
}

void PlayerEventRecorder::Record(const Json& fullDocument) {
    jStringSerializer->DeserializeAsync<NetworkCityBalance>(fullDocument.ToString(),
                                                            {this, &PlayerEventRecorder::AsyncCallback});
}

void PlayerEventRecorder::AsyncCallback(const NetworkCityBalance* balance) {
    if (!balance) return;
    // A document without a city keeps the present one. The city is set first so that the tax
    // update comes after the change.
    if (balance->UserCity) jPlayerProfile->UserCity = balance->UserCity;
    jCityTaxesService->Update();
}

}  // namespace tarvello
