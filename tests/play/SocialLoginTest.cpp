/*
 * Runs the social login adapters against a scripted network that answers inside the call, so an
 * assertion can follow directly and nothing has to be waited for. The fixture binds that one
 * object under both network interfaces, in an injector of its own set over the running game's
 * binder. A test creates an adapter from this injector, changes the script's fields and calls
 * Authorize, which also checks that one answer and one signal came. The script's logged-in flag
 * lasts from call to call, so the order of the steps in a test matters.
 */
#include "core/logging/IDebug.h"
#include "harness/PlayTest.h"
#include "model/player/IPlayerProfile.h"
#include "net/login/LoginSignals.h"
#include "platform/storage/Preferences.h"
#include "social/analytics/EventRecords.h"
#include "social/login/FacebookSocialNetworkCommunicator.h"
#include "social/networks/PlatformSocialCommunicator.h"

namespace tarvello {

namespace {

/// Answers at once, with what the test has put in.
struct ScriptedNetwork final : ISocialNetworkSdk, IPlatformSocial {
    void Initialize(Callback<> initialized) override { initialized(); }
    bool IsInitialized() const override { return true; }
    bool IsLoggedIn() const override { return LoggedIn; }
    // An empty Error is what makes a login succeed. The flag is set before the answer goes out,
    // because the callback may ask IsLoggedIn at once.
    void LogInWithReadPermissions(const std::vector<std::string>&, Answer answer) override {
        LoggedIn = Login.Error.empty();
        answer(Login);
    }
    void LogOut() override { LoggedIn = false; }
    // The slashes are there to be escaped: in a path this id has to read "7%2f..%2fme", which
    // GraphGet checks. Put in raw, it would change the path itself.
    std::string UserId() const override { return "7/../me"; }
    std::string AccessToken() const override { return "secret"; }
    void GraphGet(const std::string& path, Answer answer) override {
        EXPECT_TRUE(path.starts_with("/7%2f..%2fme/")) << path;
        // The end of the path tells the two requests apart. Only the age range can be made to
        // fail, as Person is wrapped in a result without an error.
        answer(path.ends_with("age_range") ? AgeRange : SocialResult{.Raw = Person});
    }
    void FeedShare(const std::string&, const std::string&, const std::string&, Answer answer) override { answer({}); }
    void AppRequest(const std::string&, const std::string&, Answer answer) override { answer({}); }

    // The assignment is also the argument, so the flag is set before the callback runs with true.
    void Authenticate(Callback<bool> done) override { done(LoggedIn = true); }
    bool IsAuthenticated() const override { return LoggedIn; }
    PlatformUser LocalUser() const override { return {"1", "Mayor"}; }
    void LoadFriends(Callback<bool, const std::vector<PlatformUser>&> loaded) override {
        loaded(true, {{"2", "Sami"}});
    }
    void ReportProgress(const std::string&, double, Callback<bool> done) override { done(true); }
    void LoadAchievements(Callback<const std::vector<PlatformAchievement>&> loaded) override {
        loaded({{"first", 100}});
    }

    bool LoggedIn = false;
    SocialResult Login;
    SocialResult AgeRange{.Raw = R"({"id":"7","age_range":{"min":21}})"};
    std::string Person = "{}";
};

/// Adapters of its own over the scripted network, in the running game.
class SocialLogin : public PlayTest {
protected:
    void SetUp() override {
        // The game has to run first, since the injector is built on its context.
        StartGame();
        _binder.emplace(&GetContext().Binder());
        _binder->BindValue<ISocialNetworkSdk>(&_network);
        _binder->BindValue<IPlatformSocial>(&_network);
        // The fixture's own signal takes the place of the game's, so _signals counts what adapters
        // from this injector dispatch.
        _binder->BindValue<SignalOnAuthorizeSocialProfile>(&_authorized);
        _binder->BindShared<FacebookGraph>();
        _authorized.AddListener(_listening, [this] { ++_signals; });
    }

    /// It must be answered once, and signalled once.
    AuthorizeResult Authorize(ISocialNetworkCommunicator& adapter) {
        std::vector<AuthorizeResult> results;
        adapter.Authorize({_listening, [&](const AuthorizeResult& result) { results.push_back(result); }});
        EXPECT_EQ(results.size(), 1u);
        EXPECT_EQ(std::exchange(_signals, 0), 1);
        // With no answer at all, at() throws and ends the test, where an index would read past an
        // empty vector.
        return results.at(0);
    }

    // Members are destroyed in reverse order, so the listening scope and the injector go before
    // the signal and the network they point to. Keep these two first.
    ScriptedNetwork _network;
    SignalOnAuthorizeSocialProfile _authorized;
    std::optional<Injector> _binder;
    Scope _listening;
    int _signals = 0;
};

TEST_F(SocialLogin, ReadsThePersonAndAnswersOnceWhateverHappens) {
    const auto adapter = _binder->Create<FacebookSocialNetworkCommunicator>();

    // The refused login still carries a token in its raw text. The search for "secret" in quotes
    // below would find it if that text were written to the log.
    _network.Login = {.Raw = R"({"access_token":"secret"})", .Error = "denied"};
    EXPECT_FALSE(Authorize(*adapter).IsAuthorized);
    EXPECT_TRUE(Logged().TakeError("FB Error: denied") && Logged().TakeError("LogIn has failed"));
    EXPECT_EQ(Logged().Count("\"secret\""), 0);
    _network.Login = {};

    // From the second on, the network has the player logged in already.
    for (const auto& [birthday, year] :
         {std::pair{"02/29/1992", 1992}, {"1985", 1985}, {"02/30/1992", 1}, {"soon", 1}}) {
        // 1992 was a leap year, so 02/29 is a date and 02/30 is not. The latter and "soon" give
        // year 1 and do not fail the login. Doubled braces are how fmt writes single ones.
        _network.Person = fmt::format(R"({{"last_name":"Brook","birthday":"{}"}})", birthday);
        const AuthorizeResult result = Authorize(*adapter);
        EXPECT_TRUE(result.IsAuthorized);
        EXPECT_EQ(result.AuthorizedUser->BirthYear, year) << birthday;
        EXPECT_EQ(result.AuthorizedUser->userName, "Brook");
        EXPECT_EQ(SocialConnectInfo(result).Gender, "None");
    }

    _network.Person = R"({"birthday":"02/29"})";
    // Without a year in the birthday, the year comes from the lowest age in the range. Going from
    // 21 down to 18 moves it 21 - 18 = 3 years later; comparing two results keeps today's date out
    // of the test.
    const int bornAt21 = Authorize(*adapter).AuthorizedUser->BirthYear;
    _network.AgeRange.Raw = R"({"age_range":{"min":18}})";
    EXPECT_EQ(Authorize(*adapter).AuthorizedUser->BirthYear, bornAt21 + 3);

    adapter->Logout({});
    // An age range that cannot be read costs no login: the player is authorised all the same, and
    // the error only goes to the log.
    _network.AgeRange = {.Error = "hidden"};
    EXPECT_TRUE(Authorize(*adapter).IsAuthorized);
    EXPECT_TRUE(Logged().TakeError("FB Error: hidden"));
}

TEST_F(SocialLogin, ToGameServicesIsRestoredOnlyForALinkedProfile) {
    const auto adapter = _binder->Create<GameCenterSocialNetworkCommunicator>();
    EXPECT_TRUE(Authorize(*adapter).IsAuthorized);

    // Holds the sizes in the order of the calls: one friend, then one achievement, as scripted.
    std::vector<size_t> answers;
    adapter->LoadUserFriends(
        {_listening, [&](bool, const auto& friends, auto&) { answers.push_back(friends.size()); }});
    adapter->LoadAchievementsList({_listening, [&](const auto& list, auto&) { answers.push_back(list.size()); }});
    EXPECT_THAT(answers, testing::ElementsAre(1, 1));

    // The flag is cleared behind the adapter's back. Init logs in again only if the profile has a
    // game_center account, so the first call leaves the player out and the second, after the
    // account is set, brings them in.
    _network.LoggedIn = false;
    adapter->Init();
    EXPECT_FALSE(adapter->IsUserAuthorized());
    Get<IPlayerProfile>().SocialAccounts["game_center"] = "1";
    adapter->Init();
    EXPECT_TRUE(adapter->IsUserAuthorized());
}

}  // namespace

}  // namespace tarvello
