/*
 * Hands addresses to DesktopAddressOpener with ordinary shell programs in the browser's role and
 * checks what the player is told when nothing opens them. `PlaceAfterFailure` launches, waits for
 * the child to end and then runs the stage, so the callback has had its chance before the result
 * is read. The last test uses a script that reports on its own process.
 */
#include "platform/engine/AddressOpener.h"

#include <fstream>
#include <thread>

#include <gmock/gmock.h>
#include <sys/wait.h>

#include "platform/storage/Files.h"
#include "support/StageTest.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

namespace fs = std::filesystem;

class AddressOpener : public StageTest {
protected:
    /// Where the player is sent when `program` should open the address; empty when that has worked.
    std::string PlaceAfterFailure(const char* program, const std::string& address) {
        DesktopAddressOpener opener{program};
        std::string found;
        opener.Open(address, {_test, [&](const std::string& place) { found = place; }});
        // WNOWAIT leaves the ended child waitable, so its exit status can still be collected after
        // this line. With no child at all, as for a refused address, waitid fails at once instead
        // of blocking.
        siginfo_t ended;
        waitid(P_ALL, 0, &ended, WEXITED | WNOWAIT);
        RunFor(1);
        return found;
    }

    Scope _test;
};

TEST_F(AddressOpener, TakesOnlyWebAndMailAddressesAndTheGamesOwnPages) {
    for (const char* address : {"https://example.org/?a=$(b)", "pages/en/help.html"})
        EXPECT_EQ(PlaceAfterFailure("true", address), "");
    // "true" would succeed, so getting the address back shows that it was refused beforehand. The
    // last one begins with "pages/" but climbs out of that folder.
    for (const char* address : {"--help", "file:///etc/passwd", "pages/../settings/BuildSettings.json"})
        EXPECT_EQ(PlaceAfterFailure("true", address), address);
}

TEST_F(AddressOpener, SaysWhereToLookWhenNothingOpensIt) {
    for (const char* program : {"false", "no-such-program"}) {
        EXPECT_EQ(PlaceAfterFailure(program, "https://example.org"), "https://example.org");
        EXPECT_EQ(PlaceAfterFailure(program, "mailto:help@example.org?subject=Help"), "help@example.org");
        EXPECT_TRUE(fs::exists(PlaceAfterFailure(program, "pages/en/help.html")));
    }
}

TEST_F(AddressOpener, GivesTheBrowserASessionOfItsOwnAndNoneOfTheGamesFiles) {
    const TempFolder folder;
    const fs::path browser = folder / "browser";
    const fs::path report = folder / "report";
    // The sixth field of the stat line is the session, so `session - $$` is 0 when the script
    // leads its own. Renaming the finished report keeps the loop below from reading half of it.
    Files::Write(browser, fmt::format("#!/bin/sh\n"
                                      "read pid name state parent group session rest < /proc/$$/stat\n"
                                      "{{ echo $((session - $$)); ls -l /proc/$$/fd; }} > {0}.tmp\n"
                                      "mv {0}.tmp {0}\n",
                                      report.string()));
    fs::permissions(browser, fs::perms::owner_all);
    // Kept open during the launch, so that an inherited descriptor would show up in the listing.
    const std::ofstream log{folder / "tarvello.log"};

    DesktopAddressOpener{browser.string()}.Open("https://example.org", {});
    for (int tries = 0; !fs::exists(report) && tries < 1000; ++tries)
        std::this_thread::sleep_for(std::chrono::milliseconds{10});
    EXPECT_THAT(Files::Read(report).value_or(""),
                AllOf(testing::StartsWith("0\n"), Not(testing::HasSubstr("tarvello.log"))));
}

}  // namespace
}  // namespace tarvello
