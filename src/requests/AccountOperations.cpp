/*
 * Signs the player in and out, ties social networks and devices to the account, and reads the
 * profile and the server's time; the cheat requests are here too. Each request is a chain of
 * method, path and fields, and its last call says what becomes of the answer. Authorize and the
 * two binding calls also write AccessToken, and they do so before their callback runs, so that
 * whatever the callback starts finds the new token.
 */
#include "core/game/IBuildSettings.h"
#include "core/game/IGamePrefs.h"
#include "core/logging/IDebug.h"
#include "model/player/IPlayerProfile.h"
#include "net/serialization/FlatAnswer.h"
#include "net/transport/WireFormat.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"
#include "requests/ServerCommunicator.h"
#include "social/networks/ShortCityData.h"

namespace tarvello {

namespace {

constexpr const char* DeviceType = "android";

}  // namespace

void ServerCommunicator::Authorize(Answer<TextMap> callback) {
    // An id from the build settings wins over the device's own, which is used only when that
    // setting is empty.
    const std::string deviceId =
        jBuildSettings->CustomUdid.empty() ? jGamePrefs->DeviceId() : jBuildSettings->CustomUdid;
    const auto answered = [this, deviceId, callback](const std::string& text) {
        TextMap answer = ReadFlatObject(text);
        // An empty map is taken as a sign of an unreadable answer, so the raw text is logged next
        // to the message.
        if (answer.empty()) {
            jDebug->LogError(text);
            jDebug->LogError("Could not deserialize json data!");
        }
        // Despite its name, this entry carries the device id and not a yes or no.
        answer.Set("isNewUser", deviceId);
        AccessToken = RequireValue(answer, "access_token");
        IsAuthorized = true;
        callback(answer);
    };
    Post("/v1/auth/login").Field("device_id", deviceId).Field("type", DeviceType).Then(answered);
}

void ServerCommunicator::Logout(Callback<> callback) {
    Post("/v1/auth/logout").Ignore(callback);
}

void ServerCommunicator::BindSocialNetwork(const std::string& network, const std::string& socialId, SelectWorld world,
                                           AnswerOrNone<ShortCityData> callback) {
    ServerCall call = Post("/v1/user/social-networking");
    call.Field("device_type", DeviceType).Field("type", network).Field("social_id", socialId);
    // With SelectWorld::None the field is left out altogether. Current sends "current", and
    // whatever else is chosen sends "other".
    if (world != SelectWorld::None) call.Field("method", world == SelectWorld::Current ? "current" : "other");

    jDebug->Log(
        fmt::format("Add Social Network: POST /v1/user/social-networking/{}{}{}", DeviceType, network, socialId));
    call.Logged("Add Social Network response: ").Then([this, callback](const std::string& text) {
        OnSocialNetworkBound(text, callback);
    });
}

// Reads the answer twice: as city data for the callback and as a flat object for the token. If the
// first reading fails with a JsonError, that is only logged, and the callback gets null.
void ServerCommunicator::OnSocialNetworkBound(const std::string& answer, const AnswerOrNone<ShortCityData>& callback) {
    std::optional<ShortCityData> account;
    try {
        account = jStringSerializer->Deserialize<ShortCityData>(Json::Parse(answer));
    } catch (const JsonError& error) {
        // A parser's message can quote the text it failed on, so secrets are masked before it is
        // logged.
        jDebug->LogWarning(MaskSecrets(error.what()));
    }

    // City data in the answer means that the network is already tied to another city. The current
    // token then stays, and what to do next is left to the callback.
    const bool ownsAnotherCity = account && account->CityData;
    if (!ownsAnotherCity) AccessToken = GetAccessTokenFromResponce(answer);
    // The pointer leads to a local variable, so the callback has to copy what it wants to keep.
    callback(account ? &*account : nullptr);
}

void ServerCommunicator::BindDeviceIdToSocialNetwork(const std::string& network, const std::string& socialId,
                                                     Callback<> callback) {
    const std::string deviceId = jGamePrefs->DeviceId();
    jDebug->Log(MaskSecrets("BindDeviceIdToSocialNetwork: PUT /v1/user/social-networking/" +
                            ParameterString({{"type", network}, {"device_id", deviceId}})));
    // The social id becomes part of the path here, so it is escaped; in BindSocialNetwork it
    // travels as a field.
    Put("/v1/user/social-networking/{}", EscapeUrl(socialId))
        .Field("type", network)
        .Field("device_id", deviceId)
        .Logged("BindDeviceIdToSocialNetwork response: ")
        .Then([this, callback](const std::string& text) {
            AccessToken = GetAccessTokenFromResponce(text);
            callback();
        });
}

// Falls back to the present token when the answer brings none, so callers can assign the result
// without a check.
std::string ServerCommunicator::GetAccessTokenFromResponce(const std::string& answer) const {
    return ReadFlatObject(answer).ValueOr("access_token", AccessToken);
}

void ServerCommunicator::LoadUserProfile(Callback<IPlayerProfile&> callback) {
    Get("/v1/user").Async(callback);
}

// The answer is a bare number and not JSON. The text 1700000000 reaches the callback as that
// number, while text that does not parse is logged and leads to the other callback, so one of the
// two runs for each answer.
void ServerCommunicator::GetServerTime(Callback<int64_t> callback, Callback<> unreadable) {
    Get("/v1/user/0").Then([this, callback, unreadable](const std::string& text) {
        if (const auto time = TryParse<int64_t>(text)) return callback(*time);
        jDebug->LogError("ServerCommunicator.GetServerTime: Cannot parse server time: " + text);
        unreadable();
    });
}

void ServerCommunicator::CheatAddValue(const std::string& actionType, int amount, Callback<> callback) {
    const std::string what = fmt::format("Cheat actionType: {} value: {}", actionType, amount);
    Cheat(Post("/v1/user/cheating").Field("action", actionType).Field("value", amount), what + ": ", what, callback);
}

void ServerCommunicator::CheatAddAmount(const std::string& valueType, int amount, Callback<> callback) {
    const std::string what = fmt::format("Cheat valueType: {} value: {}", valueType, amount);
    // The type is part of the path, so "Coins" is sent as "coins", and it is escaped as well.
    Cheat(Post("/v1/user/cheating/{}/{}", EscapeUrl(ToLower(valueType)), amount), what + ": ", what, callback);
}

void ServerCommunicator::CheatAddProduct(Id_Product product, int amount, Callback<> callback) {
    const std::string what = fmt::format("  id:{} value: {}: ", product, amount);
    Cheat(Post("/v1/user/cheating/product/{}", product).Field("count", amount), "AddProduct Cheat" + what,
          "AddProduct" + what, callback);
}

// The shared end of the cheat requests: it logs, waits for the answer, logs again and calls back.
// The content of the answer is not looked at. The lambda keeps copies of the text and the
// callback, because the callers' strings are gone when the answer comes.
void ServerCommunicator::Cheat(ServerCall call, const std::string& before, std::string after, Callback<> callback) {
    jDebug->Log("Requesting " + before);
    call.Then([this, after, callback](const std::string&) {
        jDebug->Log("Success " + after);
        callback();
    });
}

}  // namespace tarvello
