/*
 * Declares the bundle model that gets its data from the server and leaves the local data unused.
 */
#pragma once

#include "social/bank/ISoftCurrencyBundlesModel.h"

namespace tarvello {

class SoftCurrencyBundlesModel final : public ISoftCurrencyBundlesModel {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
};

}  // namespace tarvello
