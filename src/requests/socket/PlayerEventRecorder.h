#pragma once

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ICityTaxesService;
class IStringSerializer;
class Json;

struct NetworkCityBalance {
    void Describe(Fields& fields);

    std::shared_ptr<IUserCity> UserCity;
    int KivoCoins = 0;
};

/// Applies a change of the player that the server has pushed.
class PlayerEventRecorder final : public Injectable {
public:
    void Record(const Json& fullDocument);

private:
    void AsyncCallback(const NetworkCityBalance* balance);

    Inject<IStringSerializer> jStringSerializer{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<ICityTaxesService> jCityTaxesService{this};
};

}  // namespace tarvello
