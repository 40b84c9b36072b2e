/*
 * Ties widgets to their node's rectangle, making its widget list stale as they come and go and its
 * layout as they are switched.
 */
#include "platform/canvas/Widget.h"

namespace tarvello {

RectTransform& Widget::GetRect() const {
    if (!_rect) _rect = GetNode().GetOrAdd<RectTransform>();
    return *_rect;
}

void Widget::OnCreate() {
    GetRect()._widgetsAreStale = true;
}

void Widget::OnEnable() {
    InvalidateLayout();
}

void Widget::OnDisable() {
    InvalidateLayout();
}

void Widget::OnDestroy() {
    // `GetRect` would add a rectangle if there were none, so the field is used directly.
    if (_rect) _rect->_widgetsAreStale = true;
}

void Widget::InvalidateLayout() const {
    if (_rect) _rect->InvalidateLayout();
}

}  // namespace tarvello
