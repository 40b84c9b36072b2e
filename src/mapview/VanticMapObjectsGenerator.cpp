/*
 * Makes map objects and their views from pools, keyed by type and level. Models need a prototype
 * registered beforehand through `AddObjectModel`; the pool of a look is made when the first view
 * of it is wanted. A view's key is first reduced to the look it wears, so several levels can draw
 * on one pool. Questions about levels and prices are answered from the registered prototypes,
 * without taking an instance.
 */
#include "mapview/VanticMapObjectsGenerator.h"

#include <stdexcept>

#include "client/resources/IResourcesManager.h"
#include "mapview/MapObjectView.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/inject/Injector.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

// Levels above these limits wear the look of the limit: a dwelling of level 7 looks like one of
// level 5.
constexpr int CityHallLooks = 3;
constexpr int DwellingLooks = 5;
// Worn when an id has no prototype, or when its own look has no view to offer.
constexpr MapObjectId FallbackLook{0, 0};

}  // namespace

// The entry is stored last, so a pool that fails to fill leaves no prototype behind.
void VanticMapObjectsGenerator::AddObjectModel(MapObjectPtr prototype) {
    const MapObjectId id = prototype->Id();
    if (_models.contains(id)) throw std::invalid_argument("There is a prototype already for " + id.ToString());

    const Pool pool = jInjectionBinder->GetInstance<IObjectsPull>();
    pool->InstanitePull(prototype);
    _models[id] = {std::move(prototype), pool};
}

void VanticMapObjectsGenerator::RemoveObjectModel(const IMapObject& prototype) {
    _models.erase(prototype.Id());
}

MapObjectPtr VanticMapObjectsGenerator::GetMapObjectModel(Id_IMapObjectType type, int level) {
    const auto model = _models.find({type.Value, level});
    if (model != _models.end()) return model->second.Instances->GetInstance().As<IMapObject>();

    Log::Error("MapObject with id:{} and level:{} was not found!", type, level);
    return nullptr;
}

bool VanticMapObjectsGenerator::IsObjectLevelExists(Id_IMapObjectType type, int level) const {
    return _models.contains({type.Value, level});
}

// Relies on ids being ordered by type and then by level: the walk starts at the type's lowest
// level, and the last match is the highest. Prototypes of another kind under the same type are
// passed over, and 0 means that none matched.
int VanticMapObjectsGenerator::GetMaxLevel(const IMapBuilding& building) const {
    const int type = building.ObjectTypeID.Value;
    int highest = 0;
    for (auto model = _models.lower_bound({type, 0}); model != _models.end() && model->first.Id == type; ++model) {
        if (model->second.Prototype->MapObjectType() == building.MapObjectType()) highest = model->first.Level;
    }
    return highest;
}

bool VanticMapObjectsGenerator::IsCanUpgrade(const IMapBuilding& building) const {
    return building.Level < GetMaxLevel(building);
}

// Levels may have gaps. With 1, 2 and 4 registered, a building of level 2 can upgrade, yet it has
// no price because level 3 is missing.
std::optional<Price> VanticMapObjectsGenerator::GetUpgradePrice(const IMapBuilding& building) const {
    if (!IsCanUpgrade(building)) return std::nullopt;
    const auto next = _models.find({building.ObjectTypeID.Value, building.Level + 1});
    const MapBuildingPtr upgraded = next == _models.end() ? nullptr : next->second.Prototype->As<IMapBuilding>();
    return upgraded ? upgraded->Price : std::nullopt;
}

// The prototype decides the kind, so an id must be registered to get a look of its own. A city
// hall of level 5 becomes level 3, while kinds without a limit keep their id.
MapObjectId VanticMapObjectsGenerator::CalculateBuildingVisualStyleLevel(MapObjectId id) const {
    const auto model = _models.find(id);
    if (model == _models.end()) return FallbackLook;

    switch (model->second.Prototype->MapObjectType()) {
        case MapObjectintTypes::CityHall: return {id.Id, std::min(id.Level, CityHallLooks)};
        case MapObjectintTypes::DwellingHouse: return {id.Id, std::min(id.Level, DwellingLooks)};
        case MapObjectintTypes::None: Log::Error("Not valid map object type."); return {id.Id, 0};
        default: return id;
    }
}

// The answer is read from the map at the end, so a missing prefab gives false. A failure is not
// remembered, and the next request tries to load the prefab again.
bool VanticMapObjectsGenerator::EnsureViewPool(MapObjectId visualId) {
    if (_viewPools.contains(visualId)) return true;

    Log::Guarded([&] {
        const Ref<MapObjectView> prefab = jResourcesManager->GetBuildingPrefab<MapObjectView>(visualId);
        if (!prefab) return Log::Error("Building prefab missing. Id: {} Level: {}", visualId.Id, visualId.Level);

        const Pool pool = jInjectionBinder->GetInstance<IObjectsPull>();
        pool->InstanitePull(prefab);
        _viewPools[visualId] = pool;
    });
    return _viewPools.contains(visualId);
}

// When the fallback steps in, the view is given the fallback's id as its look. `PushMapObjectView`
// then returns it to the pool that it came from, and not to one for the id that was asked for.
MapObjectView* VanticMapObjectsGenerator::GetMapObjectView(MapObjectId id) {
    MapObjectId visualId = CalculateBuildingVisualStyleLevel(id);
    if (!EnsureViewPool(visualId)) {
        Log::Warning("Can't find MapObjectView for id: {}", id.ToString());
        if (!EnsureViewPool(FallbackLook)) return nullptr;
        visualId = FallbackLook;
    }

    MapObjectView* view = _viewPools[visualId]->GetInstance().As<MapObjectView>().Get();
    if (!view) return nullptr;

    const SpriteRef sprite = view->MainSprite ? jResourcesManager->GetBuildingSprite(visualId) : nullptr;
    view->SetLook(visualId, sprite, jResourcesManager->GetBuildingBody(visualId));
    return view;
}

// After `Clear` or `RemoveObjectView` the look may have no pool any more; a view that comes back
// then is not pushed anywhere.
void VanticMapObjectsGenerator::PushMapObjectView(MapObjectView& view) {
    const auto pool = _viewPools.find(view.VisualId());
    if (pool != _viewPools.end()) pool->second->PushInstance(Ref{&view});
}

void VanticMapObjectsGenerator::RemoveObjectView(const MapObjectView& view) {
    // The pool leaves the map before it is cleared, so the next request for this look builds a new
    // one from the prefab.
    if (const auto removed = _viewPools.extract(view.VisualId())) removed.mapped()->ClearPull();
}

// Both maps are emptied before their pools are cleared, so anything that asks the generator during
// the clearing finds no old entries.
void VanticMapObjectsGenerator::Clear() {
    for (const auto& [id, model] : std::exchange(_models, {})) model.Instances->ClearPull();
    for (const auto& [id, pool] : std::exchange(_viewPools, {})) pool->ClearPull();
}

}  // namespace tarvello
