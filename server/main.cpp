/*
 * Runs the game server as a command-line program: it reads the options, starts the server and
 * sleeps until it is interrupted. The main thread does no serving itself; it only waits for a
 * signal while the server object lives. An exception on the way is printed and becomes exit code
 * 1.
 */
#include <csignal>
#include <exception>

#include <CLI/CLI.hpp>
#include <fmt/format.h>

#include "server/LocalServer.h"

namespace {

using namespace tarvello::server;

/// What cannot be written, for whatever reason, stops nobody.
void Print(std::FILE* file, const std::string& line) {
    std::fputs((line + '\n').c_str(), file);
    // Output to a pipe is buffered, so without the flush a waiting reader would not see the line
    // yet.
    std::fflush(file);
}

void ReportRefusal(const LoggedRequest& request) {
    if (request.Reason.empty()) return;
    Print(stderr, fmt::format("{} {} -> {}: {}", request.Method, request.Path, request.Status, request.Reason));
}

void ServeUntilInterrupted(const ServerOptions& options) {
    std::signal(SIGPIPE, SIG_IGN);  // The reader of its reports may be gone.
    // Blocked before any thread starts, so that only sigwait sees them.
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGINT);
    sigaddset(&signals, SIGTERM);
    // New threads inherit this mask, so it must be set before the server is constructed.
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);

    const LocalServer server(options);
    Print(stdout, fmt::format("Listening on {}", server.Url()));
    int received = 0;
    // Either signal ends the wait and which one came does not matter; leaving the scope then
    // destroys the server.
    sigwait(&signals, &received);
}

}  // namespace

int main(int argc, char** argv) {
    ServerOptions options{.OnAnswered = ReportRefusal};
    CLI::App app("The Tarvello game server.");
    app.set_version_flag("--version", options.GameVersion);
    app.add_option("--port", options.Port, "The port to listen on; 0 takes a free one")->check(CLI::Range(0, 65535));
    app.add_option("--data-dir", options.DataFolder, "The folder that keeps the players")->required();
    app.add_option("--host", options.Host, "The address to listen on")->capture_default_str();
    app.add_flag("--cheats", options.Cheats, "Accept the cheats of the debug console");
    // Returns from main by itself on a bad option, and also after printing the help or the
    // version.
    CLI11_PARSE(app, argc, argv);

    try {
        ServeUntilInterrupted(options);
    } catch (const std::exception& error) {
        Print(stderr, error.what());
        return 1;
    }
}
