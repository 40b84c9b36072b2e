#pragma once

#include "model/attentions/AttentionData.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/inject/Injector.h"

namespace tarvello {

class IMapObjectsData;

/// Works out what one building wants from the player. As it stands, that is what any building may want: a repair, a
/// road, power or an upgrade.
class BuildingAttentionPolicy : public Injectable {
public:
    void Initialize(const MapObjectPtr& model) { _building = std::dynamic_pointer_cast<IMapBuilding>(model); }
    virtual AttentionData CalculateAttention();

protected:
    template <class T = IMapBuilding>
    T& BuildingModel() const {
        return dynamic_cast<T&>(*_building);
    }

    AttentionsTypes BasicAttention() const;
    AttentionsTypes UpgradeAttention() const;

    Inject<IPlayerProfile> jPlayerProfile{this};

private:
    AttentionsTypes LockedBuildingAttention() const;

    Inject<IMapObjectsData> jMapObjectsData{this};

    MapBuildingPtr _building;
};

/// Gives the buildings of exactly that class a policy of their own.
template <class Building, class Policy>
void BindAttentionPolicy(Injector& binder) {
    binder.BindFresh<BuildingAttentionPolicy, Policy>(TypeId::Of<Building>().Name());
}

/// The one bound for that class, or else the plain one.
std::shared_ptr<BuildingAttentionPolicy> CreateAttentionPolicy(Injector& binder, TypeId buildingClass);

}  // namespace tarvello
