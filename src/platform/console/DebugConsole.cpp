/*
 * Shows and hides a `ConsoleWindow` at a key press and runs one page of it per frame. `_chosen`
 * picks the page: null gives the list of commands, anything else the controls of that command. The
 * window exists only while the console is shown.
 */
#include "platform/console/DebugConsole.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/engine/Screen.h"
#include "platform/input/Input.h"
#include "platform/json/Fields.h"
#include "platform/render/RenderWorld.h"
#include "platform/scene/Scene.h"

namespace tarvello {

REGISTER_COMPONENTS(DebugConsole);

void DebugConsole::Describe(Fields& fields) {
    fields("Blocker", _blocker);
}

void DebugConsole::Show() {
    if (IsShown()) return;
    Scene& scene = GetScene();
    _window = std::make_unique<ConsoleWindow>(scene.Service<AssetLibrary>().ReadFile("fonts/Quicksand-Bold.ttf"),
                                              scene.Service<Screen>().Size());
    // Comes after the window is made, because `Draw` uses it unchecked; `Hide` goes the other way
    // round.
    scene.System<RenderWorld>().AddOverlay(*this);
    if (_blocker) _blocker->SetActive(true);
}

void DebugConsole::Hide() {
    if (!IsShown()) return;
    GetScene().System<RenderWorld>().RemoveOverlay(*this);
    if (_blocker) _blocker->SetActive(false);
    _window.reset();
    _chosen = nullptr;
}

void DebugConsole::OnUpdate() {
    const Input& input = GetScene().Service<Input>();
    if (input.WentDown(OpeningKey)) IsShown() ? Hide() : Show();
    if (!IsShown()) return;

    bool isDone = false;
    const std::string heading = _chosen ? _chosen->Title : "Debug console (F1)";
    // The page only reports that it is done, since hiding here would destroy the window in the
    // middle of its frame.
    _window->Run(input, GetScene().Service<Screen>().Size(), heading, [&] { isDone = ShowPage(); });
    if (isDone) Hide();
}

bool DebugConsole::ShowPage() {
    if (!_chosen) {
        for (const auto& command : _commands) {
            if (_window->Entry(command->Title)) _chosen = command.get();
        }
        return false;
    }

    // One that throws is not run again.
    ConsoleCommand* command = std::exchange(_chosen, nullptr);
    if (command->Execute(*_window)) return true;
    // Unless the player goes back, the command is put back to run again in the next frame.
    if (!_window->Entry("< Back")) _chosen = command;
    return false;
}

}  // namespace tarvello
