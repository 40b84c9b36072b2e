/*
 * Shows how far a construction has come and offers to finish it for a price. StartTiming binds the
 * bar to a view and fills it once, Show subscribes it to the server's ticks, and each tick runs
 * UpdateView. The skip offer is a second state on top: TurnSpeedUpButton opens it, and Hide or the
 * start of placing closes it. Two scopes hold what lasts only while the bar is visible or the
 * offer is open.
 */
#include "mapview/floating/ConstructionProgressBar.h"

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "core/time/ITimer.h"
#include "core/utilities/UiUtilities.h"
#include "mapview/MapObjectView.h"
#include "model/attentions/IBuildingAttentionsController.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/construction/IConstructionController.h"
#include "model/prices/ISkipIntervalsData.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/widgets/PriceButton.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ConstructionProgressBar);

}  // namespace

void ConstructionProgressBar::Describe(Fields& fields) {
    fields("Slider", _slider)("SpeedUpButton", _speedUpButton)("BuildNameLabel", _buildNameLabel);
    fields("FillArea", _fillArea)("TimeLabel", _timeLabel);
}

void ConstructionProgressBar::OnPop() {
    MapFollower::OnPop();
    _fillArea->SetFillAmount(0);
    // The listener belongs to the lease, so it is added anew each time the bar leaves the pool.
    _speedUpButton->SignalOnButtonClick.AddListener(Lease(), [this] { OnSpeedUp(); });
}

void ConstructionProgressBar::OnPush() {
    // An open payment prompt is withdrawn first, then the bar is hidden; the base comes last and
    // drops the target.
    ConstructionFinished();
    Hide();
    MapFollower::OnPush();
}

void ConstructionProgressBar::StartTiming(MapObjectView& target) {
    Follow(target);
    const IMapObject& model = *target.MapObjectModel();
    _duration =
        static_cast<int>(jBuildingService->GetBuildingTimeMultiplier(model) * static_cast<float>(model.BuildMaxTime));
    // Without this, a new building with the same time left as the last one would keep the old text
    // and fill.
    _cachedTimeLeft.reset();
    UpdateView();
}

void ConstructionProgressBar::Show() {
    GetNode().SetActive(true);
    // Resetting first leaves one tick listener even if Show is called twice.
    _whileVisible.Reset();
    jServerTimeTickSignal->AddListener(_whileVisible, [this] { UpdateView(); });
}

void ConstructionProgressBar::Hide() {
    _whileVisible.Reset();
    ShowSkipButton(false);
    GetNode().SetActive(false);
}

void ConstructionProgressBar::UpdateView() {
    if (!Target()) return;
    SetProgressBarVisibility(!IsPlacing());

    const int left = std::max(Target()->MapObjectModel()->CurrentConstructTime(), 0);
    // The text and fill are written only when the whole second has changed. An empty cache differs
    // from any number, so the first update after StartTiming always writes.
    if (std::exchange(_cachedTimeLeft, left) != left) {
        _timeLabel->SetText(UiUtilities::GetFormattedTimeFromSeconds(left));
        _fillArea->SetFillAmount(1 - Share(left, _duration));
    }
    // The price depends on the time left, so an open offer is priced again on each update.
    if (_isShowButtonEnabled) ShowPrice();
}

void ConstructionProgressBar::SetProgressBarVisibility(bool status) {
    _slider->SetActive(status);
    // Placing closes the offer for good: when the slider comes back, the button stays hidden until
    // it is turned on again.
    if (!status && _isShowButtonEnabled) TurnSpeedUpButton(false);
}

void ConstructionProgressBar::TrySetActiveSkipButton() {
    if (IsPlacing()) return;
    jUIManager->HideAll();
    TurnSpeedUpButton(true);
}

void ConstructionProgressBar::TurnSpeedUpButton(bool enable) {
    // This comes before HideAttentions because it resets the scope that keeps the attentions
    // hidden; the other way round, they would be released at once. Turning the button on needs a
    // target, which the steps below use unchecked.
    ShowSkipButton(enable);
    if (!enable) return;

    FocusOnBuilding();
    jBuildingAttentionsController->HideAttentions(_whileSkipOffered);
    GetNode().SetAsLastSibling();
    jSignalOnFastFinishButtonActivated->Dispatch(*Target());
    ShowPrice();
    _buildNameLabel->SetText(ToUpper(Target()->MapObjectModel()->Name()));
}

void ConstructionProgressBar::ShowSkipButton(bool shown) {
    _whileSkipOffered.Reset();
    _isShowButtonEnabled = shown;
    _speedUpButton->GetNode().SetActive(shown);
    _buildNameLabel->GetNode().SetActive(shown);
}

void ConstructionProgressBar::ShowPrice() {
    if (const auto building = Building()) _speedUpButton->SetPrice(GetSkipPrice(*building));
}

// The touch that is still held must not end as a tap on whatever the camera brings under it.
void ConstructionProgressBar::FocusOnBuilding() {
    jGameCamera->FocusOnMapObject(*Target()->MapObjectModel());
    jSignalOnMapMovedUnderTouch->Dispatch();
}

int ConstructionProgressBar::GetSkipPrice(const IMapBuilding& building) const {
    return jSkipIntervalsData->GetCurrencyForTime(building.CurrentConstructTime());
}

void ConstructionProgressBar::OnSpeedUp() {
    const auto building = Building();
    if (!building) return;
    // The price goes in as a function, so it is worked out when the prompt asks and not fixed at
    // the click. Both functions hold the building by shared pointer, which keeps it alive while
    // the prompt is open, even if the bar has gone back to its pool.
    jPlayerPrompts->ConfirmSkip([=, this] { return GetSkipPrice(*building); },
                                {this, [building] { building->SkipConstructionTimer(); }}, _onPayedOperationNotActual);
}

void ConstructionProgressBar::ConstructionFinished() {
    _onPayedOperationNotActual->Dispatch();
}

std::shared_ptr<IMapBuilding> ConstructionProgressBar::Building() const {
    // Null both without a target and when the model is no IMapBuilding, so callers need a single
    // check.
    return Target() ? Target()->MapObjectModel()->As<IMapBuilding>() : nullptr;
}

bool ConstructionProgressBar::IsPlacing() const {
    return jConstructionController->IsBuildModeEnabled() || jConstructionController->IsRoadBuildingMode();
}

}  // namespace tarvello
