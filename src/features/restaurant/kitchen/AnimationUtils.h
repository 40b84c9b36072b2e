#pragma once

#include "platform/animation/Tween.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class Component;
class Graphic;

/// A graphic has one of these animations at a time: each ends the one before.
namespace AnimationUtils {

void SetColorAtOnce(Graphic& graphic, Color color);
/// To `target` and back, in `time` altogether.
Tween Highlight(Graphic& graphic, float time, Color base, Color target);
void FadeIn(Graphic& graphic);
void FadeOut(Graphic& graphic);

/// As a routine of `owner`, so that it is dropped when that is hidden.
Subscription ProcessAfterDelay(Component& owner, float delay, std::function<void()> action);

}  // namespace AnimationUtils

}  // namespace tarvello
