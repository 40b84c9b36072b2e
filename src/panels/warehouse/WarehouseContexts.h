/*
 * Gives warehouse code a narrow, read-only way to the game's state. One class finds the warehouse
 * through the game manager, the other reads stock, hard currency and city from the player's
 * profile. Neither keeps a copy, so each call asks its source again.
 */
#pragma once

#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "panels/warehouse/IWarehouseMapObject.h"

namespace tarvello {

class WarehousePanelContext final : public Injectable {
public:
    std::shared_ptr<IWarehouseMapObject> Warehouse() const {
        return jGameManager->FindMapObjectByType<IWarehouseMapObject>(MapObjectintTypes::Warehouse);
    }

private:
    Inject<IGameManager> jGameManager{this};
};

class WarehouseUpgradeContext final : public Injectable {
public:
    int GetProductCount(Id_Product product) const { return jPlayerProfile->PlayerResources().GetProductCount(product); }
    int HardCurrency() const { return jPlayerProfile->PlayerResources().HardCurrency(); }
    // UserCity is dereferenced, so the profile must have its city by then.
    Id_IUserCity UserCityId() const { return jPlayerProfile->UserCity->Id; }

private:
    Inject<IPlayerProfile> jPlayerProfile{this};
};

}  // namespace tarvello
