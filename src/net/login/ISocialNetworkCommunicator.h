/*
 * Sets the contract by which the game logs in to a social network, posts to it and deals with
 * friends there. The operations that take a callback report through it instead of returning a
 * result. What they report includes the communicator, so one handler can serve several networks.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/assets/Texture.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

class ISocialNetworkCommunicator;
struct BaseUserProfile;

NAMED_ENUM(SocialNetworkName, Facebook, GooglePlay, Twitter, GameCenter);

/// The names under which the adapters are bound.
namespace SocialNetworkCommunicatorTypes {
inline constexpr std::string_view Primary = "Primary";
inline constexpr std::string_view Secondary = "Secondary";
inline constexpr std::string_view Tertiary = "Tertiary";
}  // namespace SocialNetworkCommunicatorTypes

using UserProfilePtr = std::shared_ptr<BaseUserProfile>;

// The defaults describe a login that did not work, with both pointers null, so look at
// `IsAuthorized` before using them. The profile is shared, while the communicator is a plain
// pointer that owns nothing.
struct AuthorizeResult {
    bool IsAuthorized = false;
    UserProfilePtr AuthorizedUser;
    ISocialNetworkCommunicator* SocialNetworkCommunicator = nullptr;
};

/// The player's login to one social network.
class ISocialNetworkCommunicator {
public:
    /// Hears whether it worked.
    using Outcome = Callback<bool, ISocialNetworkCommunicator&>;

    virtual ~ISocialNetworkCommunicator() = default;

    virtual UserProfilePtr ActiveProfile() const = 0;
    virtual bool IsUserAuthorized() const = 0;
    virtual std::string SocialToken() const = 0;

    /// As the server knows the network.
    virtual std::string SocialNetworkName() const = 0;
    // The enum needs its namespace here, because the method `SocialNetworkName` above hides the
    // enum's name inside this class.
    virtual tarvello::SocialNetworkName SocialNetworkType() const = 0;

    /// Restores an earlier login, silently.
    virtual void Init() = 0;
    virtual void Authorize(Callback<const AuthorizeResult&> callback) = 0;
    virtual void Logout(Outcome callback) = 0;
    virtual void ReportAchivmentProgress(const std::string& id, double progress,
                                         Callback<const std::string&, bool, ISocialNetworkCommunicator&> callback) = 0;
    virtual void PostMessage(const std::string& message, Outcome callback) = 0;
    // The picture is given as a texture reference here, and by its URL in the next overload.
    virtual void PostMessage(const std::string& message, TextureRef picture, Outcome callback) = 0;
    virtual void PostMessage(const std::string& message, const std::string& pictureUrl, Outcome callback) = 0;
    virtual void LoadUserFriends(
        Callback<bool, const std::vector<UserProfilePtr>&, ISocialNetworkCommunicator&> callback) = 0;
    virtual void InviteFriends(const std::string& message, Outcome callback) = 0;

    Signal<ISocialNetworkCommunicator&> OnInitializedSignal;
};

}  // namespace tarvello
