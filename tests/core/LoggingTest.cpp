/*
 * Checks which messages pass the channel filter, with which prefix, and what a command logs as it
 * runs.
 */
#include "core/logging/Logging.h"

#include <gmock/gmock.h>

#include "core/framework/AGameCommand.h"
#include "platform/inject/Injector.h"
#include "support/LogWatch.h"

namespace tarvello {
namespace {

struct WaitCommand : AGameCommand {
    // The command stays retained until the test calls Release, which gives the third line.
    void Execute() override { Retain(); }
};

TEST(Logging, WritesOnlyActiveChannelsEachInItsColour) {
    using enum LoggingChannel;
    LogWatch log;
    Logging::Initialize(Debug | Core, {{Core, "00AA00"}});

    Logging::LogError(Network, "dropped");
    // One active channel is enough, and the prefix still names both. Debug was given no colour, so
    // black is used.
    Logging::Log(Debug | Network, "both");
    const auto command = Injector{}.Create<WaitCommand>();
    command->Run({});
    command->Release();

    const std::string prefix = "<color=#00AA00><b>[Core]</b></color> <color=green>Command:</color><b>WaitCommand</b> ";
    EXPECT_THAT(log.Lines(), testing::ElementsAre("<color=#000000><b>[Debug, Network]</b></color> both",
                                                  prefix + "execute.", prefix + "retained.", prefix + "released."));
}

}  // namespace
}  // namespace tarvello
