#pragma once

#include "client/sound/SoundTypes.h"
#include "features/metro/MetroModels.h"
#include "platform/context/View.h"
#include "platform/reactive/Async.h"

namespace tarvello {

class Animator;
class CanvasGroup;
class HorizontalProgressBar;
class ISoundManager;
class Label;
class MetroSlotItemView;
class TextButton;

/// The card that stands on the track while a train is away.
struct MetroCountdownPanel {
    void Describe(Fields& fields);
    void ShowTime(int secondsLeft, int64_t wholeSeconds) const;
    void ShowPrice(int price) const;
    void Clear() const;

    Ref<CanvasGroup> Group;
    Ref<Label> TimeCounterText;
    Ref<HorizontalProgressBar> ProgressBar;
    Ref<TextButton> SkipButton;
};

/// One track of the metro's panel, with the train that comes and goes on it.
class MetroTrainView final : public View {
public:
    void Describe(Fields& fields) override;
    const std::vector<Ref<MetroSlotItemView>>& OrderSlotViews() const { return _orderSlotsViews; }

    // A journey that another overtakes never completes.
    Async<> PlayHideAnimation();
    Async<> PlayShowAnimation();

    // Without a journey.
    void SetHidden();
    void SetAtPlatform();
    void ForceHidePanels();

    MetroOrderTrainModel Model;

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void BindWaitingPanel();
    void BindShuffling();
    void Pose(std::string_view state);
    Async<> Travel(std::string_view state, SfxSoundTypes sound);

    Inject<ISoundManager> jSoundManager{this};
    std::vector<Ref<MetroSlotItemView>> _orderSlotsViews;
    Ref<Animator> _truckAnimator;
    Ref<Node> _notAvailablePanel;
    Ref<TextButton> _shuffleSlotsButton;
    Ref<CanvasGroup> _shufflePanelCanvasGroup;
    MetroCountdownPanel _waitingPanel;
    MetroCountdownPanel _shuffleWaitingPanel;
    Scope _journey;
};

}  // namespace tarvello
