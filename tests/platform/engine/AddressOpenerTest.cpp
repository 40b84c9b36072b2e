#include "platform/engine/AddressOpener.h"

#include <fstream>
#include <thread>

#include <gmock/gmock.h>

#include "platform/storage/Files.h"
#include "support/LogWatch.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

namespace fs = std::filesystem;

TEST(AddressOpener, TakesOnlyWebAndMailAddressesAndTheGamesOwnPages) {
    const LogWatch log;
    DesktopAddressOpener opener{"true"};
    EXPECT_TRUE(opener.Open("https://example.org/?a=$(b)"));
    EXPECT_TRUE(opener.Open("pages/en/help.html"));
    for (const char* address : {"", "--help", "file:///etc/passwd", "pages/../settings/BuildSettings.json"})
        EXPECT_FALSE(opener.Open(address));
    EXPECT_FALSE(DesktopAddressOpener{"no-such-program"}.Open("https://example.org"));
}

TEST(AddressOpener, GivesTheBrowserASessionOfItsOwnAndNoneOfTheGamesFiles) {
    const TempFolder folder;
    const fs::path browser = folder / "browser";
    const fs::path report = folder / "report";
    Files::Write(browser, fmt::format("#!/bin/sh\n"
                                      "read pid name state parent group session rest < /proc/$$/stat\n"
                                      "{{ echo $((session - $$)); ls -l /proc/$$/fd; }} > {0}.tmp\n"
                                      "mv {0}.tmp {0}\n",
                                      report.string()));
    fs::permissions(browser, fs::perms::owner_all);
    const std::ofstream log{folder / "tarvello.log"};

    EXPECT_TRUE(DesktopAddressOpener{browser.string()}.Open("https://example.org"));
    for (int tries = 0; !fs::exists(report) && tries < 1000; ++tries)
        std::this_thread::sleep_for(std::chrono::milliseconds{10});
    EXPECT_THAT(Files::Read(report).value_or(""),
                AllOf(testing::StartsWith("0\n"), Not(testing::HasSubstr("tarvello.log"))));
}

}  // namespace
}  // namespace tarvello
