#pragma once

#include "ui/framework/UIMediator.h"
#include "ui/loader/LoaderPanelView.h"

namespace tarvello {

struct AuthorizationStartedSignal;
struct AuthorizationSuccessSignal;
struct BundleLoadedSignal;
struct BundlesLoadingFinishedSignal;
struct BundlesLoadingStartedSignal;
struct GameDataLoadedSignal;
struct HidePreloaderAfterGameLaunchSignal;
struct SignalOnCityMapLoaded;
struct SignalOnRequestError;
struct SignalPostLoadingAction;

/// Lets the loader's bar climb from milestone to milestone of the start-up, then opens the clouds and hands over to the
/// post-loading actions. At a reload its parameter is a `Callback<>`, run once the clouds have closed.
class LoaderPanelMediator final : public UIMediator<LoaderPanelView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void OnHidden() override { _currentProgress = 0; }

    void OnBundlesLoadingStarted(int total);
    void OnBundleLoaded(int loaded);
    void OnBundlesLoadingFinished();
    void OnGameLoaded();

    void SetProgressValue(float progress);
    Routine Climb(float target);
    void ShowNextHint();
    void SetHint();

    Inject<AuthorizationStartedSignal> jAuthorizationStartedSignal{this};
    Inject<AuthorizationSuccessSignal> jAuthorizationSuccessSignal{this};
    Inject<BundlesLoadingStartedSignal> jBundlesLoadingStartedSignal{this};
    Inject<BundleLoadedSignal> jBundleLoadedSignal{this};
    Inject<BundlesLoadingFinishedSignal> jBundlesLoadingFinishedSignal{this};
    Inject<GameDataLoadedSignal> jGameBalanceLoadedSignal{this};
    Inject<SignalOnCityMapLoaded> jSignalOnCityMapLoaded{this};
    Inject<HidePreloaderAfterGameLaunchSignal> jHidePreloaderAfterGameLaunchSignal{this};
    Inject<SignalOnRequestError> jSignalOnRequestError{this};
    Inject<SignalPostLoadingAction> jSignalPostLoadingAction{this};

    float _currentProgress = 0;
    int _totalBundlesForLoading = 0;
    bool _isGameLoaded = false;
    Subscription _hints;
    Subscription _climbing;
};

}  // namespace tarvello
