#pragma once

#include "core/time/Countdown.h"
#include "core/time/ITimer.h"
#include "model/objects/IMapObject.h"

namespace tarvello {

class IMapObjectsData;
class ISoundManager;
class ITimerManager;
class Injector;
struct SignalBuildFinishVerificated;
struct SignalMoveMapObjectView;
struct SignalOnBuildingRoadConnectionChanged;
struct SignalOnMapObjectBuildFinished;
struct SignalOnMapObjectRemoved;
struct SyncBuildingResponse;

/// The root of everything on a map: its identity, its record, and its construction on the game clock.
class MMapObject : public virtual IMapObject, public IMovableObject {
public:
    void Describe(Fields& fields) override;
    MapObjectintTypes MapObjectType() const override { return _kind; }
    std::string Name() const override;
    std::string Description() const override;

    int CurrentConstructTime() const override;
    bool IsConstructFinished() const override { return _isConstructFinished; }
    bool IsNeedRoad() const override { return false; }
    bool IsConnectedToGeneralRoad() const override { return _isConnectedToGeneralRoad; }
    void SetConnectedToGeneralRoad(bool connected) override;

    void OnInitOnMap(const IMapObject& prototype) override;
    void OnPostInitObject() override {}
    void OnMapObjectViewAdded() override {}
    void InitializeBuildingTimers() override;
    void StartConstruction(int seconds) override;
    bool UpgradeObject(int seconds) override;
    void CommitBuilding(Id_IMapObject mapId) override;
    void RemoveMapObject() override;
    void MoveMapObject(Vec2i oldCell, Vec2i newCell) override;
    void MoveMapObjectVerificated(const MoveMapObjectResponce&) override {}

    void OnPop() override {}
    void OnPush() override {}
    void DestroyObject() override {}
    void FreeObject() override;

    /// Another object of this very class.
    Pulled Clone(Scene& scene) final;

protected:
    static constexpr int NotBuilding = -1;

    /// Takes what the balance says about its level.
    virtual void InitFromPrototype(const IMapObject& prototype);

    /// `copy` is of the same class.
    virtual void CopyMembersTo(MMapObject& copy) const;

    // The end of a construction: its time is up; it takes effect here; the server has confirmed it.
    virtual void FinishBuildingLocal();
    virtual void FinishBuilding();
    virtual void BuildFinishVerified(const SyncBuildingResponse& response);

    Inject<Injector> jBinder{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<ITimerManager> jTimerManager{this};

private:
    void SetConstructTime(int seconds);
    void StartBuildTimer(int seconds);
    void CopyLevelFrom(const IMapObject& source);

    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<SignalOnMapObjectRemoved> jSignalOnMapObjectRemoved{this};

    MapObjectintTypes _kind = MapObjectintTypes::None;
    std::optional<Countdown> _construction{std::in_place};  // One that is still being placed is not constructed.
    bool _isConstructFinished = false;
    bool _isConnectedToGeneralRoad = false;
    TimerRef _buildTimer;
};

/// `Base` as the class of one kind, which other code knows by `Interfaces`.
template <MapObjectintTypes Kind, class Base, class... Interfaces>
class OfKind : public Base, public virtual Interfaces... {
public:
    MapObjectintTypes MapObjectType() const final { return Kind; }
};

class GroundBlock final : public OfKind<MapObjectintTypes::GroundBlock, MMapObject, IGroundBlock> {
public:
    GroundBlock() { Dimensions = Vector2F::one; }
};

}  // namespace tarvello
