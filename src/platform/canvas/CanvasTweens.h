#pragma once

#include "platform/animation/Tweens.h"

namespace tarvello {

class CanvasGroup;
class Graphic;
class Image;
class RectTransform;
class ScrollView;

/// Tweens of what is on a canvas. A rectangle's tweens have its node as their target, like those that move or scale
/// the node; the others have the component.
namespace Tweens {

Tween AnchoredMove(RectTransform& rect, Vec2 position, float duration);
Tween AnchoredMoveX(RectTransform& rect, float x, float duration);
Tween AnchoredMoveY(RectTransform& rect, float y, float duration);
Tween SizeDelta(RectTransform& rect, Vec2 delta, float duration);

Tween Fade(CanvasGroup& group, float alpha, float duration);
Tween Fade(Graphic& graphic, float alpha, float duration);
Tween Tint(Graphic& graphic, Color color, float duration);
Tween Fill(Image& image, float amount, float duration);

/// To a normalised position.
Tween Scroll(ScrollView& view, Vec2 position, float duration);

}  // namespace Tweens
}  // namespace tarvello
