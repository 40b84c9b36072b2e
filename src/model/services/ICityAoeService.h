#pragma once

#include "core/framework/IGameService.h"
#include "core/values/ModelIds.h"
#include "model/services/ICityTaxesService.h"

namespace tarvello {

NAMED_ENUM(ServiceBuildingType, None, School, Power, Hospital, Police);

/// The server's account of who is served by what.
struct CityAoeData {
    void Describe(auto& fields) {
        fields("services", AoeData)("connected_buildings", ConnectedToServices);
        fields("city_happiness", Happiness)("taxes", Taxes);
    }

    OrderedMap<Id_IMapObject, std::vector<ServiceBuildingType>> AoeData;
    OrderedMap<Id_IMapObject, std::vector<Id_IMapObject>> ConnectedToServices;  ///< By service building.
    int Happiness = 0;
    CityTaxes Taxes;
};

/// Asks the server for the coverage after whatever can change it, and applies the answer to the buildings.
class ICityAoeService : public IGameService {
public:
    /// `answered` runs before the answer is applied.
    virtual void LoadAoeData(Callback<> answered = {}) = 0;

    /// Several calls within the delay make one request.
    virtual void LoadAoeDataWithDelay(float seconds) = 0;

    Signal<const CityAoeData&> OnCityAoeDataReceived;
};

}  // namespace tarvello
