#pragma once

#include "core/framework/IGameService.h"
#include "model/city/ICityGrid.h"
#include "model/sectors/CitySector.h"
#include "net/IGameBalanceData.h"
#include "platform/math/Rect.h"

namespace tarvello {

class ICityAreaData : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;

    std::vector<SectorArea> Areas;
};

/// Which ground a building may use, and which locked land can be bought.
class ICitySectorService : public IGameService {
public:
    /// Null for a sector without areas.
    virtual const std::vector<SectorArea>* SectorAreas(BusinessSectorsTypes sector) const = 0;

    /// Whether the cell lies in an area that does not allow the type.
    virtual bool ContainsDisableAreas(BusinessSectorsTypes sector, Vec2i cell, Id_IMapObjectType type) const = 0;

    /// A type that some area lists must stay inside such areas; any other must stay out of all.
    virtual bool ContainsDisabledAreas(Vec2i cell, Vec2i size, const std::vector<SectorArea>* areas,
                                       Id_IMapObjectType type) const = 0;

    /// Works out each one's `Unlockable`.
    virtual void UpdateLockedMap(MapSize mapSize, const std::vector<CityLockedSectorPtr>& lockedSectors,
                                 BusinessSectorsTypes sector) = 0;

    /// The cells in which the tutorial keeps a dragged building.
    virtual void SetDragLimits(std::optional<Rect> limits) = 0;
    virtual bool IsInsideOfDragArea(Vec2i cell, Vec2i size) const = 0;
};

class IUnlockSectorService {
public:
    virtual ~IUnlockSectorService() = default;

    /// Does nothing when the player cannot pay.
    virtual void BuySector(CityLockedSectorPtr sector) = 0;

    /// For the debug console: nothing is paid here.
    virtual void UnlockAllSectors() = 0;
};

}  // namespace tarvello
