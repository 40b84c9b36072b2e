#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

struct SignalOnBeginTouch;

/// A counter's tooltip that the next touch hides. It does not wait for its effects, and its node stays active until the
/// balance panel puts it away.
class UiTooltipPanelView : public UIPanelView {
public:
    void Show() override;
    void Hide() override;

protected:
    /// The owner for what `Show` starts.
    const Scope& WhileShown() const { return _whileShown; }

private:
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};

    Scope _whileShown;
};

/// Dormant: the balance panel has no counter for power.
class HudTooltipElecticity final : public UiTooltipPanelView {};

}  // namespace tarvello
