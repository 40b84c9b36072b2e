#pragma once

#include <string>
#include <vector>

#include "platform/assets/Texture.h"
#include "platform/object/Callback.h"

namespace tarvello {

struct SocialResult {
    std::string Raw;
    std::string Error;  ///< Empty when it worked.
    bool Cancelled = false;
    TextureRef Picture;
    std::vector<std::string> Recipients;  ///< Of an app request.
};

/// A social network's login and graph. A login lasts across runs. Every answer comes in a later frame.
class ISocialNetworkSdk {
public:
    using Answer = Callback<const SocialResult&>;

    virtual ~ISocialNetworkSdk() = default;

    virtual void Initialize(Callback<> initialized) = 0;
    virtual bool IsInitialized() const = 0;

    virtual bool IsLoggedIn() const = 0;
    virtual void LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) = 0;
    virtual void LogOut() = 0;
    // Empty unless somebody is logged in.
    virtual std::string UserId() const = 0;
    virtual std::string AccessToken() const = 0;

    virtual void GraphGet(const std::string& path, Answer answer) = 0;
    virtual void FeedShare(const std::string& link, const std::string& description, const std::string& pictureUrl,
                           Answer answer) = 0;
    virtual void AppRequest(const std::string& message, const std::string& filter, Answer answer) = 0;
};

struct PlatformUser {
    std::string Id;
    std::string Name;
};

struct PlatformAchievement {
    std::string Id;
    double Progress = 0;
};

/// The game services that come with a phone's system. The desktop has none.
class IPlatformSocial {
public:
    virtual ~IPlatformSocial() = default;

    virtual void Authenticate(Callback<bool> done) = 0;
    virtual bool IsAuthenticated() const = 0;
    virtual PlatformUser LocalUser() const = 0;
    virtual void LoadFriends(Callback<bool, const std::vector<PlatformUser>&> loaded) = 0;
    virtual void ReportProgress(const std::string& achievementId, double progress, Callback<bool> done) = 0;
    virtual void LoadAchievements(Callback<const std::vector<PlatformAchievement>&> loaded) = 0;
};

}  // namespace tarvello
