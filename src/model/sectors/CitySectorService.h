/*
 * Declares the service that applies the city areas to building placement and to the sale of locked
 * land. It keeps its own grouped copy of the areas, so changes to the balance data show only after
 * another `Init`.
 */
#pragma once

#include "model/sectors/ICitySectorService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
struct SignalOnSubSectorsUpdated;

class CitySectorService final : public ICitySectorService, public Injectable {
public:
    void Init() override;

    const std::vector<SectorArea>* SectorAreas(BusinessSectorsTypes sector) const override;
    bool ContainsDisableAreas(BusinessSectorsTypes sector, Vec2i cell, Id_IMapObjectType type) const override;
    bool ContainsDisabledAreas(Vec2i cell, Vec2i size, const std::vector<SectorArea>* areas,
                               Id_IMapObjectType type) const override;
    void UpdateLockedMap(MapSize mapSize, const std::vector<CityLockedSectorPtr>& lockedSectors,
                         BusinessSectorsTypes sector) override;
    // Passing no value lifts the limits.
    void SetDragLimits(std::optional<Rect> limits) override { _dragAreaLimits = limits; }
    bool IsInsideOfDragArea(Vec2i cell, Vec2i size) const override;

private:
    Inject<ICityAreaData> jCityAreaData{this};
    Inject<IGameManager> jGameManager{this};
    Inject<SignalOnSubSectorsUpdated> jSignalOnSubSectorsUpdated{this};

    // Filled by `Init`; until then `SectorAreas` finds nothing for any sector. `Init` also
    // replaces the vectors, so pointers from `SectorAreas` must not be kept across it.
    OrderedMap<BusinessSectorsTypes, std::vector<SectorArea>> _areasBySectorType;
    std::optional<Rect> _dragAreaLimits;
};

}  // namespace tarvello
