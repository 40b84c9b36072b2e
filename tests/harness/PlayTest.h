#pragma once

#include <memory>
#include <mutex>
#include <optional>

#include "core/values/KnownIds.h"
#include "platform/context/Context.h"
#include "platform/json/Json.h"
#include "server/LocalServer.h"
#include "support/Driver.h"

namespace tarvello {

/// The whole game against a local server of its own, both on the driver's clock.
///
///     TEST_F(Taxes, AreCollectedFromTheHud) {
///         StartGame({.Level = 4, .LessonsDone = true, .DailyBonusTaken = true});
///         ClickOn("Hud/population");
class PlayTest : public DriverTest, protected Known {
protected:
    /// A player who is past the lessons and has nothing to be told at the start.
    static server::PlayerSetup Settled(server::PlayerSetup player = {});

    /// Starts the game for a new player, who has accepted the agreement, and waits until the city can be played.
    void StartGame(server::PlayerSetup player = Settled());

    /// Loads the game's scene, as a start of the program does, and waits for nothing.
    void Launch();
    void WaitUntilReady();

    /// Quits, then starts again on the same files and server.
    void RestartGame();

    /// Until every request has been answered and its answer applied.
    void WaitForServer();

    /// Runs the action while the server answers nothing.
    void WhileUnanswered(const std::function<void()>& act);

    /// Holds over a settings file in every later launch: `OverrideSettings("BuildSettings", R"({"LongTouchDuration":
    /// 1})")`.
    void OverrideSettings(std::string name, std::string_view members);

    /// Runs the action in English and in Arabic, and saves the screen as NAME-en and NAME-ar. A text that does not fit
    /// fails the test.
    void ShotInBothLanguages(std::string_view name, const std::function<void()>& show = {});

    /// From the running game's context; a reload makes all of it anew.
    template <class T>
    T& Get(std::string_view name = {}) {
        return GetContext().Binder().Get<T>(name);
    }

    Context& GetContext() { return *GetScene().FindSystem<Context>(); }

    /// Started, with `ServerSetup`, at first use.
    server::LocalServer& Server();

    void TearDown() override;

    bool HasAgreed = true;  ///< To the user agreement, before the first launch.
    server::ServerOptions ServerSetup{.Cheats = true, .Seed = 1, .KeepRequests = true};

    /// A test that leaves the city loaded ends with `ExpectAgreement`, unless it has set the two apart on purpose.
    bool EndsInAgreement = true;

private:
    bool IsReady();

    TempFolder _serverFolder;
    std::mutex _answering;
    std::optional<server::LocalServer> _server;
    std::vector<std::pair<std::string, Json>> _overrides;
};

}  // namespace tarvello
