/*
 * Drives the game from the engine's callbacks. Creation loads the settings and starts the context,
 * while the application itself starts at the end of the first frame, and ticks flow only after
 * that. A pause stamps the time and saves; the resume measures from that stamp and may ask for a
 * reload.
 */
#include "app/TarvelloGameRoot.h"

#include "app/TarvelloGameContext.h"
#include "app/settings/BuildSettingsObject.h"
#include "core/game/ApplicationSignals.h"
#include "core/logging/LoggingSettings.h"
#include "net/cache/ILocalDataManager.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/values/Format.h"

namespace tarvello {

REGISTER_COMPONENTS(TarvelloGameRoot, ApplicationEventsView);

void TarvelloGameRoot::OnCreate() {
    const auto& settings = GetScene().Service<SettingsLibrary>();
    settings.Load<LoggingSettings>("LoggingSettings")->Apply();
    _buildSettings = settings.Load<BuildSettingsObject>("BuildSettings");
    // A first stamp, so a resume with no pause before it measures from creation and not from 0.
    _onApplicationPauseTime = Time::Unix();

    auto& context = Context::AddTo<TarvelloGameContext>(GetScene());
    // Must precede Start, because BindResources dereferences these settings.
    context.BuildSettings = _buildSettings->ConvertToBuildSettings();
    context.Start();
    // While this is null, a pause or a quit is ignored.
    _gameContext = &context;
    StartRoutine(StartAfterFirstFrame());
}

Routine TarvelloGameRoot::StartAfterFirstFrame() {
    co_await EndOfFrame();
    _gameContext->StartApplication();
    // Taken after the start is dispatched; until then the null pointer holds back the ticks of
    // OnUpdate.
    _updateTickSignal = &_gameContext->Binder().Get<UpdateTickSignal>();
}

void TarvelloGameRoot::OnUpdate() {
    if (_updateTickSignal) _updateTickSignal->Dispatch();
}

void TarvelloGameRoot::OnPause(bool paused) {
    if (!_gameContext) return;
    if (!paused) return ReloadAfterLongPause();
    _onApplicationPauseTime = Time::UnixAtFrame();
    SaveLocalData();
}

void TarvelloGameRoot::OnQuit() {
    if (!_gameContext) return;
    _gameContext->Binder().Get<SignalOnApplicationQuit>().Dispatch();
    SaveLocalData();
}

void TarvelloGameRoot::ReloadAfterLongPause() {
    const double elapsed = Time::Unix() - _onApplicationPauseTime;
    const float timeout = _buildSettings->ApplicationPauseTimeout();
    Log::Info("ApplicationPauseElapsedTime: {} and ApplicationPauseTimeout: {}", ToText(elapsed), ToText(timeout));
    // With a timeout of 300, an absence of 120 seconds goes on and one of 300 reloads. The
    // absolute value makes a clock set back by 400 reload too.
    if (std::abs(elapsed) < timeout) return;

    Log::Info("Application was in pause for over {} seconds, restarting the game...", ToText(timeout));
    _gameContext->Binder().Get<SignalReloadApplication>().Dispatch();
}

void TarvelloGameRoot::SaveLocalData() {
    _gameContext->Binder().Get<ILocalDataManager>().SaveData();
}

void ApplicationEventsView::OnPause(bool paused) {
    if (jSignalOnApplicationPause) jSignalOnApplicationPause->Dispatch(paused);
}

}  // namespace tarvello
