#pragma once

#include "tutorial/hints/HintTutorialStep.h"

namespace tarvello {

struct HideBalancePanelTooltipSignal;
struct SignalOnCancelConstractInView;
struct SignalOnHidePanel;

// No trigger starts either of these.

/// Offers to show the happiness counter, and then to build a theatre. The player may decline, or give up midway.
class HappinessHintStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::Happiness};

    void AddTutorialActions() override;

private:
    /// A declined offer ends the hint.
    void Offer(std::string term, std::function<void()> onAccepted);
    void AddCounter();
    void AddTheatre();

    Inject<HideBalancePanelTooltipSignal> jHideBalancePanelTooltipSignal{this};
    Inject<SignalOnHidePanel> jSignalOnHidePanel{this};
};

/// Turning the area of a place of entertainment.
class AoeHintStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::HappinessAoe};

    void AddTutorialActions() override;

private:
    void AddTurning();

    Inject<SignalOnCancelConstractInView> jSignalOnCancelConstractInView{this};
};

}  // namespace tarvello
