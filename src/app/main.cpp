#include <optional>

#include "app/Launch.h"
#include "core/framework/SettingsLibrary.h"
#include "platform/engine/CommandLine.h"
#include "platform/engine/DesktopMessages.h"
#include "platform/engine/Engine.h"
#include "platform/engine/Heap.h"
#include "platform/engine/Window.h"
#include "platform/log/LogFile.h"
#include "platform/storage/DataFolder.h"
#include "server/LocalServer.h"

using namespace tarvello;

int main(int count, char** arguments) try {
    KeepHeapSmall();
    CommandLine options;
    const auto exitCode = options.Parse(count, arguments, "Tarvello: build a city.", "Tarvello " TARVELLO_VERSION);
    if (exitCode) return *exitCode;

    const DataFolder folder = options.DataFolder.empty() ? DataFolder::Default() : DataFolder{options.DataFolder};
    if (!folder.Claim(&Window::CallForward)) {
        fmt::print(stderr, "Tarvello is running already, with its data in {}\n", folder.Path.string());
        return 0;
    }

    const LogFile log{folder / "tarvello.log"};
    std::optional<server::LocalServer> localServer;
    Engine engine{{.Title = "Tarvello",
                   .Version = TARVELLO_VERSION,
                   .DataFolder = folder.Path,
                   .WindowSize = options.WindowSize}};

    engine.Services().BindShared<IDesktopMessages, DesktopMessages>();
    if (options.Console) SettingsOf(engine).Override("ClientSettings", Json::Object{{"DebugConsole", true}});
    if (options.ServerUrl.empty()) {
        localServer.emplace(server::ServerOptions{.DataFolder = folder.Path, .Cheats = options.Console});
        UseServer(engine, "Local", localServer->Url());
    } else {
        UseServer(engine, "Remote " + options.ServerUrl, options.ServerUrl);
    }
    LaunchGame(engine);
    engine.Run();
} catch (const std::exception& error) {
    fmt::print(stderr, "Tarvello cannot run: {}\n", error.what());
    return 1;
}
