/*
 * Declares the pooled factory behind `IMapObjectsGenerator`. Models and views are kept in two
 * separate maps with the same type of key: the first is keyed by an object's own level, the second
 * by the level whose look it wears. The two must not be mixed up, since the compiler cannot tell
 * them apart.
 */
#pragma once

#include <map>

#include "mapview/IMapObjectsGenerator.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IObjectsPull;
class IResourcesManager;
class Injector;

/// Keeps a pool of models for each prototype, and a pool of views for each look that has been asked for.
class VanticMapObjectsGenerator final : public IMapObjectsGenerator, public Injectable {
public:
    using IMapObjectsGenerator::GetMapObjectView;

    void AddObjectModel(MapObjectPtr prototype) override;
    void RemoveObjectModel(const IMapObject& prototype) override;
    MapObjectPtr GetMapObjectModel(Id_IMapObjectType type, int level) override;
    bool IsObjectLevelExists(Id_IMapObjectType type, int level) const override;

    int GetMaxLevel(const IMapBuilding& building) const override;
    bool IsCanUpgrade(const IMapBuilding& building) const override;
    std::optional<Price> GetUpgradePrice(const IMapBuilding& building) const override;
    MapObjectId CalculateBuildingVisualStyleLevel(MapObjectId id) const override;

    MapObjectView* GetMapObjectView(MapObjectId id) override;
    void PushMapObjectView(MapObjectView& view) override;
    void RemoveObjectView(const MapObjectView& view) override;
    void Clear() override;

private:
    using Pool = std::shared_ptr<IObjectsPull>;

    // The prototype answers questions about kind, level and price; what callers receive comes from
    // `Instances`.
    struct Model {
        MapObjectPtr Prototype;
        Pool Instances;
    };

    // True once the look has a pool, made now if need be.
    bool EnsureViewPool(MapObjectId visualId);

    Inject<Injector> jInjectionBinder{this};
    Inject<IResourcesManager> jResourcesManager{this};
    std::map<MapObjectId, Model> _models;
    // Keyed by `VisualId`, so the key of a view that is out must not change before it is pushed
    // back.
    std::map<MapObjectId, Pool> _viewPools;
};

}  // namespace tarvello
