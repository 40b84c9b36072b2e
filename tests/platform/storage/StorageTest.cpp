#include <gmock/gmock.h>

#include "platform/storage/AddressOpener.h"
#include "platform/storage/Files.h"
#include "platform/storage/Preferences.h"
#include "support/ErrorText.h"
#include "support/LogWatch.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

namespace fs = std::filesystem;

TEST(Files, AFailedWriteNamesTheFileAndLeavesNothingBehind) {
    const TempFolder folder;
    Files::Write(folder.Path() / "taken/inner", "kept");

    EXPECT_THAT(ErrorText([&] { Files::Write(folder.Path() / "taken", "x"); }), testing::HasSubstr("taken"));
    EXPECT_EQ(Files::Read(folder.Path() / "taken/inner"), "kept");
    EXPECT_EQ(std::distance(fs::directory_iterator{folder.Path()}, {}), 1);
}

TEST(Preferences, OutlastARunInAPrivateFile) {
    const TempFolder folder;
    const fs::path file = folder.Path() / "preferences.json";
    {
        Preferences first{file};
        first.SetString("name", "مدينة");
        first.SetInt("level", 7);
        first.SetFloat("volume", 1);
        first.SetInt("gone", 1);
        first.DeleteKey("gone");
    }
    const Preferences second{file};
    EXPECT_EQ(second.GetString("name"), "مدينة");
    EXPECT_EQ(second.GetInt("level"), 7);
    EXPECT_EQ(second.GetFloat("volume"), 1);
    EXPECT_EQ(second.GetInt("name", -1), -1);
    EXPECT_FALSE(second.HasKey("gone"));
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST(Preferences, ADamagedFileIsNamedAndSetAside) {
    LogWatch log;
    const TempFolder folder;
    Files::Write(folder.Path() / "preferences.json", R"({"level": 7, "na)");

    EXPECT_FALSE(Preferences{folder.Path() / "preferences.json"}.HasKey("level"));
    EXPECT_TRUE(log.TakeError("preferences.json"));
    EXPECT_TRUE(fs::exists(folder.Path() / "preferences.json.damaged"));
}

TEST(AddressOpener, TakesOnlyWebAndMailAddresses) {
    const LogWatch log;
    DesktopAddressOpener opener{"true"};
    EXPECT_TRUE(opener.Open("https://example.org/?a=$(b)"));
    for (const char* address : {"", "--help", "file:///etc/passwd"}) EXPECT_FALSE(opener.Open(address));
    EXPECT_FALSE(DesktopAddressOpener{"no-such-program"}.Open("https://example.org"));
}

}  // namespace
}  // namespace tarvello
