#pragma once

#include <map>
#include <string>
#include <vector>

#include "model/player/PlayerSignals.h"
#include "platform/context/View.h"

namespace tarvello {

class IPlayerExperience;
class IPlayerProfile;
class IServerCommunicator;
class IServerRequest;
class IStringSerializer;

/// The numbers of the server's player record.
struct FakePlayerProfile {
    void Describe(Fields& fields);
    bool operator==(const FakePlayerProfile&) const = default;

    int CurrentExp = 0;
    int KivoCoins = 0;
    int PremiumCoins = 0;
    int Gold = 0;
    int KivoGems = 0;
};

struct CompareMessage {
    std::string Status;
    std::string Experience;
    std::string Soft;
    std::string Hard;
    std::string Gold;
};

/// For a developer to put into the scene: at every change of the experience or a currency it asks the server for its
/// own figure and notes both, by the level that the player is shown. Nothing is sent or displayed.
class CheckUserProgressTool final : public View {
public:
    using Records = std::map<int, std::vector<std::string>>;

    /// Adds a line to `CompareLog`.
    void CompareUser();

    Records ExperienceLog;
    Records SoftLog;
    Records HardLog;
    Records GoldLog;
    std::map<int, std::vector<CompareMessage>> CompareLog;

private:
    using Figure = int FakePlayerProfile::*;

    void PostConstruct() override;

    void UpdateLog(Records& log, Figure figure);
    void LoadUserProfile(Callback<const FakePlayerProfile&> callback);
    FakePlayerProfile ClientFigures() const;
    int CurrentClientLevel() const;

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IServerRequest> jServerRequest{this};
    Inject<IStringSerializer> jSerializer{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalExperienceUpdate> jSignalExperienceUpdate{this};
    Inject<SignalOnSoftCurrencyStateChanged> jSignalOnSoftCurrencyStateChanged{this};
    Inject<SignalOnHardCurrencyStateChanged> jSignalOnHardCurrencyStateChanged{this};
    Inject<SignalOnGoldCurrencyStateChanged> jSignalOnGoldCurrencyStateChanged{this};
};

}  // namespace tarvello
