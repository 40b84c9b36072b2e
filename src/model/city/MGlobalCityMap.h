/*
 * Declares the map without a grid, built on the list and indexes of MapContents; Init must run
 * before lookups by id, kind or type, since it is what fills the indexes.
 */
#pragma once

#include "model/city/IGlobalCityMap.h"
#include "model/city/MapContents.h"

namespace tarvello {

class IDebug;
struct SignalOnInitGlobalCityMap;

class MGlobalCityMap final : public IGlobalCityMap, public MapContents {
public:
    void Init(Id_IPlayerProfile user, Id_IUserCity city, Id_IBusinessSector sector) override;
    void UpgradeObject(Id_IMapObject mapId) override;
    void Clear() override { RemoveAllObjects(); }

private:
    void KeepOneWarehouse();

    Inject<IDebug> jDebug{this};
    Inject<SignalOnInitGlobalCityMap> jSignalOnInitGlobalCityMap{this};
};

}  // namespace tarvello
