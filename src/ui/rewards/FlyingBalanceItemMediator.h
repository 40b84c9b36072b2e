#pragma once

#include "core/values/ModelIds.h"
#include "platform/context/View.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/FlyingObject.h"

namespace tarvello {

class BalancePanelView;
class IGameCamera;
class IProductTextureContainer;
class IUIManager;
class SpriteLoader;
struct BalancePanelModel;
struct InitFlyingPanelSignal;
struct SignalExperienceUpdate;
struct SignalGoldCurrencyUpdate;
struct SignalHardCurrencyUpdate;
struct SignalInfoKivoGemsCurrencyUpdate;
struct SignalPopulationUpdate;
struct SignalSoftCurrencyUpdate;
struct SignalWarehouseProductsAmountChanged;
struct StartSpentProductsAnimationSignal;

/// Flies each gain to its counter on the balance panel that is in front, and spent products to the city. A gain from
/// before the balance panel is there waits for it.
class FlyingBalanceItemMediator final : public Mediator {
private:
    /// Where a kind of gain lands, its own picture if it has one, and what its landing tells.
    struct Landing {
        Ref<RectTransform> Counter;
        SpriteRef Sprite = nullptr;
        const Signal<>* Refresh = nullptr;
    };

    void OnRegister() override;
    Landing LandingOf(FlyDestinationType target) const;
    void FlyEarlyGains();
    void FlyGain(const AddItemSettings& gain);
    void FlySpentProducts(Vec3 screenPoint, const ProductCounts& products);

    /// It goes back to the pool when its flight ends.
    static FlyingObject& TakeIcon(VanticPool<FlyingObject>& pool, const Landing& landing);

    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<StartSpentProductsAnimationSignal> jStartSpentProductsAnimationSignal{this};
    Inject<InitFlyingPanelSignal> jInitFlyingPanelSignal{this};
    Inject<SignalExperienceUpdate> jSignalExperienceUpdate{this};
    Inject<SignalHardCurrencyUpdate> jSignalHardCurrencyUpdate{this};
    Inject<SignalSoftCurrencyUpdate> jSignalSoftCurrencyUpdate{this};
    Inject<SignalGoldCurrencyUpdate> jSignalGoldCurrencyUpdate{this};
    Inject<SignalPopulationUpdate> jSignalPopulationUpdate{this};
    Inject<SignalInfoKivoGemsCurrencyUpdate> jSignalInfoKivoGemsCurrencyUpdate{this};
    Inject<SignalWarehouseProductsAmountChanged> jSignalWarehouseProductsAmountChanged{this};
    Inject<SpriteLoader> jSpriteLoader{this};
    Inject<BalancePanelModel> jPanelModel{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IUIManager> jUiManager{this};
    Inject<IGameCamera> jCamera{this};

    Ref<FlyingBalanceItemPanel> _view;
    Ref<BalancePanelView> _mainBalancePanel;
    std::vector<AddItemSettings> _earlyGains;
    VanticPool<FlyingObject> _madeObjectPool;
    VanticPool<FlyingObject> _spentObjectPool;
};

}  // namespace tarvello
