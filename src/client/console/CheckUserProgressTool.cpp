/*
 * Notes the client's figures beside the server's. A change signal leads to UpdateLog for one
 * figure, and CompareUser takes the whole record. Both go through LoadUserProfile, which requests
 * the record, deserializes it and hands it to their callback.
 */
#include "client/console/CheckUserProgressTool.h"

#include <algorithm>

#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "net/serialization/IStringSerializer.h"
#include "net/transport/IServerRequest.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(CheckUserProgressTool);

std::string Line(int client, int server) {
    // Widened before subtracting, so that the difference of two extreme values cannot overflow. A
    // client figure of 100 against 130 gives a delta of -30.
    return fmt::format("Client: {} Server: {} Delta: [{}]", client, server, int64_t{client} - server);
}

}  // namespace

void FakePlayerProfile::Describe(Fields& fields) {
    fields("experience", CurrentExp)("kivo_coins", KivoCoins)("premium_coins", PremiumCoins);
    fields("gold", Gold)("kivo_gems", KivoGems);
}

void CheckUserProgressTool::PostConstruct() {
    jSignalExperienceUpdate->AddListener(this, [this] { UpdateLog(ExperienceLog, &FakePlayerProfile::CurrentExp); });
    jSignalOnSoftCurrencyStateChanged->AddListener(this, [this] { UpdateLog(SoftLog, &FakePlayerProfile::KivoCoins); });
    jSignalOnHardCurrencyStateChanged->AddListener(this,
                                                   [this] { UpdateLog(HardLog, &FakePlayerProfile::PremiumCoins); });
    jSignalOnGoldCurrencyStateChanged->AddListener(this, [this] { UpdateLog(GoldLog, &FakePlayerProfile::Gold); });
}

void CheckUserProgressTool::UpdateLog(Records& log, Figure figure) {
    const auto note = [this, &log, figure](const FakePlayerProfile& server) {
        std::vector<std::string>& lines = log[CurrentClientLevel()];
        // The client's figure is read when the answer arrives, not when the signal came, so it
        // includes changes made in between.
        const std::string line = Line(ClientFigures().*figure, server.*figure);
        // The same pair of figures is noted once per level, however often the signal comes.
        if (std::ranges::count(lines, line) == 0) lines.push_back(line);
    };
    LoadUserProfile({this, note});
}

void CheckUserProgressTool::CompareUser() {
    const auto note = [this](const FakePlayerProfile& server) {
        // The defaulted comparison covers every field, so the one to be left out must be made
        // equal first.
        FakePlayerProfile client = ClientFigures();
        client.KivoGems = server.KivoGems;  // They are not compared.
        CompareLog[CurrentClientLevel()].push_back({.Status = client == server ? "no Delta" : "check this!",
                                                    .Experience = Line(client.CurrentExp, server.CurrentExp),
                                                    .Soft = Line(client.KivoCoins, server.KivoCoins),
                                                    .Hard = Line(client.PremiumCoins, server.PremiumCoins),
                                                    .Gold = Line(client.Gold, server.Gold)});
    };
    LoadUserProfile({this, note});
}

void CheckUserProgressTool::LoadUserProfile(Callback<const FakePlayerProfile&> callback) {
    const auto deliver = [callback](const FakePlayerProfile* profile) {
        // A null profile ends the chain here, and nothing is noted.
        if (profile) callback(*profile);
    };
    const auto read = [this, deliver](const std::string& body) {
        jSerializer->DeserializeAsync<FakePlayerProfile>(body, {this, deliver});
    };
    // A failed request goes to the communicator's error handling and leaves the logs as they are.
    const auto fail = [this](const ErrorData& error) { jServerCommunicator->OnRequestError(error); };
    jServerRequest->SendRequest(
        {.URL = "/v1/user", .SuccessCallback = {this, read}, .RequestErrorCallback = {this, fail}});
}

FakePlayerProfile CheckUserProgressTool::ClientFigures() const {
    const IPlayerResources& wallet = jPlayerProfile->PlayerResources();
    // The values fill the fields in their declared order. All are int, so a swap would still
    // compile and would compare the wrong figures.
    return {jPlayerExperience->CurrentExperience, wallet.SoftCurrency(), wallet.HardCurrency(), wallet.GoldCurrency(),
            wallet.KivoGems()};
}

int CheckUserProgressTool::CurrentClientLevel() const {
    // The stored level counts from 0, so level 0 is logged under 1.
    return jPlayerExperience->CurrentLevel + 1;
}

}  // namespace tarvello
