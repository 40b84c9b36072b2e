#pragma once

#include "model/buildings/IMapBuilding.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/Price.h"
#include "platform/inject/Injector.h"

namespace tarvello {

struct NetworkMetroOrderTrain;

/// What the player owns, as the running game shows it. It holds nothing itself, and a reload ends it.
class Estate {
public:
    explicit Estate(Injector& game) : _game(game) {}

    template <class T>
    T& Get() const {
        return _game.Get<T>();
    }

    /// As the player is shown it.
    int Level() const;
    IPlayerResources& Wallet() const { return Get<IPlayerResources>(); }

    /// Those of that kind, on every map. Roads are left out.
    template <class T = IMapBuilding>
    std::vector<std::shared_ptr<T>> Buildings() const {
        std::vector<std::shared_ptr<T>> buildings;
        for (const MapObjectPtr& object : Objects()) {
            if (auto building = object->As<T>()) buildings.push_back(std::move(building));
        }
        return buildings;
    }

    /// A crop is its own seed, so the last one is never given away.
    bool IsCrop(Id_Product product) const;

    /// What has to be paid in one go for its repair or its next level, if that is to be had now.
    std::optional<Price> NextPrice(const IMapBuilding& building) const;

    /// The first train that stands at its platform, or null.
    const NetworkMetroOrderTrain* WaitingTrain() const;
    static ProductCounts CargoOf(const NetworkMetroOrderTrain& train);

    /// What is put by for all such prices and for that train, and a seed of each crop.
    ProductCounts Savings() const;
    bool CanSpare(const ProductCounts& products) const;

private:
    MapObjectList Objects() const;

    Injector& _game;
};

}  // namespace tarvello
