/*
 * Lifts, bounces and hides the target of a shop card on the signals of the BuildingItem on the
 * same node. Lift and bounce share one tween and both start from Rest, which kills the running
 * motion and restores scale and position, so motions never pile up. For the tutorial, a routine
 * alternates the bounce with a pointing hand until it is stopped.
 */
#include "panels/shop/BuildingItemAnimator.h"

#include "panels/shop/BuildingItem.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingItemAnimator);

void BuildingItemAnimator::Describe(Fields& fields) {
    fields("Target", _target)("ScaleTweenDuration", _scaleTweenDuration);
    fields("OffsetWhenDrag", _offsetWhenDrag)("ScaleWhenDrag", _scaleWhenDrag);
}

void BuildingItemAnimator::OnEnable() {
    Rest();
    // A purchase hides the target, so a card that is enabled again has to bring it back.
    _target->GetNode().SetActive(true);
    auto& card = GetNode().Require<BuildingItem>();
    card.SignalOnPointerDown.AddListener(WhileEnabled(), this, &BuildingItemAnimator::Lift);
    card.SignalOnPointerUp.AddListener(WhileEnabled(), this, &BuildingItemAnimator::PlayBounceAnimation);
    card.SignalOnBuyBuildingSuccess.AddListener(WhileEnabled(), [this] { _target->GetNode().SetActive(false); });
}

void BuildingItemAnimator::Rest() {
    _motion.Kill();
    _target->GetNode().SetLocalScale(1);
    _target->SetAnchoredPosition({0, 0});
}

void BuildingItemAnimator::Lift() {
    Rest();
    _motion = Tweens::Sequence(this)
                  .Append(Tweens::Scale(_target->GetNode(), _scaleWhenDrag, _scaleTweenDuration))
                  .Join(Tweens::AnchoredMoveY(*_target, _offsetWhenDrag, _scaleTweenDuration));
}

void BuildingItemAnimator::PlayBounceAnimation() {
    Rest();
    _motion = Tweens::Bounce(_target->GetNode());
}

void BuildingItemAnimator::PlayItemAnimation(HandTurn handTurn, PointerMode mode) {
    // Two loops at once would share _isHandShown and the tween.
    StopItemAnimation();
    StartRoutine(TakeTurns(std::move(handTurn), mode));
}

Routine BuildingItemAnimator::TakeTurns(HandTurn handTurn, PointerMode mode) {
    while (true) {
        PlayBounceAnimation();
        co_await Seconds(0.3);
        // Set before the call: if handTurn reported its end at once, setting it afterwards would
        // leave the loop waiting forever.
        _isHandShown = true;
        handTurn(mode, {this, [this] { _isHandShown = false; }});
        while (_isHandShown) co_await NextFrame();
    }
}

}  // namespace tarvello
