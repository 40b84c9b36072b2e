/*
 * Plants a player kept in an older form in a database file and checks that the server takes him
 * over whole. The constructor writes the table and its one row, so the row is there before the
 * test calls Begin. The test then compares the stored document with the original, plays on with
 * what lay waiting in it, and begins once more to see that the same player comes back.
 */
#include "server/StoredPlayer.h"

#include "server/ServerFixture.h"
#include "server/store/Database.h"

namespace tarvello::server {
namespace {

class StoredPlayerTest : public ServerFixture {
protected:
    StoredPlayerTest() {
        Database file(Folder.Path / "players.sqlite");
        file.Run("CREATE TABLE players (id INTEGER PRIMARY KEY, device_id TEXT NOT NULL UNIQUE, token TEXT UNIQUE, "
                 "document TEXT NOT NULL)");
        file.Run("INSERT INTO players VALUES (1, 'tester', NULL, ?)", {StoredPlayer});
        // The clock starts at the moment of saving, 1700000320, so that no time has passed for him
        // yet.
        Now = Json::Parse(StoredPlayer)["saved_at"].Long();
    }

    Json Stored() const {
        return Json::Parse(Database(Folder.Path / "players.sqlite").Run("SELECT document FROM players").value());
    }

    /// There may be more by now, but nothing less.
    static void ExpectKept(const std::string& name, const Json& before, const Json& after) {
        // Objects may gain members, but an array whose length has changed falls through to the
        // comparison of the dumps and fails. Only the token at the top may differ.
        if (before.IsObject() && after.IsObject()) {
            for (const auto& [member, value] : before.Members()) ExpectKept(name + '/' + member, value, after[member]);
        } else if (before.IsArray() && after.IsArray() && before.Items().size() == after.Items().size()) {
            for (size_t index = 0; index < before.Items().size(); ++index)
                ExpectKept(fmt::format("{}/{}", name, index), before.Items()[index], after.Items()[index]);
        } else if (name != "/token") {
            EXPECT_EQ(before.Dump(), after.Dump()) << name;
        }
    }
};

TEST_F(StoredPlayerTest, LosesNothingAndPlaysOn) {
    Begin();
    ExpectKept("", Json::Parse(StoredPlayer), Stored());

    Wait(3600);
    Ask(fmt::format("PUT /v1/factory/warehouse/{}", My(Mine).Jobs.at(0).Id));
    Ask(fmt::format("PUT /v1/factory/agricultural-field/{}", My(Field).MapId));
    Ask(fmt::format("PUT /v1/user/gift/{}", My(Cottage).MapId));
    Act(My(Cottage).MapId, fmt::format("upgrade_products&product_id={}", Stone));
    EXPECT_EQ(My(Cottage).Level, 1) << "the logs are loaded already";
    Ask("POST /v1/user/casino");
    EXPECT_GT(Ask("PUT /v1/user/taxes/1")["coins"].Int(), 0);
    // Five were in store, and the finished job in the mine adds one.
    EXPECT_EQ(Me().Products.at(IronOre), 6);
    for (const char* desk : {"seaport", "metro", "souk"}) EXPECT_NO_THROW(Ask(std::string("GET /v1/user/") + desk));

    const PlayerSnapshot before = Me();
    Begin();
    EXPECT_TRUE(Me() == before);
}

}  // namespace
}  // namespace tarvello::server
