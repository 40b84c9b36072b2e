/*
 * Starts the program: reads the command line, settles on a data folder, claims it, and runs the
 * engine against a local or a remote server. Play does the work and reports trouble by throwing;
 * main turns an exception into a log line, a message for the player and exit code 1.
 */
#include <csignal>
#include <optional>

#include "app/Launch.h"
#include "app/startup/StartProblem.h"
#include "core/framework/SettingsLibrary.h"
#include "platform/engine/CommandLine.h"
#include "platform/engine/DesktopMessages.h"
#include "platform/engine/Engine.h"
#include "platform/engine/Heap.h"
#include "platform/engine/Window.h"
#include "platform/log/LogFile.h"
#include "platform/storage/DataFolder.h"
#include "server/FolderClaim.h"
#include "server/LocalServer.h"

using namespace tarvello;

namespace {

void Play(const CommandLine& options, const DataFolder& folder) {
    bool isShown = false;
    // Claim reports only whether the folder was taken, so the outcome of raising the other game's
    // window is kept here.
    const auto call = [&](int process) { return isShown = Window::CallForward(process); };
    if (!folder.Claim(call)) {
        const std::string line = fmt::format("Tarvello is running already, with its data in {}", folder.Path.string());
        // If the running game came forward, a log line will do and the program ends with 0;
        // otherwise the exception makes main show the problem.
        if (!isShown) throw server::FolderTaken(line);
        return Log::Error("{}", line);
    }

    // Opened only after the claim, so a second start does not touch the running game's log.
    const LogFile log{folder / "tarvello.log"};
    std::optional<server::LocalServer> localServer;  // First, since most that can go wrong does so here.
    // Declared before the engine and hence destroyed after it, so the server is still there while
    // the engine shuts down.
    if (options.ServerUrl.empty())
        localServer.emplace(server::ServerOptions{.DataFolder = folder.Path, .Cheats = options.Console});
    Engine engine{{.Title = "Tarvello",
                   .Version = TARVELLO_VERSION,
                   .DataFolder = folder.Path,
                   .WindowSize = options.WindowSize}};

    engine.Services().BindShared<IDesktopMessages, DesktopMessages>();
    if (options.Console) SettingsOf(engine).Override("ClientSettings", Json::Object{{"DebugConsole", true}});
    localServer ? UseServer(engine, "Local", localServer->Url())
                : UseServer(engine, "Remote " + options.ServerUrl, options.ServerUrl);
    LaunchGame(engine);
    engine.Run();
}

}  // namespace

int main(int count, char** arguments) {
    KeepHeapSmall();
    std::signal(SIGPIPE, SIG_IGN);  // The reader of its errors may be gone.
    CommandLine options;
    const auto exitCode = options.Parse(count, arguments, "Tarvello: build a city.", "Tarvello " TARVELLO_VERSION);
    // Tests whether there is a code, not its value, so a code of 0 ends the program here too.
    if (exitCode) return *exitCode;

    DataFolder folder{options.DataFolder};
    try {
        // Looked up inside the try, so a failure to find the default folder is reported like any
        // other.
        if (options.DataFolder.empty()) folder = DataFolder::Default();
        Play(options, folder);
        return 0;
    } catch (const std::exception& error) {
        Log::Error("Tarvello cannot run: {}", error.what());
        ShowStartProblem(error, folder);
        return 1;
    }
}
