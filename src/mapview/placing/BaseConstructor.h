#pragma once

#include <optional>

#include "core/values/ModelIds.h"
#include "core/values/Vector3F.h"
#include "platform/inject/Inject.h"
#include "platform/picking/Picking.h"

namespace tarvello {

class ICityMap;
class IGameManager;
class IHardTutorial;
class IMapObjectsGenerator;
class MapObjectView;
struct MapObjectAddedSignal;
struct SignalOnConstructControllerChangeState;
struct SignalRemoveMapObjectView;

/// Numbers new buildings and roads alike until the server has: -2, -3, -4 and so on.
class TemporaryMapIds {
public:
    Id_IMapObject Next() { return Id_IMapObject{--_defaultBuildingMapId}; }

private:
    int _defaultBuildingMapId = -1;
};

/// One way of changing a map by hand: it holds an object while the player decides where it goes.
class BaseConstructor : public Injectable {
public:
    bool IsBuildModeEnabled() const { return _isBuildModeEnabled; }
    virtual void SetBuildModeEnabled(bool enabled) = 0;
    virtual void SwitchOffBuildingMode();

    virtual bool IsCurrentlySelectObject() const = 0;
    virtual MapObjectView* SelectedObjectView() const = 0;
    virtual MapObjectPtr SelectedModel() const = 0;
    virtual bool IsConstructionAvailable() const = 0;

    virtual bool CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) = 0;
    virtual void OnSelectMapObject(MapObjectView* view, bool isSelected) = 0;

    /// False if it has cancelled instead.
    virtual bool ConfirmChangeObject() = 0;
    virtual void CancelChangeObject() = 0;

    bool IsBuildNewBuilding = false;

protected:
    struct CityMapHit {
        Vec3 Point;
        ICityMap* Map;
    };

    /// A level-0 object for that sector, with a temporary id; null for an unknown type.
    MapObjectPtr NewModel(Id_IMapObjectType type, BusinessSectorsTypes sector);

    /// The selected model's; null without one.
    ICityMap* CityMap() const;

    std::optional<RayHit> RaycastGround(Vec2 screenPoint) const;
    std::optional<CityMapHit> RaycastCityMap(Vec2 screenPoint) const;

    Inject<IGameManager> jGameManager{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<MapObjectAddedSignal> jMapObjectAddedSignal{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<SignalRemoveMapObjectView> jSignalRemoveMapObjectView{this};

    bool _isBuildModeEnabled = false;

private:
    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<Scene> jScene{this};
    Inject<TemporaryMapIds> jTemporaryMapIds{this};
};

}  // namespace tarvello
