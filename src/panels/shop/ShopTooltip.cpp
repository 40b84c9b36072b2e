/*
 * Opens and closes a tooltip by switching its node along with the panel's own visibility, and
 * closes it on a touch whose first hit lies outside it.
 */
#include "panels/shop/ShopTooltip.h"

#include "client/input/InputSignals.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "platform/scene/Node.h"
#include "platform/scene/Scene.h"

namespace tarvello {

void ShopTooltip::Show() {
    GetNode().SetActive(true);
    if (!Visible()) UIPanelView::Show();
    // Show can run again while the tooltip is open, so the listener must not be added twice.
    jSignalOnBeginTouch->AddUniqueListener(WhileEnabled(), this, &ShopTooltip::OnTouch);
}

void ShopTooltip::Hide() {
    if (Visible()) UIPanelView::Hide();
    GetNode().SetActive(false);
}

void ShopTooltip::OnTouch() {
    const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(jInput->MousePosition());
    if (hits.empty() || !SurvivesTouchOn(*hits.front())) Hide();
}

}  // namespace tarvello
