/*
 * Checks that a social account stays bound to the first city that claims it.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {

namespace {

using SocialAccounts = ServerFixture;

TEST_F(SocialAccounts, StayWithTheirFirstCityAndGiveAwayNoKeyToIt) {
    const std::string bind = "POST /v1/user/social-networking";
    Begin();
    // Binding again from the same city is harmless and answers with the player's own token.
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(Ask(bind, "type=facebook&social_id=77")["access_token"].Text(), Game->Token);
    EXPECT_THAT(Ask("GET /v1/user")["social_networks"], IsJson(R"({"facebook": "77"})"));
    EXPECT_EQ(Refused(bind, "type=facebook&social_id="), 400);

    Game->LogIn("another device");
    // Another player learns which city has the account, but neither its token nor its device id,
    // and gains no binding.
    const Json answer = Ask(bind, "type=facebook&social_id=77");
    EXPECT_EQ(answer["object"]["city_id"].Int(), 1);
    EXPECT_THAT(answer.Dump(), testing::Not(testing::ContainsRegex("token|device")));
    EXPECT_THAT(Ask("GET /v1/user")["social_networks"], IsJson("{}"));
}

}  // namespace

}  // namespace tarvello::server
