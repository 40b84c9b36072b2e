#pragma once

#include "model/buildings/IMapBuilding.h"
#include "panels/shop/ShopTooltip.h"

namespace tarvello {

class BuildingItem;
class IBuildingService;
class IBuildingsUnlockService;
class IGameManager;
class IMapObjectsData;
class ProductsContainer;
class TextValueObject;

/// Says, over a building's card, what the next one takes to build and what it gives.
class BuildingPropertiesTooltip final : public ShopTooltip {
public:
    void Describe(Fields& fields) override;

    void SetMapObject(MapBuildingPtr building, BuildingItem& card);
    void RefreshProperties();

    MapBuildingPtr MapObject;

private:
    /// The card closes it by itself, at the release.
    bool SurvivesTouchOn(const Node& touched) const override;
    void OnLateUpdate() override { SetPositionImmediately(); }
    void SetPositionImmediately();
    // `built` is the prototype that the player ends up with, and `index` says how many stand already.
    void ShowPrimaryRequirements(const IMapBuilding& built, int index);
    void ShowRewards(const IMapBuilding& built, int index);
    ProductCounts ProductsToBuild() const;

    Inject<IBuildingService> jBuildingService{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Ref<Node> _requirementsContainer;
    Ref<TextValueObject> _timeRequierments;
    Ref<Node> _energyRequierments;
    Ref<ProductsContainer> _productsToBuildContainer;
    Ref<Node> _rewardsPanelObject;
    Ref<TextValueObject> _population;
    Ref<TextValueObject> _exp;
    Ref<Node> _energy;
    Ref<TextValueObject> _description;
    Ref<BuildingItem> _targetItem;
};

}  // namespace tarvello
