/*
 * Tests how files, the claim on a data folder and stored preferences withstand failures such as
 * blocked writes, killed processes and damaged copies. The tests work on real files in temporary
 * folders, and one forks a real second process. Preferences are kept in a main file and a spare,
 * and either can restore the other.
 */
#include <csignal>

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include "platform/storage/DataFolder.h"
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
    Files::Write(folder.Path() / "taken.999999999.tmp", "left by a process that was killed");
    Files::Write(folder.Path() / "taken/inner", "kept");

    // A folder with something in it cannot be replaced by a file, so this write must fail.
    EXPECT_THAT(ErrorText([&] { Files::Write(folder.Path() / "taken", "x"); }), testing::HasSubstr("taken"));
    EXPECT_EQ(Files::Read(folder.Path() / "taken/inner"), "kept");
    // Only the folder "taken" remains: neither the temporary file of the failed write nor the
    // older one is left.
    EXPECT_EQ(std::distance(fs::directory_iterator{folder.Path()}, {}), 1);
}

TEST(DataFolder, IsOneProcesssOwnUntilThatIsKilled) {
    const TempFolder folder;
    const DataFolder data{folder.Path() / "new"};
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    // The child claims the folder, reports this through the pipe and then sleeps with the claim
    // held. The parent's read waits for that byte, so the two cannot race.
    const pid_t first = fork();
    if (first == 0) {
        const char claimed = data.Claim({});
        while (write(ready[1], &claimed, 1) > 0) pause();
        // Leaves without running destructors, which would delete the folder that the parent is
        // still using.
        _exit(1);
    }
    // With this end open in the parent, the read would block for good if the child died before
    // writing.
    close(ready[1]);
    char claimed = 0;
    EXPECT_EQ(read(ready[0], &claimed, 1), 1);
    EXPECT_TRUE(claimed);
    close(ready[0]);

    int calls = 0;
    // Receives the holder's process number and says yes on the third call. After that the count is
    // past 3, so the next Claim hears only no and has to give up by its time limit.
    const auto answeredAtThird = [&](int process) { return process == first && ++calls == 3; };
    EXPECT_FALSE(data.Claim(answeredAtThird));
    EXPECT_EQ(calls, 3);
    EXPECT_FALSE(data.Claim(answeredAtThird, 0.1)) << "it has waited long enough";

    kill(first, SIGKILL);
    // Waits until the process is really gone, as its claim lasts until then. SIGKILL leaves it no
    // chance to release anything itself.
    waitpid(first, nullptr, 0);
    EXPECT_TRUE(data.Claim({}));
}

TEST(Preferences, OutlastARunInAPrivateFile) {
    const TempFolder folder;
    const fs::path file = folder.Path() / "preferences.json";
    {
        // The block ends the first object before the second one reads the file.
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
    // A value of another type counts as missing and gives the fallback.
    EXPECT_EQ(second.GetInt("name", -1), -1);
    EXPECT_FALSE(second.HasKey("gone"));
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST(Preferences, SurviveTheLossOfEitherCopy) {
    LogWatch log;
    const auto write = [](std::string text) { return [text](const fs::path& copy) { Files::Write(copy, text); }; };
    // Each row has a way to spoil one copy, the error expected in the log, or null for none, and
    // the ending under which a file must exist afterwards. An empty ending means that the copy
    // itself has been restored.
    const struct {
        std::function<void(const fs::path&)> Spoil;
        const char* Error;
        const char* LeftBehind;
    } losses[] = {
        {[](const fs::path& copy) { fs::remove(copy); }, nullptr, ""},
        {write("{}"), nullptr, ""},
        {write(R"({"level": 7, "na)"), "damaged", ".damaged"},
        {[](const fs::path& copy) {
             std::string text = Files::Read(copy).value();
             // Flipping the lowest bit turns the digit 7 into 6. The text is still valid JSON, so
             // only the checksum can reveal the damage.
             text[text.find('7')] ^= 1;
             Files::Write(copy, text);
         },
         "checksum", ".damaged"},
        // Even the tests' administrator cannot read a folder.
        {[](const fs::path& copy) { fs::remove(copy), fs::create_directory(copy); }, "cannot be read", ""},
    };
    for (const auto& [spoil, error, leftBehind] : losses) {
        for (const char* name : {"preferences.json", "preferences.json.spare"}) {
            const TempFolder folder;
            const fs::path file = folder.Path() / "preferences.json";
            Preferences{file}.SetInt("level", 7);
            spoil(folder.Path() / name);
            EXPECT_EQ(Preferences{file}.GetInt("level"), 7);
            EXPECT_TRUE(!error || log.TakeError(error));
            EXPECT_TRUE(fs::exists(folder.Path() / (name + std::string{leftBehind})));
            // Reads again after the repair, which must not have cost the value.
            EXPECT_EQ(Preferences{file}.GetInt("level"), 7);
            std::ignore = log.TakeError("");
        }
    }
}

TEST(Preferences, AreReadWithoutTheirChecksumAndWhenNoCopysIsRight) {
    LogWatch log;
    const TempFolder folder;
    const fs::path file = folder.Path() / "preferences.json";
    Files::Write(file, R"({"level": 7})");
    EXPECT_EQ(Preferences{file}.GetInt("level"), 7);
    // A file without a checksum is accepted, and opening it has added one.
    EXPECT_THAT(Files::Read(file).value(), testing::HasSubstr("checksum"));
    // Both copies now carry a wrong checksum. The value is still used, with an error in the log,
    // because there is no better copy to turn to.
    for (const char* copy : {"", ".spare"}) Files::Write(file.string() + copy, R"({"checksum": 1, "level": 8})");
    EXPECT_EQ(Preferences{file}.GetInt("level"), 8);
    EXPECT_TRUE(log.TakeError("checksum"));
    EXPECT_FALSE(Preferences{file}.HasKey("checksum"));
}

}  // namespace
}  // namespace tarvello
