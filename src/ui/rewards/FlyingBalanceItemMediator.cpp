/*
 * Turns gains and spent products into icons that fly across the screen. A gain arrives by signal,
 * waits in `_earlyGains` until the balance panel is known, and then gets its counter, picture and
 * refresh signal from `LandingOf`. Spent products skip that step and fly to one fixed node. Both
 * paths take their icon through `TakeIcon`, which arranges what happens at the end of the flight,
 * and then call `Play`.
 */
#include "ui/rewards/FlyingBalanceItemMediator.h"

#include "client/camera/IGameCamera.h"
#include "core/utilities/UiUtilities.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/Node.h"
#include "platform/values/Parse.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/framework/IUIManager.h"
#include "ui/rewards/GainSignals.h"
#include "ui/rewards/RewardSignals.h"
#include "ui/widgets/SpriteLoader.h"

namespace tarvello {

class RestaurantPanelView;

namespace {

constexpr Vec2 SpentStartOffset{0, 300};

// The running tween is ended first, so that gains landing shortly after one another do not pile up
// their punches on the same counter.
void Swell(Node& counter) {
    Tweens::Kill(&counter, true);
    Tweens::PunchScale(counter, {0.1f, 0.1f, 0}, 0.35f, 1, 0);
}

}  // namespace

// The pools get their providers before the listeners are added, because a signal may ask for an
// icon as soon as it is heard.
void FlyingBalanceItemMediator::OnRegister() {
    _view = jUiManager->FlyingPanel().Require<FlyingBalanceItemPanel>();
    _madeObjectPool.SetInstanceProvider(PrefabInstanceProvider(_view->MadeObject, _view->Container));
    _spentObjectPool.SetInstanceProvider(PrefabInstanceProvider(_view->SpentObject, _view->Container));

    jAddRewardItemSignal->AddListener(this, &FlyingBalanceItemMediator::FlyGain);
    jStartSpentProductsAnimationSignal->AddListener(this, &FlyingBalanceItemMediator::FlySpentProducts);
    jInitFlyingPanelSignal->AddOnce(this, &FlyingBalanceItemMediator::FlyEarlyGains);
}

// The panel must be set before the loop, or `FlyGain` would only queue each gain again. The
// exchange empties the list first, so the loop runs over a detached one that `FlyGain` cannot
// change.
void FlyingBalanceItemMediator::FlyEarlyGains() {
    _mainBalancePanel = jUiManager->GetView<BalancePanelView>();
    for (const AddItemSettings& gain : std::exchange(_earlyGains, {})) FlyGain(gain);
}

// Needs `_mainBalancePanel` whenever no temporary panel is set, so `FlyGain` tests it before
// calling. Empty fields are meaningful: no sprite means that the gain brings its own, no counter
// means that the gain must name a destination, and no `Refresh` means that nothing is dispatched
// on landing.
FlyingBalanceItemMediator::Landing FlyingBalanceItemMediator::LandingOf(FlyDestinationType target) const {
    const Ref<BalancePanelView>& copy = jPanelModel->TempBalancePanel.Value();
    const BalancePanelView& panel = copy ? *copy : *_mainBalancePanel;
    const auto& sprites = jSpriteLoader->GetSpriteData<CityCountersSprites>();

    switch (target) {
        using enum FlyDestinationType;
        case SoftCoins: return {panel.SoftCurrency, sprites.SoftCoinSprite, &*jSignalSoftCurrencyUpdate};
        case PremiumCoins: return {panel.HardCurrency, sprites.PremiumCoinSprite, &*jSignalHardCurrencyUpdate};
        case GoldCurrency: return {panel.GoldCurrency, sprites.GoldCurrencySprite, &*jSignalGoldCurrencyUpdate};
        case KivoGems: return {panel.KivoGems, sprites.KivoGemsSprite, &*jSignalInfoKivoGemsCurrencyUpdate};
        case Experience: return {panel.Level.Panel, sprites.ExperienceSprite, &*jSignalExperienceUpdate};
        case Citizens: return {panel.Population.Panel, sprites.CitizenSprite, &*jSignalPopulationUpdate};
        case Warehouse: return {panel.Warehouse.Panel, nullptr, &*jSignalWarehouseProductsAmountChanged};
        case Spend: return {nullptr, nullptr, &*jSignalWarehouseProductsAmountChanged};
        case Workers: return {panel.Population.Panel};
        case FoodSupply: return {panel.FoodSupply.Panel};
        default: return {};
    }
}

void FlyingBalanceItemMediator::FlyGain(const AddItemSettings& gain) {
    if (!_mainBalancePanel) return _earlyGains.push_back(gain);
    if (gain.Target == FlyDestinationType::NoTarget || ParseOr<int>(gain.AmountText) == 0) return;

    const Landing landing = LandingOf(gain.Target);
    const bool isCounterCovered = !gain.Destination && jUiManager->IsViewVisible<RestaurantPanelView>();
    // No icon flies to a counter behind the restaurant panel, but the counter still has to show
    // the new amount, so its refresh is sent at once. A gain with its own destination flies
    // regardless.
    if (isCounterCovered) return landing.Refresh ? landing.Refresh->Dispatch() : void();

    const Ref<RectTransform> destination = gain.Destination ? gain.Destination : landing.Counter;
    if (!destination) return;

    // The target's own picture wins over the one in the gain.
    TakeIcon(_madeObjectPool, landing)
        .Play(jCamera->WorldToScreenPoint(gain.Position), landing.Sprite ? landing.Sprite : gain.Sprite,
              "+" + UiUtilities::GroupThousands(gain.AmountText), destination->GetNode());
}

// The point is already on the screen, so the camera is not asked. From (500, 200) the icon starts
// at (500, 500). A count of 3 is written as -3, and a count of 0 gets no icon.
void FlyingBalanceItemMediator::FlySpentProducts(Vec3 screenPoint, const ProductCounts& products) {
    for (const auto& [product, count] : products) {
        if (count == 0) continue;
        TakeIcon(_spentObjectPool, {.Refresh = &*jSignalWarehouseProductsAmountChanged})
            .Play(Vec2{screenPoint} + SpentStartOffset, jProductTextureContainer->GetProductSprite(product),
                  UiUtilities::GroupThousands(-count), *_view->SpentObjectDestination);
    }
}

// The refresh and the swell hang on `OnEffectStopped` alone, so a cancelled flight does neither,
// but both endings put the icon back. Listeners are tied to the icon's lease because the same icon
// flies again later. `pool` is captured by reference and must outlive the flight, as the
// mediator's two member pools do.
FlyingObject& FlyingBalanceItemMediator::TakeIcon(VanticPool<FlyingObject>& pool, const Landing& landing) {
    FlyingObject& icon = *pool.Pop();
    if (landing.Refresh) icon.OnEffectStopped.AddListener(icon.Lease(), landing.Refresh, &Signal<>::Dispatch);
    icon.OnEffectStopped.AddListener(icon.Lease(), [counter = landing.Counter] {
        if (counter) Swell(counter->GetNode());
    });

    const Callback<FlyingObject&> putBack{icon.Lease(), [&pool](FlyingObject& ended) { pool.Push(ended); }};
    icon.OnEffectStopped.AddListener(putBack);
    icon.OnEffectCanceled.AddListener(putBack);
    return icon;
}

}  // namespace tarvello
