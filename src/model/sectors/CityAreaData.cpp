/*
 * Maps the city areas to the `areas` field, and asks the server to load them before handing itself
 * to the callback.
 */
#include "model/sectors/CityAreaData.h"

#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void CityAreaData::Describe(Fields& fields) {
    fields("areas", Areas);
}

void CityAreaData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadCityAreaData({this, [this, callback] { callback(*this); }});
}

}  // namespace tarvello
