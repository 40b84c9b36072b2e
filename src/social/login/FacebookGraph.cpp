/*
 * Reads the player and the friends from Facebook's graph and fills in their profiles. LoadUserData
 * makes two requests in a row, for the person and then for the picture, and reports success after
 * the second; LoadBirthYear may add a third beside them when the birthday gives no year.
 * LoadFriends fetches the list and runs LoadUserData for each entry before it hands the list over.
 * Answers are checked with IsNotFbError, which also logs the error.
 */
#include "social/login/FacebookGraph.h"

#include <chrono>

#include "core/logging/Logging.h"
#include "net/login/BaseUserProfile.h"
#include "net/transport/WireFormat.h"
#include "platform/json/Json.h"
#include "platform/reactive/Async.h"
#include "platform/reactive/Time.h"
#include "platform/values/Format.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

constexpr const char* Digits = "0123456789";

/// Nothing, with an error in the log, for a failure and for an answer that is no JSON.
std::optional<Json> JsonOf(const SocialResult& result) {
    if (!IsNotFbError(result)) return std::nullopt;
    try {
        return Json::Parse(result.Raw);
    } catch (const JsonError& error) {
        Logging::LogError(LoggingChannel::Facebook, MaskSecrets(error.what()));
        return std::nullopt;
    }
}

// Takes whole numbers as well as strings, so an id sent as 42 or as "42" gives the same text;
// anything else gives the fallback.
std::string TextOr(const Json& value, std::string fallback = {}) {
    return value.IsString() || value.IsInteger() ? value.AsText() : fallback;
}

void ReadNameAndGender(const Json& person, BaseUserProfile& profile) {
    profile.userName = TextOr(person["first_name"], profile.userName);
    if (const std::string lastName = TextOr(person["last_name"]); !lastName.empty())
        profile.userName += profile.userName.empty() ? lastName : " " + lastName;
    profile.Gender = TextOr(person["gender"], "unknown");
}

/// Whether it is written like `picture`, in which a 0 stands for any digit.
bool LooksLike(std::string_view text, std::string_view picture) {
    return std::ranges::equal(text, picture, [](char found, char wanted) {
        return wanted == '0' ? found >= '0' && found <= '9' : found == wanted;
    });
}

bool IsDate(std::string_view monthAndDay, int year) {
    // The month is at 0 and the day at 3: "02/29" gives 2 and 29. The caller must have checked the
    // digits with LooksLike.
    const auto number = [&](size_t at) { return Parse<int>(monthAndDay.substr(at, 2)); };
    return (std::chrono::year{year} / number(0) / number(3)).ok();
}

/// Nothing when the birthday keeps its year to itself, and year 1 when it makes no sense.
std::optional<int> YearOf(std::string_view birthday) {
    // A birthday without a year is tested in a leap year, or "02/29" would be taken for nonsense
    // and give year 1.
    constexpr int LeapYear = 2000;
    if (birthday.empty() || (LooksLike(birthday, "00/00") && IsDate(birthday, LeapYear))) return std::nullopt;
    if (LooksLike(birthday, "0000")) return Parse<int>(birthday);
    if (!LooksLike(birthday, "00/00/0000")) return 1;

    // From "02/29/2000" this takes 2000, and the date holds; with 2001 there is no such day, so
    // the result is 1.
    const int year = Parse<int>(birthday.substr(6));
    return IsDate(birthday, year) ? year : 1;
}

/// The first number after "age_range".
std::optional<int> AgeIn(std::string_view answer) {
    // Without "age_range" the inner find gives npos, and a search from there finds no digit. In
    // "age_range":{"min":21} the search stops at the 2 and the run of digits ends before the
    // brace, which gives 21.
    const size_t start = answer.find_first_of(Digits, answer.find("age_range"));
    if (start == std::string_view::npos) return std::nullopt;
    return TryParse<int>(answer.substr(start, answer.find_first_not_of(Digits, start) - start));
}

int CurrentLocalYear() {
    using namespace std::chrono;
    const double now = Time::Unix();
    // The offset is added before the date is taken, so the year is the local one: at 23:30 UTC on
    // 31 December an offset of 3600 seconds already gives the next year.
    const sys_seconds local{seconds{static_cast<int64_t>(now) + Time::UtcOffset(now)}};
    return static_cast<int>(year_month_day{floor<days>(local)}.year());
}

std::vector<UserProfilePtr> FriendsIn(const Json& list) {
    std::vector<UserProfilePtr> friends;
    if (!list.IsArray()) return friends;
    for (const Json& person : list.Items()) {
        friends.push_back(std::make_shared<BaseUserProfile>(
            BaseUserProfile{.userName = TextOr(person["name"]), .id = TextOr(person["id"]), .isFriend = true}));
    }
    return friends;
}

}  // namespace

bool IsNotFbError(const SocialResult& result) {
    if (result.Error.empty()) return true;
    Logging::LogError(LoggingChannel::Facebook, Format("FB Error: {0}, isCancelled: {1}, rawResult: {2}", result.Error,
                                                       result.Cancelled, MaskSecrets(result.Raw)));
    return false;
}

bool FacebookGraph::RequireLogin() const {
    if (!jSdk->IsLoggedIn()) Logging::LogWarning(LoggingChannel::Facebook, "User Not Logged in FB");
    return jSdk->IsLoggedIn();
}

void FacebookGraph::LoadUserData(UserProfilePtr profile, Callback<bool> loaded) {
    Logging::Log(LoggingChannel::Facebook, "User data loading call");
    if (!RequireLogin()) return loaded(false);
    Logging::Log(LoggingChannel::Facebook, "Next logs is doesn't matter, seems all authorize is ok!");

    const auto onPicture = [profile, loaded](const SocialResult& result) {
        const bool arrived = IsNotFbError(result);
        if (arrived) profile->image = result.Picture;
        loaded(arrived);
    };
    const auto onPerson = [this, profile, loaded, onPicture](const SocialResult& result) {
        const std::optional<Json> person = JsonOf(result);
        if (!person) return loaded(false);

        ReadNameAndGender(*person, *profile);
        // Its request, if there is one, runs beside the picture's, and loaded does not wait for
        // it, so BirthYear may still change after loaded.
        if (!profile->isFriend) LoadBirthYear(profile, TextOr((*person)["birthday"]));
        Get(*profile, "picture?width=128&height=128", {this, onPicture});
    };
    Get(*profile, "?fields=first_name,last_name,birthday,gender", {this, onPerson});
}

void FacebookGraph::LoadBirthYear(UserProfilePtr profile, const std::string& birthday) {
    if (const std::optional<int> year = YearOf(birthday)) {
        profile->BirthYear = *year;
        return;
    }
    const auto onAgeRange = [profile](const SocialResult& result) {
        if (!IsNotFbError(result)) return;
        // An age of 21 in 2024 gives 2003. Without an age, BirthYear keeps its value.
        if (const std::optional<int> age = AgeIn(result.Raw)) profile->BirthYear = CurrentLocalYear() - *age;
    };
    Get(*profile, "?fields=first_name,age_range", {this, onAgeRange});
}

void FacebookGraph::LoadFriends(Callback<bool, const std::vector<UserProfilePtr>&> loaded) {
    const auto onList = [this, loaded](const SocialResult& result) {
        const std::optional<Json> list = JsonOf(result);
        // The player may have logged out while the list was on its way.
        if (!list || !jSdk->IsLoggedIn()) return loaded(false, {});

        const std::vector<UserProfilePtr> friends = FriendsIn((*list)["data"]);
        std::vector<Async<>> loads;
        // A load completes whether the data arrived or not, so one failure does not hold up the
        // list. The callback has its own copy of the Async, which stays valid when the vector
        // grows.
        for (const UserProfilePtr& person : friends)
            LoadUserData(person, {this, [load = loads.emplace_back()] { load.Complete(); }});
        WhenAll(loads).Then(this, [friends, loaded] { loaded(true, friends); });
    };
    jSdk->GraphGet("/me/friends", {this, onList});
}

void FacebookGraph::Get(const BaseUserProfile& profile, std::string_view query, ISocialNetworkSdk::Answer answer) {
    jSdk->GraphGet(fmt::format("/{}/{}", EscapeUrl(profile.id), query), std::move(answer));
}

}  // namespace tarvello
