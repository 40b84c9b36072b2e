/*
 * Drives the loading screen from the signals of the start-up. Each milestone gives the bar a new
 * target, and a routine moves it there at a steady pace, so the bar trails the real progress
 * instead of jumping. The routine begun when the game has loaded fills the bar, opens the clouds,
 * hides the panel and sends the post-loading signal. Hints change on a timer of their own, which
 * rests while bundles load.
 */
#include "ui/loader/LoaderPanelMediator.h"

#include "client/resources/ResourceSignals.h"
#include "core/game/ApplicationSignals.h"
#include "model/city/CityLoadingSignals.h"
#include "net/login/AuthorizationSignals.h"
#include "net/transport/SignalOnRequestError.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

constexpr float ProgressPerSecond = 0.15f;
constexpr float ProgressPerBundle = 0.04f;
constexpr int HintCount = 19;
constexpr double HintSeconds = 8;

}  // namespace

void LoaderPanelMediator::Show(const WindowParameter& parameter) {
    UIMediator::Show(parameter);
    // Registered before the animation starts, so that its end is not missed even if it comes at
    // once.
    if (const auto* covered = parameter.Get<Callback<>>()) View().PreloaderCloudShowEnded.AddOnce(*covered);
    View().StartCurrentCloudAnimation(static_cast<bool>(parameter));
    // At a reload the bar waits for the first signal instead.
    if (!parameter) SetProgressValue(0.05f);
}

void LoaderPanelMediator::OnShown() {
    ShowNextHint();

    // The signals are of different types, hence the generic parameter. The progress is captured by
    // value, because the listeners outlive this call.
    const auto milestone = [this](auto& signal, float progress) {
        signal->AddListener(WhileShown(), [this, progress] { SetProgressValue(progress); });
    };
    milestone(jAuthorizationStartedSignal, 0.1f);
    milestone(jAuthorizationSuccessSignal, 0.4f);
    milestone(jBundlesLoadingFinishedSignal, 0.6f);
    milestone(jGameBalanceLoadedSignal, 0.8f);
    milestone(jSignalOnCityMapLoaded, 0.95f);
    jHidePreloaderAfterGameLaunchSignal->AddOnce(WhileShown(), this, &LoaderPanelMediator::OnGameLoaded);

    jBundlesLoadingStartedSignal->AddListener(WhileShown(), this, &LoaderPanelMediator::OnBundlesLoadingStarted);
    jBundleLoadedSignal->AddListener(WhileShown(), this, &LoaderPanelMediator::OnBundleLoaded);
    // The second listener to this signal: the milestone above moves the bar, this one brings the
    // hints back.
    jBundlesLoadingFinishedSignal->AddListener(WhileShown(), this, &LoaderPanelMediator::OnBundlesLoadingFinished);
    // After the last milestone, nothing would set a stopped bar going again.
    jSignalOnRequestError->AddListener(WhileShown(), [this] {
        if (!_isGameLoaded) _climbing.Cancel();
    });
}

void LoaderPanelMediator::OnBundlesLoadingStarted(int total) {
    // The next turn of the hints would otherwise replace the text about the connection.
    _hints.Cancel();
    _totalBundlesForLoading = total;
    View().SetHintsText("LoaderHint/LOADER_HINT_WEAK_CONNECTION");
    View().SetActiveLoadingAssets(true);
    View().SetLoadedAssetsText(fmt::format("0/{}", total));
}

void LoaderPanelMediator::OnBundleLoaded(int loaded) {
    // Counts from where the bar stands, not from the target it was climbing to: at 0.42 the new
    // target is 0.46.
    SetProgressValue(_currentProgress + ProgressPerBundle);
    View().SetLoadedAssetsText(fmt::format("{}/{}", loaded, _totalBundlesForLoading));
}

void LoaderPanelMediator::OnBundlesLoadingFinished() {
    View().SetActiveLoadingAssets(false);
    ShowNextHint();
}

void LoaderPanelMediator::OnGameLoaded() {
    _isGameLoaded = true;
    SetProgressValue(1);
}

void LoaderPanelMediator::SetProgressValue(float progress) {
    // One climb at a time: two would both move the bar, and both would go on to open the clouds.
    _climbing.Cancel();
    // A bundle at 0.98 asks for 1.02. Climb holds the bar at 1, so without this limit its loop
    // would not end.
    _climbing = tarvello::StartRoutine(WhileShown(), Climb(std::min(progress, 1.0f)));
}

// Starts from the current progress: from 0.1 to 0.4 takes two seconds. A target already passed
// skips the first loop, so the bar does not go back. At its target the routine waits in the second
// loop, where the next SetProgressValue cancels it.
Routine LoaderPanelMediator::Climb(float target) {
    while (_currentProgress < target) {
        _currentProgress = Clamp01(_currentProgress + Time::Delta() * ProgressPerSecond);
        View().UpdateProgressbar(_currentProgress);
        co_await EndOfFrame();
    }
    while (!_isGameLoaded) co_await NextFrame();

    View().PlayReverseCloudAnimation();
    // Gives the clouds time to part before the panel goes.
    co_await Seconds(1);
    Hide();
    jSignalPostLoadingAction->Dispatch();
}

void LoaderPanelMediator::ShowNextHint() {
    // The timer first fires after a full interval, so the first hint is set by hand.
    SetHint();
    _hints.Cancel();
    _hints = Every(HintSeconds, {WhileShown(), this, &LoaderPanelMediator::SetHint});
}

void LoaderPanelMediator::SetHint() {
    // The keys are numbered from 1, so 19 hints need a bound of 20.
    View().SetHintsText(fmt::format("LoaderHint/LOADER_HINT_DEFAULT_{}", Random::Range(1, HintCount + 1)));
}

}  // namespace tarvello
