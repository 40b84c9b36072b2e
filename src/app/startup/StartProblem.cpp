/*
 * Opens a small engine of its own to show why the game could not start. TermFor picks a localized
 * reason, from the exception's type first and then from the folder's write error; the window shows
 * it with a detail line and a button that quits. If the window itself fails with an exception, a
 * plain message takes its place.
 */
#include "app/startup/StartProblem.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/engine/Engine.h"
#include "platform/engine/Window.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Preferences.h"
#include "platform/templates/TemplateLibrary.h"
#include "server/FolderClaim.h"

namespace tarvello {
namespace {

const char* TermFor(const std::exception& error, const DataFolder& folder) {
    if (dynamic_cast<const server::FolderTaken*>(&error)) return "UICommon/START_PROBLEM_TAKEN";
    const std::error_code obstacle = folder.WriteError();
    // A used-up quota counts as a full disk. It is compared by its raw number, as std::errc has no
    // name for it.
    if (obstacle == std::errc::no_space_on_device || obstacle.value() == EDQUOT) return "UICommon/START_PROBLEM_FULL";
    return obstacle ? "UICommon/START_PROBLEM_FOLDER" : nullptr;
}

/// The one that he has chosen in the game, or else the machine's.
void UsePlayersLanguage(Engine& engine) {
    auto& terms = engine.Services().Get<TermStore>();
    const std::string code = engine.Services().Get<Preferences>().GetString(
        LocalizationMLS::DefLangPrefs, engine.Services().Get<Application>().DeviceLanguage);
    // A language that the terms do not have is ignored, and the store keeps its current one.
    if (std::ranges::count(terms.Codes(), code)) terms.SetCode(code);
}

}  // namespace

void ShowStartProblem(const std::exception& error, const DataFolder& folder) noexcept try {
    Window::MakeWayForCallers();  // Whoever starts the game again may have made some room.
    Engine engine{{.Title = "Tarvello", .DataFolder = folder.Path, .WindowSize = Vec2i{960, 540}}};
    UsePlayersLanguage(engine);
    engine.GetStage().Load([&](Scene& scene) {
        const Node& screen = scene.Service<TemplateLibrary>().Instantiate("ui/StartProblem", scene.Root());
        const char* term = TermFor(error, folder);
        if (term) screen.Find("reason")->Require<Label>().SetTerm(term);
        // A known reason concerns the folder, so its path is the useful detail; without one, the
        // error's own text is shown.
        screen.Find("detail")->Require<Label>().SetText(term ? folder.Path.string() : error.what());
        screen.Find("close")->Require<Button>().OnClick.AddListener(
            &engine, [&engine] { engine.Services().Get<Application>().Quit(); });
    });
    engine.Run();
} catch (const std::exception&) {
    // Reports the original `error`, not the exception just caught.
    Window::ShowMessage("Tarvello", error.what());
}

}  // namespace tarvello
