/*
 * Tints and fades graphics for the kitchen, and runs delayed actions. Each animation first kills
 * the tween running on its graphic, so two never fight over one colour.
 */
#include "features/restaurant/kitchen/AnimationUtils.h"

#include "features/restaurant/kitchen/RestaurantConst.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/graphics/Graphic.h"

namespace tarvello {

namespace {

// Takes the action by value, so that it lives in the routine through the wait.
Routine Delayed(float delay, std::function<void()> action) {
    co_await Seconds(delay);
    action();
}

}  // namespace

void AnimationUtils::SetColorAtOnce(Graphic& graphic, Color color) {
    Tweens::Kill(graphic);
    graphic.SetColor(color);
}

Tween AnimationUtils::Highlight(Graphic& graphic, float time, Color base, Color target) {
    SetColorAtOnce(graphic, base);
    // Two loops of half the time each: 0.4 seconds gives 0.2 there and 0.2 back.
    return Tweens::Tint(graphic, target, time / 2).SetEase(Ease::Linear).SetLoops(2, LoopType::Yoyo).SetUnscaled();
}

void AnimationUtils::FadeIn(Graphic& graphic) {
    SetColorAtOnce(graphic, RestaurantConst::ColorWhite0);
    Tweens::Fade(graphic, 1, RestaurantConst::FadeTime);
}

void AnimationUtils::FadeOut(Graphic& graphic) {
    // The colour is not reset, so a half-shown graphic fades from where it stands.
    Tweens::Kill(graphic);
    Tweens::Fade(graphic, 0, RestaurantConst::FadeTime);
}

Subscription AnimationUtils::ProcessAfterDelay(Component& owner, float delay, std::function<void()> action) {
    return owner.StartRoutine(Delayed(delay, std::move(action)));
}

}  // namespace tarvello
