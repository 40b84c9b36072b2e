#pragma once

#include "core/framework/Views.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "features/seaport/SeaportProductItemView.h"
#include "platform/animation/Tween.h"

namespace tarvello {

class IPlayerResources;
class IPopupManager;
class IProductService;
class ISoundManager;
class RectTransform;
struct SignalWarehouseProductsAmountChanged;

/// The ship: the products of the selected order, and the button that sends them. It sails out and back in.
class SeaportOrderStatusPanelView final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    /// An order that waits locks it.
    void SetOrder(SeaportSlotPtr slot);
    const SeaportSlotPtr& SelectedSlot() const { return _selectedSlot; }
    bool IsEnoughToSend() const { return _isEnoughToSend; }

    void Lock() { SetLocked(true); }
    void Unlock() { SetLocked(false); }

    void PlayHidePanelAnimation(Callback<> onComplete);

    /// What was playing is completed first.
    void PlayShowPanelAnimation(Callback<> onComplete);

    /// Does nothing while it moves.
    void PlaySelectPanelAnimation();

    /// From the end of sailing out to the end of sailing in.
    bool IsHidden() const { return _isHidden; }
    bool IsLeaving() const { return _isLeaving; }

    Ref<Button> ActionButton;
    Signal<> ActionButtonClicked;

private:
    void OnRegister() override;
    void OnRemove() override;
    void OnEnable() override;
    void OnDisable() override;

    void UpdateView();
    void StopPulse();
    void AddLine(const ProductRequirementItem& item);
    void OnBuyClicked(const SeaportProductItemView& line);
    void SetLocked(bool locked);
    Tween Sail(bool away, Callback<> onComplete);
    RectTransform& OwnRect() const;

    Inject<IPopupManager> jPopupManager{this};
    Inject<IVanticPool<SeaportProductItemView>> jProductsPool{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductService> jProductService{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<SignalWarehouseProductsAmountChanged> jSignalWarehouseProductsAmountChanged{this};

    Ref<Label> _actionButtonLabel;
    Ref<Node> _productsContainer;
    Ref<SeaportProductItemView> _productTemplate;

    SeaportSlotPtr _selectedSlot;
    Subscription _followingStock;
    std::vector<Ref<SeaportProductItemView>> _lines;
    Tween _panelAnimation;
    Tween _pulse;
    bool _isEnoughToSend = false;
    bool _isHidden = false;
    bool _isLeaving = false;
};

}  // namespace tarvello
