#include <csignal>
#include <random>
#include <thread>

#include <sys/wait.h>
#include <unistd.h>

#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

/// A server in a process of its own, which can be killed outright.
class DoomedServer {
public:
    explicit DoomedServer(const ServerOptions& options) {
        int ends[2];
        if (pipe(ends) != 0 || (_process = fork()) < 0) throw std::runtime_error("Cannot start a process");
        if (_process == 0) {
            const LocalServer server(options);
            const int port = server.Port();
            while (write(ends[1], &port, sizeof port) > 0) pause();
            _exit(1);
        }
        close(ends[1]);
        int port = 0;
        if (read(ends[0], &port, sizeof port) <= 0) throw std::runtime_error("The server did not start");
        close(ends[0]);
        Url = "http://127.0.0.1:" + std::to_string(port);
    }

    void Kill() const {
        kill(_process, SIGKILL);
        waitpid(_process, nullptr, 0);
    }

    std::string Url;

private:
    pid_t _process = 0;
};

class CrashTest : public ServerFixture {};

TEST_F(CrashTest, WhateverWasAnsweredOutlivesAKill) {
    Begin();
    const std::string device = Me().DeviceId;
    std::minstd_rand chance(1);
    int sent = 0;
    for (int life = 0; life < 8; ++life) {
        Server.reset();
        const DoomedServer doomed(Options);
        Client game(doomed.Url);
        game.Time = Now;
        game.LogIn(device);
        const auto rename = [&] { return game.Send("PUT /v1/user/city/1", "name=" + std::to_string(++sent)).Status; };
        ASSERT_EQ(rename(), 200);

        std::jthread killer([&, delay = std::chrono::microseconds(chance() % 50'000)] {
            std::this_thread::sleep_for(delay);
            doomed.Kill();
        });
        while (rename() == 200) {
        }
        killer.join();  // Until it is gone, the folder is still its own.

        // The last request got no answer, so it may or may not have been applied.
        Server.emplace(Options);
        EXPECT_THAT(std::stoi(Server->Snapshot(1).CityName), testing::AnyOf(sent - 1, sent));
    }
}

}  // namespace
}  // namespace tarvello::server
