#pragma once

#include <vector>

#include "model/production/IProductionBuilding.h"
#include "panels/building/BuildingPanelMediator.h"
#include "panels/production/ProductionPanelView.h"

namespace tarvello {

class IIconProvider;
class IPlayerResources;
class ISoundManager;
class PlayerPrompts;
class RewardFlights;
struct StartSpentProductsAnimationSignal;

/// What the panels of factories and mines share. It decides what the player may do and asks before a payment; the
/// building makes every change, and tells the server.
class ProductionPanelMediatorBase : public BuildingPanelMediator<IProductionBuilding, ProductionPanelView> {
public:
    Ref<DraggableProductItem> CurrentDraggableProductItem;  ///< The one whose drag began last.

protected:
    virtual bool HasPlayerAllIncomingResources(const ProducingItemData& recipe) const = 0;
    /// Calls `ShowSlot` for each unlocked slot, from place 0 on.
    virtual void SetProductionSlots() = 0;
    virtual void OnProduceSlotDragEnter(ProduceSlotView& view) = 0;
    virtual void OnProduceSlotObjectDropped(ProduceSlotView& view) = 0;

    std::vector<ProduceSlotPtr> UnlockedSlots() const;
    void ShowSlot(size_t place, ProduceSlotPtr slot, bool isFirstInQueue);
    /// In the first free slot, or else says that there is none.
    void ShowSlotPreview();
    /// Starts the dragged recipe if the slot is free, after offering to buy the inputs that are missing.
    void TryProduceGood(ProduceSlotPtr slot);
    void ProduceInFirstFreeSlot();

    Inject<IPlayerResources> jPlayerResources{this};

private:
    void OnShown() override;
    void OnHidden() override;
    void ListenToControls();
    void UpdatePanel();
    void SetAvailableProducts();
    void SetNewButtonSlot();

    /// The first that is still to be bought, or null.
    ProduceSlotPtr NextSlot() const;
    void AddProductionSlot();
    void RemoveProductionSlots();
    void HideSlotPreview();

    void StartProduction(const RecipePtr& recipe, const ProduceSlotPtr& slot);
    void AnimateConsumingResources(const ProducingItemData& recipe);
    void OnUnlockNewSlotClick();
    void OnSkipSlotClicked(ProduceSlotView& view);
    void SkipSlot(const ProduceSlotPtr& slot, Vec3 screenPoint);
    void OnSlotCollected(ProduceSlotView& view);
    void FlyToWarehouse(const ProducingItemData& recipe, Vec3 screenPoint);
    void OnUpgradeBuildingClick();
    void OfferToSkipAll();
    int CalculateTotalSkipPrice() const;
    void SkipAllProduction();
    void SwitchAmongModels(bool isNextBuilding);

    Inject<ProductionOffers> jProductionOffers{this};
    Inject<PlayerPrompts> jPlayerPrompts{this};
    Inject<IVanticPool<ProduceSlotView>> jProduceSlotsPool{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<StartSpentProductsAnimationSignal> jStartSpentProductsAnimationSignal{this};

    RecipePtr _selectedProducingData;
    Ref<ProduceSlotView> _currentPreviewSlot;
};

template <class TBuildingType, class TView>
class ProductionPanelMediator : public ProductionPanelMediatorBase {
public:
    TypeId GetViewType() const final { return TypeId::Of<TView>(); }

private:
    void Show(const WindowParameter& parameter) final {
        if (!parameter.As<TBuildingType>())
            throw std::invalid_argument("A production panel needs its kind of building");
        ProductionPanelMediatorBase::Show(parameter);
    }
};

}  // namespace tarvello
