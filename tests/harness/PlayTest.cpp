/*
 * Runs the game and its server on one clock, and brings them to points where a test can act.
 * StartGame puts the new player into ServerSetup before Launch, whose first call to Server creates
 * the one server that later launches share. The _answering mutex lets a test hold the server's
 * answers back. TearDown waits for the last answers and compares the two sides.
 */
#include "harness/PlayTest.h"

#include "app/Launch.h"
#include "client/localization/LocalizationMLS.h"
#include "core/framework/SettingsLibrary.h"
#include "core/game/GameLoadingModel.h"
#include "harness/Agreement.h"
#include "net/transport/IServerRequest.h"
#include "platform/storage/Preferences.h"
#include "support/TextFaults.h"

namespace tarvello {

namespace {

constexpr int64_t ServerEpoch = 1'700'000'000;

// Loading is mostly waiting, which passes quicker in long frames.
constexpr double LoadingFrameSeconds = 0.1;

// Most of a frame's time goes into its picture, and nobody looks at it.
constexpr int FramesPerPicture = 8;

// A parsed answer is handed over one a frame, so the queue must stay empty for a few.
constexpr int QuietFrames = 6;

}  // namespace

server::PlayerSetup PlayTest::Settled(server::PlayerSetup player) {
    player.LessonsDone = player.DailyBonusTaken = player.QuestsDone = player.AchievementsDone = true;
    return player;
}

server::LocalServer& PlayTest::Server() {
    if (_server) return *_server;
    if (ServerSetup.DataFolder.empty()) ServerSetup.DataFolder = _serverFolder.Path();
    // Handling that asks for the time stops at this lock while WhileUnanswered holds it. The
    // server must ask from a thread other than the test's, since a std::mutex cannot be locked
    // twice by one thread. Fractions are cut: at 90.7 seconds on the driver's clock the server
    // reads 1,700,000,090.
    ServerSetup.Clock = [this] {
        const std::scoped_lock answering(_answering);
        return ServerEpoch + static_cast<int64_t>(Clock().Monotonic());
    };
    return _server.emplace(ServerSetup);
}

void PlayTest::StartGame(server::PlayerSetup player) {
    ServerSetup.NewPlayers = std::move(player);
    Launch();
    WaitUntilReady();
}

void PlayTest::Launch() {
    if (HasAgreed) Service<Preferences>().SetInt("UserAgreementFlagKey", 1);
    UseServer(GetEngine(), "Local", Server().Url());
    // Overrides are applied anew at each launch, before the game starts, in the order in which the
    // test gave them.
    for (const auto& [name, members] : _overrides) SettingsOf(GetEngine()).Override(name, members);
    GetEngine().FramesPerPicture = FramesPerPicture;
    LaunchGame(GetEngine());
    RunFrames();
}

void PlayTest::WaitUntilReady() {
    WaitUntil(
        "the city to be ready", [this] { return IsReady(); }, 90, LoadingFrameSeconds);
    // A ready city may still have requests open, so their answers are awaited before the test
    // acts.
    WaitForServer();
}

void PlayTest::RestartGame() {
    Restart();
    Launch();
    WaitUntilReady();
}

void PlayTest::WaitForServer() {
    int quiet = 0;
    WaitUntil("the server's answers", [&] {
        // One waiting request sets the count back to 0. The wait ends at the seventh quiet check
        // in a row, as the count must exceed 6.
        quiet = Get<IServerRequest>().IsWaitingRequest() ? 0 : quiet + 1;
        return quiet > QuietFrames;
    });
}

void PlayTest::WhileUnanswered(const std::function<void()>& act) {
    // The lock is taken before the driver stops waiting for the network, and let go after it waits
    // again. The action must not call WaitForServer, because a request stopped at the lock goes on
    // only when this method returns.
    const std::scoped_lock withheld(_answering);
    SetWaitsForNetwork(false);
    act();
    SetWaitsForNetwork(true);
}

void PlayTest::OverrideSettings(std::string name, std::string_view members) {
    _overrides.emplace_back(std::move(name), Json::Parse(members));
}

void PlayTest::ShotInBothLanguages(std::string_view name, const std::function<void()>& show) {
    for (const char* language : {"ar", "en"}) {
        LocalizationMLS::Instance()->ChangeLanguage(language);
        // Runs after the change of language, so that what it opens is made in the new one. English
        // comes last and stays on afterwards.
        if (show) show();
        RunFor(0.5);
        Shot(fmt::format("{}-{}", name, language));
        for (const std::string& fault : OverflowingTexts(Root())) ADD_FAILURE() << language << ": " << fault;
    }
}

bool PlayTest::IsReady() {
    // The context is checked first, because Get dereferences it and a scene may have none.
    return GetScene().FindSystem<Context>() &&
           Get<GameLoadingModel>().LoadingState.Value() == GameLoadingState::GameReady;
}

void PlayTest::TearDown() {
    if (EndsInAgreement && !HasFailure() && _server && IsReady()) {
        // Moves made at the very end may still be on their way, and the snapshot would lack them.
        WaitForServer();
        ExpectAgreement(GetContext().Binder(), _server->Snapshot());
    }
    const std::vector<std::string>& lines = Logged().Lines();
    // These faults are looked for in every test, even a failed one, and only the first line of
    // each kind is reported.
    for (const char* fault : {"Invalid Key: [", "Can't play sound clip ["}) {
        const auto has = [fault](const std::string& line) { return line.find(fault) != std::string::npos; };
        const auto first = std::ranges::find_if(lines, has);
        if (first != lines.end()) ADD_FAILURE() << *first;
    }
}

}  // namespace tarvello
