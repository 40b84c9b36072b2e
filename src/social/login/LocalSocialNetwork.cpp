/*
 * Plays a social network on the device itself, with three fixed people and a login that is one
 * stored preference. A login writes the account's id there, a logout deletes it, and the id, the
 * token and the login state are all read back from it. Requests build their result at once and
 * pass it to `Reply`, which swaps it for an error when nobody is logged in and delivers it after a
 * short delay.
 */
#include "social/login/LocalSocialNetwork.h"

#include "core/game/IGamePrefs.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/json/Json.h"
#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"
#include "platform/storage/Preferences.h"
#include "platform/values/Hashes.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

constexpr std::string_view UserKey = "local_social_user";
constexpr double ReplySeconds = 0.2;

struct Person {
    std::string_view Id, FirstName, LastName, Gender, Birthday, Portrait;
};

/// The player, whose id is that of his account, then his friends.
constexpr Person People[] = {
    {"", "Nora", "Vale", "female", "04/12/1990", "portrait_nora"},
    {"100002", "Sami", "Haddad", "male", "09/30/1988", "portrait_sami"},
    {"100003", "Lena", "Brook", "female", "01/05/1995", "portrait_lena"},
};

Json GraphJson(const Person& person) {
    return Json::Object{{"id", person.Id},
                        {"name", fmt::format("{} {}", person.FirstName, person.LastName)},
                        {"first_name", person.FirstName},
                        {"last_name", person.LastName},
                        {"gender", person.Gender},
                        {"birthday", person.Birthday}};
}

// Friends need the exact path, people only a prefix, so a query may follow. "/100003/picture?x"
// gives Lena's portrait and "/100003/?x" her data, but "/100003" without the closing slash matches
// nobody and gives the error.
SocialResult LookUp(const std::string& path, const std::string& userId) {
    if (path == "/me/friends") {
        Json::Array friends;
        for (const Person& person : std::span{People}.subspan(1)) friends.push_back(GraphJson(person));
        const Json summary = Json::Object{{"total_count", friends.size()}};
        return {.Raw = Json(Json::Object{{"data", friends}, {"summary", summary}}).ToString()};
    }
    // Each person is copied, because the table is constant and the player's id has to be filled
    // in.
    for (Person person : People) {
        if (person.Id.empty()) person.Id = userId;
        // Tested before the plain prefix, which a picture path would match too.
        if (path.starts_with(fmt::format("/{}/picture", person.Id)))
            return {.Picture = AssetLibrary::BuiltIn().GetTexture(person.Portrait)};
        if (path.starts_with(fmt::format("/{}/", person.Id))) return {.Raw = GraphJson(person).ToString()};
    }
    return {.Error = "There is nothing at " + path};
}

}  // namespace

void LocalSocialNetwork::Initialize(Callback<> initialized) {
    // The zero delay still goes through the timer, because the interface promises each answer in a
    // later frame.
    AfterReal(0, {this, [this, initialized] {
                      _initialized = true;
                      initialized();
                  }});
}

void LocalSocialNetwork::LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) {
    // Others see the account's id, but the device's is the key to the city.
    jPreferences->SetString(UserKey, Md5Hex(jGamePrefs->DeviceId()));
    jPreferences->Save();
    // Has to come after the id is stored, since `UserId` and `AccessToken` read it from the
    // preferences.
    const Json login =
        Json::Object{{"user_id", UserId()}, {"access_token", AccessToken()}, {"permissions", Join(permissions, ",")}};
    Reply({.Raw = login.ToString()}, answer);
}

void LocalSocialNetwork::LogOut() {
    jPreferences->DeleteKey(UserKey);
    jPreferences->Save();
}

std::string LocalSocialNetwork::UserId() const {
    return jPreferences->GetString(UserKey);
}

std::string LocalSocialNetwork::AccessToken() const {
    return IsLoggedIn() ? "local-" + UserId() : "";
}

void LocalSocialNetwork::GraphGet(const std::string& path, Answer answer) {
    Reply(LookUp(path, UserId()), answer);
}

void LocalSocialNetwork::FeedShare(const std::string& link, const std::string& description,
                                   const std::string& pictureUrl, Answer answer) {
    Log::Info("Shared: {} {} {}", description, link, pictureUrl);
    Reply({}, answer);
}

void LocalSocialNetwork::AppRequest(const std::string& message, const std::string& filter, Answer answer) {
    Log::Info("Invited {}: {}", filter, message);
    // Whatever the filter, the first friend, 100002, is reported as the one invited.
    Reply({.Recipients = {std::string{People[1].Id}}}, answer);
}

void LocalSocialNetwork::Reply(SocialResult result, Answer answer) {
    // The login is checked when the request is made, not when the answer arrives, so a logout
    // during the 0.2 seconds between does not change the answer.
    if (!IsLoggedIn()) result = {.Error = "Nobody is logged in"};
    AfterReal(ReplySeconds, {this, [result, answer] { answer(result); }});
}

}  // namespace tarvello
