/*
 * Damages a player database and its backup copy in many ways, then starts the server on them and
 * compares the city names that two players get back. The file is prepared with the name "new" and
 * the copy with "old", so a name tells where a player's data came from. Cities starts and stops
 * the server around its requests, which leaves the files free to be edited between calls. Broken
 * sectors are played by a read function put into SQLite, steered by the set Unreadable.
 */
#include <fstream>

#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include "server/ServerFixture.h"
#include "server/base/Text.h"
#include "server/store/Database.h"

namespace tarvello::server {
namespace {

namespace fs = std::filesystem;

std::set<ino_t> Unreadable;  // the files that lie on broken sectors

// Takes the place of SQLite's own read. It gets a descriptor and no path, so it knows the files by
// inode, which stays the same when a file is rewritten in place.
ssize_t ReadAroundThem(int file, void* bytes, size_t size, off_t from) {
    struct stat about {};
    fstat(file, &about);
    if (!Unreadable.contains(about.st_ino)) return pread(file, bytes, size, from);
    errno = EIO;
    return -1;
}

void MakeUnreadable(const fs::path& file) {
    struct stat about {};
    stat(file.c_str(), &about);
    Unreadable.insert(about.st_ino);
    // The hook goes into the default VFS of the whole process and stays there. Clearing Unreadable
    // is what makes the files readable again.
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    files->xSetSystemCall(files, "pread64", reinterpret_cast<sqlite3_syscall_ptr>(ReadAroundThem));
}

/// Changes one bit of the letter that `find` gives of the file's content.
void FlipAt(const fs::path& file, const std::function<size_t(const std::string& content)>& find) {
    std::string content = ReadFile(file).value();
    // The lowest bit turns w into v, so "new" becomes "nev" and the JSON still parses. A quote
    // becomes # and breaks it.
    content.at(find(content)) ^= 1;
    std::ofstream(file) << content;
}

/// The same for what follows the texts, each looked for behind the one before.
void Flip(const fs::path& file, const auto&... texts) {
    // Flip(File, idle, letter) finds the idle player's device, then his city name behind it, and
    // so hits the w of "new".
    FlipAt(file, [&](const std::string& content) {
        size_t place = 0;
        ((place = content.find(texts, place) + std::string_view(texts).size()), ...);
        return place;
    });
}

class DamageTest : public ServerFixture {
protected:
    /// The names of both players' cities. "!" says that his login spoke of restoring.
    std::vector<std::string> Cities(const std::string& newName = "") {
        std::vector<std::string> names;
        Server.emplace(Options);
        for (const char* device : {"busy", "idle"}) {
            Client game(Server->Url());
            game.Time = Now;
            const Json login = game.LogIn(device);
            const std::string id = login["id"].Text();
            if (!newName.empty()) game.Send("PUT /v1/user/city/" + id, "name=" + newName);
            names.push_back(Server->Snapshot(std::stoi(id)).CityName + (login["restored"].IsNull() ? "" : "!"));
        }
        // Closes the database, as the tests go on to overwrite, cut or delete its files.
        Server.reset();
        return names;
    }

    const fs::path File = Folder.Path / "players.sqlite";
    const fs::path Copy = Folder.Path / "players.sqlite.copy";
    const fs::path Damaged = Folder.Path / "players.sqlite.damaged";
};

TEST_F(DamageTest, CostsOnlyWhomItStrikesTheTimeSinceTheLastCopy) {
    const std::string start = Cities().front();
    Cities("old");
    const std::string oldCopy = ReadFile(Copy).value();
    Cities("new");
    Database(File).Run("VACUUM");  // Damage to what is left of older documents would do no harm.
    const std::string newFile = ReadFile(File).value();

    const std::string busy = R"("device_id":"busy")", idle = R"("device_id":"idle")";
    const std::string quote = R"("city_name":)", letter = R"("city_name":"ne)", oldLetter = R"("city_name":"ol)";
    // His row names it ahead of the document, and an index elsewhere.
    const auto deviceOfRow = [&](const std::string& content) { return content.rfind("idle", content.find(idle)); };
    const auto run = [this](const std::string& sql) { Database(File).Run(sql); };
    const auto putBack = [this] {
        Database players(File);
        players.Run("ATTACH ? AS backup", {Copy.native()});
        players.Run("INSERT OR REPLACE INTO players SELECT * FROM backup.players WHERE device_id = 'idle'");
    };
    const auto breakOthersPage = [&] {
        // Adds the ids 100 to 399, then clears the first byte of the page that holds the last of
        // them. Dividing and multiplying by 4096 rounds down to the start of a page: 50000 gives
        // 49152. That byte tells SQLite the kind of page.
        run("WITH RECURSIVE ids AS (SELECT 100 AS id UNION ALL SELECT id + 1 FROM ids LIMIT 300) "
            "INSERT INTO players SELECT id, 'other' || id, NULL, json_object('id', id), NULL FROM ids");
        std::string content = ReadFile(File).value();
        content.at(content.find(R"({"id":399})") / 4096 * 4096) = 0;
        std::ofstream(File) << content;
    };
    // The names are those of busy, then idle. "old!" came from the copy and was announced. "nev"
    // shows that a wrong letter is kept when there is no copy to compare with, and start with "!"
    // that an unreadable document without a copy begins anew. Edits made through SQL count as
    // intended, so they bring no "!".
    const struct {
        const char* What;
        std::function<void()> Strike;
        std::vector<std::string> Cities;
    } cases[] = {
        {"a letter", [&] { Flip(File, idle, letter); }, {"new", "old!"}},
        {"a quote", [&] { Flip(File, idle, quote); }, {"new", "old!"}},
        {"a letter of his device", [&] { FlipAt(File, deviceOfRow); }, {"new", "old!"}},
        {"a letter, no copy", [&] { Flip(File, idle, letter), fs::remove(Copy); }, {"new", "nev"}},
        {"a quote, no copy", [&] { Flip(File, idle, quote), fs::remove(Copy); }, {"new", start + "!"}},
        {"a letter in both", [&] { Flip(File, idle, letter), Flip(Copy, idle, oldLetter); }, {"new", "ole!"}},
        {"another's in the copy", [&] { Flip(File, idle, letter), Flip(Copy, busy, quote); }, {"new", "old!"}},
        {"the trigger", [&] { Flip(File, "BEGIN UPDATE "); }, {"new", "new"}},
        {"where his row goes on", [&] { Flip(File, idle, std::string_view("\0\0", 2)); }, {"new", "old!"}},
        {"a page of other players", breakOthersPage, {"new", "new"}},
        {"the header", [&] { Flip(File, "SQLite "); }, {"old!", "old!"}},
        {"half of it", [&] { fs::resize_file(File, newFile.size() / 2); }, {"old!", "old!"}},
        {"all of it", [&] { fs::resize_file(File, 0); }, {"old!", "old!"}},
        {"the file", [&] { fs::remove(File); }, {"old!", "old!"}},
        {"a broken sector", [&] { MakeUnreadable(File); }, {"old!", "old!"}},
        {"an edit", [&] { run("UPDATE players SET document = replace(document, 'new', 'my')"); }, {"my", "my"}},
        {"a deleted row", [&] { run("DELETE FROM players WHERE device_id = 'idle'"); }, {"new", start}},
        {"a row put back", putBack, {"new", "old"}},
        {"that, and a letter", [&] { putBack(), Flip(File, busy, letter); }, {"old!", "old"}},
    };
    for (auto [what, strike, cities] : cases) {
        fs::remove(Damaged);
        std::ofstream(File) << newFile;
        std::ofstream(Copy) << oldCopy;
        strike();
        EXPECT_EQ(Cities(), cities) << what;
        // The broken sector reads again from here, yet the next start must still give the restored
        // names.
        Unreadable.clear();
        // A restoration is announced once, so "old!" is plain "old" at the second start.
        for (std::string& city : cities) std::erase(city, '!');
        EXPECT_EQ(Cities(), cities) << what << ", one start later";
    }

    const std::vector<std::string> cities = Cities();
    MakeUnreadable(File);
    MakeUnreadable(Copy);
    // With neither file readable the start has to fail and leave both alone, or the names would be
    // lost when the disk comes back.
    EXPECT_THROW(Cities(), DatabaseError);
    Unreadable.clear();
    EXPECT_EQ(Cities(), cities) << "the disk has come back";

    // This start has to replace the broken copy, because the later one finds the header of the
    // main file broken and has nothing else to restore from.
    Flip(Copy, "SQLite ");
    Cities();
    // What was set aside at an earlier damage must outlast the next one.
    std::ofstream(Damaged) << "earlier damage";
    Flip(File, "SQLite ");
    Cities();
    EXPECT_EQ(Cities(), cities) << "a damaged copy is made anew";
    EXPECT_EQ(ReadFile(Damaged), "earlier damage");
}

}  // namespace
}  // namespace tarvello::server
