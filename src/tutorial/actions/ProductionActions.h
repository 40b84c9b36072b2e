#pragma once

#include "model/production/IProductionBuilding.h"
#include "tutorial/TutorialAction.h"

namespace tarvello {

class DraggableProductItem;
class ProductionPanelView;
struct OnProductProduceAndCollectSignal;
struct SignalFactoryProduceSlotFinished;
struct SignalMineShipSlot;
struct SignalOnMineProduceSlotFinished;
struct SignalOnShownPanel;
struct SignalOnUpgradeProductPushed;

using ProductionBuildingPtr = std::shared_ptr<IProductionBuilding>;

/// The mine's or the factory's panel, whichever suits the building; null unless it is open.
ProductionPanelView* OpenPanelOf(const IUIManager& ui, const IProductionBuilding& building);

/// Null when none of a panel's items makes the product.
DraggableProductItem* FindRecipeItem(const std::vector<Ref<DraggableProductItem>>& items, Id_Product product);

/// Until a slot makes the product, or holds a finished one.
class StartIndustryProductionTutorialAction final : public TutorialAction {
public:
    void SetMembers(Id_Product product, int slotIndex, ProductionBuildingPtr building);

    /// Null, with an error, when the action was not told which.
    ProduceSlotPtr Slot() const;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    std::optional<Id_Product> _product;
    int _targetSlot = -1;
    ProductionBuildingPtr _productionBuilding;
};

/// Opens the building's panel, and points at the skip button until a job has ended.
class TutorialActionFinishFactoryOrMineProduction final : public TutorialAction {
public:
    ProductionBuildingPtr ProductionBuilding;
    PointerMode HighlightPointerMode = PointerMode::Tap;

private:
    bool IsAlreadyDone() override;
    void Begin() override;
    void HighlightSkipButton();
    void OnSlotFinished(Id_IMapObject building);

    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
    Inject<SignalFactoryProduceSlotFinished> jSignalFactoryProduceSlotFinished{this};
    Inject<SignalOnMineProduceSlotFinished> jSignalOnMineProduceSlotFinished{this};
};

/// Until the building holds no more of the product; without a product, nothing finished. Without a building, until
/// anything is collected.
class TutorialActionShipProductFromFactory final : public TutorialAction {
public:
    std::optional<Id_Product> Product;
    std::optional<Id_IMapObject> BuildingWithReadyProducts;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
};

/// Until the product has been collected from the mine.
class TutorialActionHarvestItemFromMine final : public TutorialAction {
public:
    Id_Product ProductId;
    std::function<ProductionBuildingPtr()> GetMineFunc;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};

    ProductionBuildingPtr _mine;
};

/// Points at one ready product after the other, until the building's slots are all empty.
class CollectingTutorialAction : public TutorialAction {
public:
    void Set(ProductionBuildingPtr building) { _building = std::move(building); }

protected:
    /// What collects the next product; null while none is ready.
    virtual Node* NextToCollect() const = 0;

    ProductionBuildingPtr _building;

private:
    bool IsAlreadyDone() override;
    void Begin() override;
    void Highlight();

    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
    Inject<SignalOnMineProduceSlotFinished> jSignalOnMineProduceSlotFinished{this};
    Inject<SignalFactoryProduceSlotFinished> jSignalFactoryProduceSlotFinished{this};
    Inject<SignalMineShipSlot> jSignalMineShipSlot{this};
};

/// From the bubbles over the building.
class TutorialActionCollectProducedProducts final : public CollectingTutorialAction {
    Node* NextToCollect() const override;
};

/// From the slots of its open panel.
class CollectProductionPanelProductTutorialAction final : public CollectingTutorialAction {
public:
    bool HasLostItsTarget() const override;

private:
    Node* NextToCollect() const override;
};

/// Until any product has been loaded into an upgrade.
class TutorialActionFillUpgradeProduct final : public TutorialAction {
    void Begin() override;

    Inject<SignalOnUpgradeProductPushed> jSignalOnUpgradeProductPushed{this};
};

}  // namespace tarvello
