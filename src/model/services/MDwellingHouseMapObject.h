#pragma once

#include "model/services/BuildingNeedHappiness.h"

namespace tarvello {

class IGameManager;

/// A dwelling, which grows only as far as the city hall has room.
class MDwellingHouseMapObject final
    : public OfKind<MapObjectintTypes::DwellingHouse, BuildingNeedHappiness, IDwellingHouseMapObject> {
public:
    void Describe(Fields& fields) override;
    bool CanBeUpgraded() const override;
    bool UpgradeObject(int seconds) override;

private:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;

    Inject<IGameManager> jGameManager{this};
};

}  // namespace tarvello
