/*
 * Drives a whole engine through focus loss, pauses and restarts, and checks what components hear
 * and what becomes of requests under way. A `Witness` in the scene writes each event into a list
 * owned by the test, which therefore has to outlive the scene. The last two tests need no engine:
 * they check the command line's window sizes and the choice of refreshes per frame.
 */
#include "platform/engine/Engine.h"

#include <atomic>

#include <gmock/gmock.h>

#include "platform/engine/CommandLine.h"
#include "platform/engine/FramePacer.h"
#include "platform/http/HttpClient.h"
#include "platform/reactive/Time.h"
#include "platform/storage/Preferences.h"
#include "support/Driver.h"
#include "support/ErrorText.h"
#include "support/LoopbackPeer.h"

namespace tarvello {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Witness final : Component {
    void OnUpdate() override {
        if (GetScene().Service<Input>().MouseWentUp()) Heard->push_back("up");
    }
    void OnPause(bool paused) override { Heard->push_back(paused ? "pause" : "resume"); }
    void OnFocus(bool focused) override { Heard->push_back(focused ? "focus" : "blur"); }
    void OnQuit() override { Heard->push_back("quit"); }
    // Works only if the preferences still exist while the scene is being destroyed; the test reads
    // the value back after the restart.
    void OnDestroy() override { GetScene().Service<Preferences>().SetInt("farewells", 1); }

    std::vector<std::string>* Heard = nullptr;
};

using EngineTest = DriverTest;

TEST_F(EngineTest, LosingTheFocusIsNoPauseAndServicesOutlastTheScene) {
    std::vector<std::string> heard;
    Root().CreateChild().Add<Witness>().Heard = &heard;

    Press({10, 10});
    SetFocused(false);
    // The repeated loss must not bring a second "blur". The button that `Press` left down is let
    // go, which gives the "up".
    SetFocused(false);
    EXPECT_THAT(heard, ElementsAre("blur", "up"));

    heard.clear();
    // Ten minutes of pause count in unscaled time but hardly move the scaled clock.
    Pause(600);
    EXPECT_LT(Time::Now(), 1);
    EXPECT_GT(Time::Unscaled(), 600);

    Restart();
    EXPECT_THAT(heard, ElementsAre("pause", "resume", "quit"));
    EXPECT_EQ(Service<Preferences>().GetInt("farewells"), 1);
}

TEST_F(EngineTest, RequestsGoOnWhileItIsPausedAndThroughItsEnd) {
    std::atomic<int> received = 0;
    const auto answer = [&](LoopbackPeer& self) {
        // Adds 1 only when the whole head has come, up to its blank line.
        received += self.ReadHead().ends_with("\r\n\r\n");
        self.Write("HTTP/1.1 200 OK\r\n\r\n");
    };
    LoopbackPeer first{answer};
    LoopbackPeer second{answer};
    int answered = 0;
    const auto send = [&](const LoopbackPeer& peer) {
        Service<IHttpClient>().Send(HttpRequest::Get(peer.Address("http")), {Root(), [&] { ++answered; }});
    };

    send(first);
    GetEngine().SetPaused(true);
    // Frames go on while paused, for at most 500 x 10 ms, until the peer has the request. The
    // callback still has to wait, so `answered` stays 0.
    for (int tries = 0; received == 0 && tries < 500; ++tries) {
        GetEngine().RunFrame();
        std::this_thread::sleep_for(std::chrono::milliseconds{10});
    }
    EXPECT_EQ(received, 1);
    EXPECT_EQ(answered, 0);

    GetEngine().SetPaused(false);
    send(second);
    // Restarting right after the second send leaves no frame in between, so the ending engine
    // itself must see both answers delivered.
    Restart();
    EXPECT_EQ(answered, 2);
}

TEST_F(EngineTest, AWaitInVainSaysWhatAndWhere) {
    WaitUntil("a second has passed", [] { return Time::Now() >= 1; });
    // The condition is looked at once a frame, so the wait may overshoot by one frame; the extra
    // hundredth allows for rounding.
    EXPECT_NEAR(Time::Now(), 1, FrameSeconds * 1.01);

    Log::Info("the last words");
    const std::string failure = ErrorText([this] {
        WaitUntil(
            "pigs fly", [] { return false; }, 0.1);
    });
    EXPECT_THAT(failure, AllOf(HasSubstr("EngineTest.cpp"), HasSubstr("until pigs fly"), HasSubstr("the last words")));
}

TEST(CommandLine, TakesOnlySizesThatAWindowCanHave) {
    for (const auto& [size, isTaken] : {std::pair{"640x360", true}, {"639x360", false}, {"1280", false}, {"", false}}) {
        testing::internal::CaptureStderr();
        const char* const arguments[] = {"tarvello", "--size", size};
        // `Parse` yields something that counts as false when the arguments are accepted, hence the
        // negation.
        EXPECT_EQ(!CommandLine{}.Parse(3, arguments, "", ""), isTaken) << size;
        testing::internal::GetCapturedStderr();
    }
}

TEST(FramePacer, EveryFrameIsShownForAsManyRefreshes) {
    // At 144 Hz each frame stays for 2 refreshes, which makes 72 frames a second; at 100 Hz it
    // makes 50. An unknown rate of 0 still gives 1, never 0.
    for (const auto& [refreshRate, refreshes] :
         {std::pair{0, 1}, {59, 1}, {60, 1}, {75, 1}, {90, 1}, {100, 2}, {119, 2}, {144, 2}, {165, 2}, {240, 4}}) {
        EXPECT_EQ(FramePacer::RefreshesPerFrame(refreshRate, 60), refreshes) << refreshRate;
    }
    EXPECT_EQ(FramePacer::RefreshesPerFrame(144, 0), 1) << "The display's own pace";
}

}  // namespace
}  // namespace tarvello
