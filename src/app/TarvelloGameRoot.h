#pragma once

#include <memory>

#include "platform/context/View.h"

namespace tarvello {

class BuildSettingsObject;
class TarvelloGameContext;
struct SignalOnApplicationPause;
struct UpdateTickSignal;

/// Brings the game up: makes and starts the context, starts the application after the first frame, and turns the
/// frames, the pauses and the quitting into signals.
class TarvelloGameRoot final : public Component {
private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

    Routine StartAfterFirstFrame();
    void ReloadAfterLongPause();
    void SaveLocalData();

    std::shared_ptr<BuildSettingsObject> _buildSettings;
    TarvelloGameContext* _gameContext = nullptr;
    UpdateTickSignal* _updateTickSignal = nullptr;
    double _onApplicationPauseTime = 0;
};

/// Tells the rest of the game of a pause.
class ApplicationEventsView final : public View {
private:
    void OnPause(bool paused) override;

    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};
};

}  // namespace tarvello
