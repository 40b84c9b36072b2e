#pragma once

#include "core/pools/IObjectsPull.h"
#include "core/values/ModelIds.h"
#include "core/values/Vector2F.h"
#include "model/objects/BuildingsCategories.h"
#include "platform/object/Signal.h"

namespace tarvello {

class LazyParameter;
struct MoveMapObjectResponce;

/// Anything that stands on a map. The same classes serve as the balance's prototypes, which are never placed.
/// Always held by `shared_ptr`; `As<T>()` asks whether it is of some kind.
class IMapObject : public Injectable, public IPullableObject, public std::enable_shared_from_this<IMapObject> {
public:
    template <class T>
    std::shared_ptr<T> As() {
        return std::dynamic_pointer_cast<T>(shared_from_this());
    }

    template <class T>
    bool Is() const {
        return dynamic_cast<const T*>(this) != nullptr;
    }

    virtual void Describe(Fields& fields) = 0;

    virtual MapObjectintTypes MapObjectType() const = 0;
    MapObjectId Id() const { return {ObjectTypeID.Value, Level}; }
    virtual std::string Name() const = 0;
    virtual std::string Description() const = 0;

    /// Read when a request is sent, by when the server may have given a new object its id.
    std::string GetMapIDString() const { return MapID.ToString(); }

    /// Seconds left of a construction or upgrade: -1 when none runs, 0 when it is due but not yet processed.
    virtual int CurrentConstructTime() const = 0;
    bool IsConstructed() const { return CurrentConstructTime() < 0; }
    bool IsUpgradingNow() const { return CurrentConstructTime() >= 0 && Level > 0; }
    bool IsFunctionalConstructionComplete() const { return Level > 0; }

    /// The construction has ended, and the server has confirmed it.
    virtual bool IsConstructFinished() const = 0;

    virtual bool IsNeedRoad() const = 0;
    virtual bool IsConnectedToGeneralRoad() const = 0;

    /// Notifies, unless it was and stays connected.
    virtual void SetConnectedToGeneralRoad(bool connected) = 0;

    virtual void OnInitOnMap(const IMapObject& prototype) = 0;

    /// Every object of its map has been initialised.
    virtual void OnPostInitObject() = 0;
    virtual void OnMapObjectViewAdded() = 0;

    /// Resumes, after loading, whatever was under way.
    virtual void InitializeBuildingTimers() = 0;

    virtual void StartConstruction(int seconds) = 0;

    /// False, with nothing changed, at the highest level and when the player cannot pay.
    virtual bool UpgradeObject(int seconds) = 0;

    /// Takes the server's id in place of the temporary one.
    virtual void CommitBuilding(Id_IMapObject mapId) = 0;
    virtual void RemoveMapObject() = 0;
    virtual void MoveMapObjectVerificated(const MoveMapObjectResponce& response) = 0;

    int ObjectLevelId = 0;  ///< The server's row for this type and level.
    Id_IMapObjectType ObjectTypeID;
    int Level = 0;
    Id_IMapObject MapID;
    Id_IBusinessSector SectorId;
    std::string BalanceName;
    std::vector<BusinessSectorsTypes> SectorIds;  ///< Where it may be built.
    std::vector<BuildingsCategories> Categories;
    BuildingSubCategories SubCategory = BuildingSubCategories::None;
    Vector2F MapPosition;  ///< Its lower-left cell.
    Vector2F Dimensions;
    int ConstructionOffset = 0;
    int BuildMaxTime = 0;
    std::string OpenPopupSound;
    std::shared_ptr<const Json> Rules;  ///< One tree for a level's prototype and all its buildings.
    bool IsVerificated = true;          ///< False while the server has yet to confirm its last change.
    bool IsSkipped = false;

    Signal<MapObjectPtr> EventOnMapObjectBuildStarted;
    Signal<MapObjectPtr> EventOnMapObjectBuildFinished;
    Signal<MapObjectPtr> EventOnMapObjectBuildMoved;
    Signal<MapObjectPtr> EventOnBuildingRoadConnectionChanged;
    Signal<Id_IMapObject, MapObjectPtr> EventOnCommitBuilding;  ///< With the id that it had before.
};

class IMovableObject {
public:
    virtual ~IMovableObject() = default;
    virtual void MoveMapObject(Vec2i oldCell, Vec2i newCell) = 0;
};

class IGroundBlock : public virtual IMapObject {};

/// Whether it is of a kind that the lists of a sector's buildings show.
bool IsAvailableBuildingType(const IMapObject& object);

/// Its id for a request, which is read only when that is sent. Keeps the object until then.
LazyParameter LazyMapId(IMapObject& object);

/// The sector that it stands in; on the Global map, the first other one that its type lists.
BusinessSectorsTypes ServedSector(const IMapObject& object);

}  // namespace tarvello
