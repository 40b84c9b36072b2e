#pragma once

#include "model/services/CoverageAware.h"
#include "model/services/IAoeBuilding.h"

namespace tarvello {

class IGameManager;

/// Keeps a service building's area, and counts as unconfirmed until the coverage has followed a change of it.
class AoeBuilding : public CoverageAware<MapBuilding>, public virtual IAoeBuilding {
public:
    void Describe(Fields& fields) override;
    void SwitchAoeLayout(AoeLayout layout) override;
    void MoveMapObject(Vec2i oldCell, Vec2i newCell) override;

    // The reach in whole cells. Drawing and testing go by `AoeSize`.
    int AoeAreaX = 0;
    int AoeAreaY = 0;

protected:
    virtual bool IsEnergy() const = 0;

    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;
    void SyncServerModel(const IMapBuilding& model) override;
    void OnBuildingVerified(const SyncBuildingResponse& response) override;

private:
    void CopyAreaFrom(const AoeBuilding& source);
    void SendAoeLayoutRequest();
    void OnLayoutSwitched(const MoveMapObjectResponce& response);
    void AwaitCoverage();
    MapObjectList ServedBuildings() const;

    Inject<IGameManager> jGameManager{this};

    Subscription _layoutRequestDelay;
    bool _hasUnsentLayout = false;
};

class PowerPlantBuilding final : public OfKind<MapObjectintTypes::PowerPlant, AoeBuilding, IPowerPlantBuilding> {
public:
    bool IsCoveringBuilding(const IMapObject& building) const override;

private:
    bool IsEnergy() const override { return true; }
};

/// Serves dwellings. As it stands, it is the class of the entertainment buildings.
class HappinessBuilding : public AoeBuilding, public virtual IBuildingProduceHappiness {
public:
    bool IsCoveringBuilding(const IMapObject& building) const override;

private:
    bool IsEnergy() const override { return false; }
};

class HospitalBuilding final : public OfKind<MapObjectintTypes::Hospital, HappinessBuilding> {};
class PoliceBuilding final : public OfKind<MapObjectintTypes::Police, HappinessBuilding> {};
class SchoolBuilding final : public OfKind<MapObjectintTypes::School, HappinessBuilding> {};

}  // namespace tarvello
