/*
 * Checks that disposing of the game services goes on after a failure.
 */
#include <gtest/gtest.h>

#include "app/startup/GameServicesCommands.h"
#include "platform/inject/Injector.h"
#include "support/LogWatch.h"

namespace tarvello {

namespace {

TEST(GameServices, OneThatCannotBeDisposedDoesNotKeepTheLaterOnesRunning) {
    LogWatch log;
    Injector withoutServices;
    // Nothing is bound, so the errors naming several services show that the first failure did not
    // end the run.
    withoutServices.Create<DisposeGameServicesCommand>()->Run({});

    EXPECT_TRUE(log.TakeError("ICitySectorService"));
    EXPECT_TRUE(log.TakeError("ICityAoeService"));
    EXPECT_TRUE(log.TakeError("")) << "and those between them";
}

}  // namespace

}  // namespace tarvello
