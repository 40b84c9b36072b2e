/*
 * Declares the balance data of the city areas, which is loaded through the server and not the
 * local data manager.
 */
#pragma once

#include "model/sectors/ICitySectorService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class CityAreaData final : public ICityAreaData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) override;
};

}  // namespace tarvello
