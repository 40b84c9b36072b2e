/*
 * Plays a short scene in which a product's card is hidden, an effect flies to it and the card
 * fades back in. The view's signal leads to `Begin`, which finds the card and sets the animator's
 * trigger; from then on the clip's named events drive the steps through `OnClipEvent`. `_item`
 * ties them together: `Begin` sets it, showing the card again or disabling the component clears
 * it, and clip events are ignored while it is empty.
 */
#include "panels/warehouse/WarehouseTutorialAnimator.h"

#include <algorithm>

#include "panels/warehouse/WarehouseView.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/json/Fields.h"
#include "ui/effects/FlyEffects.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {

REGISTER_COMPONENTS(WarehouseAnimatedItem, WarehouseTutorialAnimator);

void WarehouseAnimatedItem::Describe(Fields& fields) {
    fields("FlyEffect", _flyEffect);
}

void WarehouseAnimatedItem::FlyToTarget(Node& target) {
    _flyEffect->Destination = &target;
    _flyEffect->Play();
}

void WarehouseTutorialAnimator::Describe(Fields& fields) {
    fields("WarehouseResourcesItemContainer", _warehouseResourcesItemContainer)("View", _view);
    fields("AnimatedItem", _animatedItem)("Animator", _animator)("TargetProductID", _targetProductID);
}

void WarehouseTutorialAnimator::OnEnable() {
    _animatedItem->GetNode().SetActive(false);
    _view->OnShowTutorialAnimation.AddListener(WhileEnabled(), this, &WarehouseTutorialAnimator::Begin);
    _animator->OnEvent.AddListener(WhileEnabled(), this, &WarehouseTutorialAnimator::OnClipEvent);
}

// A panel that is closed in mid-flight must not leave an unseen card in the pool.
void WarehouseTutorialAnimator::OnDisable() {
    // Already empty if the clip got as far as `ShowTargetItem`. A card that no clip event has
    // reached may have no `CanvasGroup`, and then there is no alpha to put back.
    const auto card = std::exchange(_item, nullptr);
    if (auto* group = card ? card->GetNode().Get<CanvasGroup>() : nullptr) group->Alpha = 1;
}

void WarehouseTutorialAnimator::Begin() {
    const auto cards = _warehouseResourcesItemContainer->CurrentItems<ProductCountCard>();
    const auto card = std::ranges::find(cards, _targetProductID, [](const ProductCountCard* each) {
        return each->Model().ProductObject->ProductTypeID.Value;
    });
    _animatedItem->GetNode().SetActive(card != cards.end());
    // Without a card for the target product the animated item stays off and the trigger is not
    // set, so the clip is not started for nothing.
    if (card == cards.end()) return;

    _item = *card;
    _animatedItem->GetNode().SetLocalPosition(Vec3{0});
    _animator->SetTrigger(ProductAnimationTrigger);
}

void WarehouseTutorialAnimator::OnClipEvent(const std::string& name) {
    if (!_item) return;
    auto& card = _item->GetNode().GetOrAdd<CanvasGroup>();
    if (name == "HideTargetItem") {
        card.Alpha = 0;
    } else if (name == "StarFlying") {
        _animatedItem->FlyToTarget(_item->BackgroundImage().GetNode());
    } else if (name == "ShowTargetItem") {
        Tweens::Fade(card, 1, 0.2f);
        // The fade was given the card itself, so it no longer needs `_item`, and later clip events
        // are ignored until the next `Begin`.
        _item = nullptr;
    }
}

}  // namespace tarvello
