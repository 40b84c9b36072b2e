#pragma once

#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Input;
struct SignalOnBeginTouch;

/// A tooltip inside a panel, which shows and hides it directly. A touch elsewhere hides it too.
class ShopTooltip : public UIPanelView {
public:
    void Show() override;
    void Hide() override;

protected:
    /// Whether a touch on that node leaves it open.
    virtual bool SurvivesTouchOn(const Node& touched) const { return touched.IsWithin(GetNode()); }

private:
    void OnTouch();

    Inject<Input> jInput{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};
};

}  // namespace tarvello
