/*
 * Fills the place of a social network where there is none. Queries answer with blank values and
 * nobody authorized, and each operation only writes its name to the log through `Note`. Callbacks
 * are dropped, so a caller must not wait for one before going on.
 */
#pragma once

#include "net/login/BaseUserProfile.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/log/Log.h"

namespace tarvello {

/// The game's own account, on a system that has none: it notes each call in the log, and never answers.
class MockSocialNetworkCommunicator final : public ISocialNetworkCommunicator {
public:
    UserProfilePtr ActiveProfile() const override { return _nobody; }
    bool IsUserAuthorized() const override { return false; }
    std::string SocialToken() const override { return {}; }
    std::string SocialNetworkName() const override { return {}; }
    // The enum's zero value, whichever network that is, so check `IsUserAuthorized` before relying
    // on it.
    tarvello::SocialNetworkName SocialNetworkType() const override { return {}; }

    // `OnInitializedSignal` is not dispatched, so a listener that waits for it, such as the
    // profile check of `SocialNetworkService`, does not run.
    void Init() override { Note("Init"); }
    void Authorize(Callback<const AuthorizeResult&>) override { Note("Authorize"); }
    void Logout(Outcome) override { Note("Logout"); }
    void ReportAchivmentProgress(const std::string&, double,
                                 Callback<const std::string&, bool, ISocialNetworkCommunicator&>) override {
        Note("ReportAchivmentProgress");
    }
    void PostMessage(const std::string&, Outcome) override { Note("PostMessage"); }
    void PostMessage(const std::string&, TextureRef, Outcome) override { Note("PostMessage"); }
    void PostMessage(const std::string&, const std::string&, Outcome) override { Note("PostMessage"); }
    void LoadUserFriends(Callback<bool, const std::vector<UserProfilePtr>&, ISocialNetworkCommunicator&>) override {
        Note("LoadUserFriends");
    }
    void InviteFriends(const std::string&, Outcome) override { Note("InviteFriends"); }

private:
    static void Note(std::string_view operation) { Log::Info("SocialCommunicator.{}", operation); }

    // One blank profile is shared by all callers, and it is not null.
    UserProfilePtr _nobody = std::make_shared<BaseUserProfile>();
};

}  // namespace tarvello
