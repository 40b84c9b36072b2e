/*
 * Declares the shared behaviour of buildings and roads: local changes, the requests that report
 * them, and the handlers that merge the answers. Public methods start a change; the protected
 * hooks let a derived class extend copying, finishing and merging. An answer reaches
 * `SyncServerModel` through `ApplyServerCopy`, so an override there covers finished, moved and
 * re-read buildings alike.
 */
#pragma once

#include "model/buildings/IMapBuilding.h"
#include "model/objects/MMapObject.h"

namespace tarvello {

class IBuildingService;
class IBuildingsUnlockService;
class IDebug;
class IKivoAnalytics;
class IMapObjectsGenerator;
class IPlayerProfile;
class IPlayerResources;
class IServerCommunicator;
class ISkipIntervalsData;
struct MapBuildingSyncSignal;
struct SignalOnActionWithCurrency;
struct SignalOnMapBuildingUpgradeVerificated;
struct SignalOnMapBuildingsUpgradeStarted;
struct SignalOnMovedMapObjectOnServer;
struct SignalOnSkipBuilding;

/// The base of every building and road. It changes here first, and then has the server confirm the change.
class MapBuilding : public MMapObject, public virtual IMapBuilding {
public:
    void Describe(Fields& fields) override;

    bool IsUpgradable() const override;
    int UpgradeUnlockPlayerLevel() const override;
    // The bound is inclusive: if the upgrade unlocks at level 7, a player at 6 is refused and one
    // at 7 is not.
    bool IsUpgradeAvailableToPlayerLevel() const override { return PlayerLevel() >= UpgradeUnlockPlayerLevel(); }
    // Says nothing about money; `UpgradeObject` checks the price itself.
    bool CanBeUpgraded() const override { return IsUpgradable() && IsUpgradeAvailableToPlayerLevel(); }
    int BuildingUnlockLevel() const override;
    bool IsFunctional() const override;

    bool UpgradeObject(int seconds) override;
    void SkipConstructionTimer() override;
    void VerifyBuilding() override;
    void MoveMapObject(Vec2i oldCell, Vec2i newCell) override;
    void MoveMapObjectVerificated(const MoveMapObjectResponce& response) override;

    const std::shared_ptr<CitizenGift>& GetCitizenGift() const override { return _citizenGift; }
    void SetCitizenGift(std::shared_ptr<CitizenGift> gift) override;

protected:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;
    void FinishBuildingLocal() override;
    // The answer to the request that `FinishBuildingLocal` sends.
    void BuildFinishVerified(const SyncBuildingResponse& response) override;

    /// The answer to `VerifyBuilding`.
    virtual void OnBuildingVerified(const SyncBuildingResponse& response);

    /// Takes over what only the server knows.
    virtual void SyncServerModel(const IMapBuilding& model);

    /// `SyncServerModel` for whatever an answer holds.
    void ApplyServerCopy(const MapObjectPtr& copy);

    IPlayerResources& Resources() const;
    int PlayerLevel() const;

    // These injected services are protected because derived buildings may use them too; the
    // private ones below serve this class alone.
    Inject<IDebug> jDebug{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ISkipIntervalsData> jSkipIntervalsData{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnMovedMapObjectOnServer> jSignalOnMovedMapObject{this};

private:
    // Called back for ordered upgrades only, so a dwelling never gets here.
    void OnUpgradeAccepted();

    Inject<IBuildingService> jBuildingService{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<MapBuildingSyncSignal> jMapBuildingSyncSignal{this};
    Inject<SignalOnMapBuildingsUpgradeStarted> jSignalOnMapBuildingsUpgradeStarted{this};
    Inject<SignalOnMapBuildingUpgradeVerificated> jSignalOnMapBuildingUpgradeVerificated{this};
    Inject<SignalOnSkipBuilding> jSignalOnSkipBuilding{this};

    // May be null, meaning no gift. Change it through `SetCitizenGift`, or `CitizenGiftChanged` is
    // not raised.
    std::shared_ptr<CitizenGift> _citizenGift;
};

// Spares each concrete building from naming `MapBuilding` as its base: it gives just its kind and
// its interface.
template <MapObjectintTypes Kind, class Interface>
using BuildingOfKind = OfKind<Kind, MapBuilding, Interface>;

}  // namespace tarvello
