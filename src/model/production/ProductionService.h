/*
 * Declares the service that scales production times by the active status effect and brings running
 * jobs into line with the server.
 */
#pragma once

#include <optional>

#include "model/production/IProductionService.h"
#include "model/services/ICityStatusEffectService.h"

namespace tarvello {

class IGameManager;
class IServerCommunicator;

class ProductionService final : public IProductionService, public Injectable {
public:
    void Init() override;
    float GetProductionTimeMultiplier(const ProducingItemData& recipe) const override;
    void UpdateBuildingProductionSlots(Callback<> updated) override;

private:
    void OnStatusEffectsChanged();
    void AdoptTimes(const BuildingProductionInfo& production);

    Inject<ICityStatusEffectService> jCityStatusEffectService{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IServerCommunicator> jServerCommunicator{this};

    // Stays 1 until the effects first signal a change, then holds the factor for jobs started from
    // then on.
    float _timeFactor = 1;
};

}  // namespace tarvello
