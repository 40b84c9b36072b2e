/*
 * Shows one track of the metro: the train's animation, the waiting card and the shuffle card. On
 * each enabling the cards are bound to the model, so changes there reach the labels, bars and
 * fades, and clicks go back as the model's commands. Journeys are started from outside and report
 * their end through an Async, whose timer lives in the _journey scope.
 */
#include "features/metro/MetroTrainView.h"

#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/utilities/UiUtilities.h"
#include "features/metro/MetroSlotItemView.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/widgets/TextWidgets.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(MetroTrainView);

// Travel counts this time itself and does not ask the animator, so the clips for leaving and
// arriving have to fit into it.
constexpr float JourneySeconds = 3;
constexpr float FadeSeconds = 0.5f;

// Both the group and the scope are captured by reference and must outlive the subscription. The
// old fade is killed first, so a quick change of mind does not leave two running. Raycasts switch
// at once and not at the end of the fade, so a card on its way out no longer catches clicks.
void FadeWith(const ReactiveProperty<bool>& isShown, const Scope& owner, CanvasGroup& group) {
    isShown.Subscribe(owner, [&group, &owner](bool shown) {
        Tweens::Kill(group);
        Tweens::Fade(group, shown ? 1 : 0, FadeSeconds).While(owner);
        group.BlocksRaycasts = shown;
    });
}

}  // namespace

void MetroCountdownPanel::Describe(Fields& fields) {
    fields("Group", Group)("TimeCounterText", TimeCounterText)("ProgressBar", ProgressBar)("SkipButton", SkipButton);
}

// The bar fills as time runs out: with 30 of 120 seconds left it stands at 1 - 0.25 = 0.75. The
// seconds can be -1 on the last tick of a countdown.
void MetroCountdownPanel::ShowTime(int secondsLeft, int64_t wholeSeconds) const {
    ProgressBar->SetFillAmount(1 - Share(secondsLeft, wholeSeconds));
    TimeCounterText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(secondsLeft));
}

void MetroCountdownPanel::ShowPrice(int price) const {
    // A price of 0 is shown as the word for free, not as a number.
    SkipButton->SetText(price > 0 ? std::to_string(price) : LocalizationUtils::Localize("FREE_LABEL"));
}

void MetroCountdownPanel::Clear() const {
    ProgressBar->SetFillAmount(0);
    TimeCounterText->SetText("");
}

void MetroTrainView::Describe(Fields& fields) {
    fields("OrderSlotsViews", _orderSlotsViews)("TruckAnimator", _truckAnimator);
    fields("ShuffleSlotsButton", _shuffleSlotsButton)("ShufflePanelCanvasGroup", _shufflePanelCanvasGroup);
    fields("WaitingPanel", _waitingPanel)("ShuffleWaitingPanel", _shuffleWaitingPanel);
    fields("NotAvailablePanel", _notAvailablePanel);
}

void MetroTrainView::OnCreate() {
    View::OnCreate();
    // Done once at creation, since in OnEnable each enabling would add the wagons again. Slots
    // keep the order of the wagon views.
    for (const Ref<MetroSlotItemView>& wagon : _orderSlotsViews) Model.Slots.push_back(wagon->Model);
}

void MetroTrainView::OnEnable() {
    Model.IsEmpty.Subscribe(WhileEnabled(), &*_notAvailablePanel, &Node::SetActive);
    BindWaitingPanel();
    BindShuffling();
}

void MetroTrainView::OnDisable() {
    // Drops the journey's timer, so its Async stays incomplete and whoever awaits it does not go
    // on. The cards are then hidden directly, as their fades last only while the view is enabled.
    _journey.Reset();
    ForceHidePanels();
}

void MetroTrainView::BindWaitingPanel() {
    const Scope& enabled = WhileEnabled();
    TextButton& skip = *_waitingPanel.SkipButton;
    skip.Bind(enabled, Model.SkipWaitingClicked);
    Model.SkipWaitingInteractable.Subscribe(enabled, &skip, &Button::SetInteractable);
    Model.WaitingSkipPrice.Subscribe(enabled, &_waitingPanel, &MetroCountdownPanel::ShowPrice);
    // The whole length is read from the model at each change, so the start and end times must be
    // set before the time left.
    Model.WaitingLeftTime.Subscribe(
        enabled, [this](int left) { _waitingPanel.ShowTime(left, Model.WaitingEndTime - Model.WaitingStartTime); });
    FadeWith(Model.WaitingActive, enabled, *_waitingPanel.Group);
}

void MetroTrainView::BindShuffling() {
    const Scope& enabled = WhileEnabled();
    _shuffleSlotsButton->Bind(enabled, Model.ShuffleClicked);
    Model.ShuffleInteractable.Subscribe(enabled, &*_shuffleSlotsButton, &Button::SetInteractable);
    FadeWith(Model.ShuffleVisible, enabled, *_shufflePanelCanvasGroup);

    _shuffleWaitingPanel.SkipButton->Bind(enabled, Model.SkipShuffleByCurrencyClicked);
    Model.SkipShuffleInteractable.Subscribe(enabled,
                                            [this](bool on) { _shuffleWaitingPanel.Group->Interactable = on; });
    Model.ShuffleSkipPrice.Subscribe(enabled, &_shuffleWaitingPanel, &MetroCountdownPanel::ShowPrice);
    Model.ShuffleLeftTime.Subscribe(enabled, [this](int left) {
        _shuffleWaitingPanel.ShowTime(left, Model.ShuffleEndTime - Model.ShuffleStartTime);
    });
    FadeWith(Model.ShuffleWaitPanelActive, enabled, *_shuffleWaitingPanel.Group);
}

Async<> MetroTrainView::PlayHideAnimation() {
    // Empties both cards before the train leaves, so neither fades in later with the figures of an
    // earlier countdown.
    _waitingPanel.Clear();
    _shuffleWaitingPanel.Clear();
    return Travel("SendOrder", SfxSoundTypes::TrainLeaves);
}

Async<> MetroTrainView::PlayShowAnimation() {
    // The wagons snap shut first, so the train does not roll in with doors left open from its last
    // stay.
    for (const auto& wagon : Model.Slots) wagon->OpenDoorStatus.SetAndNotify(false);
    return Travel("ResultArrived", SfxSoundTypes::TrainArrives);
}

void MetroTrainView::SetHidden() {
    Pose("CarInTrip");
}

void MetroTrainView::SetAtPlatform() {
    Pose("AtPlatform");
}

void MetroTrainView::ForceHidePanels() {
    for (const MetroCountdownPanel* panel : {&_waitingPanel, &_shuffleWaitingPanel}) {
        // A panel whose group is not set is passed over.
        if (!panel->Group) continue;
        panel->Group->Alpha = 0;
        panel->Group->BlocksRaycasts = false;
    }
}

void MetroTrainView::Pose(std::string_view state) {
    // Without this, the timer of an earlier journey could still report its end after the train has
    // taken a new pose.
    _journey.Reset();
    _truckAnimator->Play(state);
}

Async<> MetroTrainView::Travel(std::string_view state, SfxSoundTypes sound) {
    // Pose resets _journey, so it must come before the timer is put into that scope; the other way
    // round the timer would be dropped at once.
    Pose(state);
    jSoundManager->Play(sound, SoundChannel::SoundFX);
    // The lambda holds a copy, and completing it completes the one returned.
    const Async<> over;
    AfterReal(JourneySeconds, {_journey, [over] { over.Complete(); }});
    return over;
}

}  // namespace tarvello
