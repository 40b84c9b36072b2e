#include <set>

#include "harness/PointerFollower.h"
#include "model/player/IPlayerProfile.h"
#include "platform/storage/DataFolder.h"
#include "soak/SoakTest.h"

namespace tarvello {
namespace {

using server::FaultKind;

/// A new player's first minutes, in which every different request fails once. The short form ends with the start-up.
class NetworkFaults : public SoakTest, public testing::WithParamInterface<FaultKind> {
protected:
    bool IsAtTheEnd() {
        return IsCityReady() && (!IsLong() || Get<IPlayerProfile>().TutorialStep >= StepType::TutorialFinished);
    }

    /// Returns how often a popup asked for a reload.
    int PlayThrough() {
        const auto isStopped = [this] { return TryFind("NetworkError/reload") != nullptr; };
        for (int reloads = 0;; ++reloads) {
            WaitUntil(
                "the city or a popup", [&] { return IsCityReady() || isStopped(); }, 120, 0.1);
            RunFor(0.5, 0.1);
            PointerFollower{*this}.PlayUntil("the end or a popup", [&] { return IsAtTheEnd() || isStopped(); });
            if (!isStopped()) return reloads;

            RunFor(0.5, 0.1);
            const Lifetime world = GetContext().Binder().GetLifetime();
            ClickOn("NetworkError/reload");
            WaitUntil("the reload", [&] { return !world.IsAlive(); });
        }
    }
};

TEST_P(NetworkFaults, EndInAPopupWhoseReloadBringsTheServersCity) {
    Launch();
    ASSERT_EQ(PlayThrough(), 0);
    std::set<std::pair<std::string, std::string>> requests;
    for (const server::LoggedRequest& request : Server().Requests()) requests.emplace(request.Method, request.Path);

    // The same again, as somebody else.
    Restart();
    std::filesystem::remove_all(Service<DataFolder>().Path);
    Restart();
    for (const auto& [method, path] : requests) Server().Inject({.Path = path, .Method = method, .Kind = GetParam()});
    Launch();
    EXPECT_GT(PlayThrough(), 0);
    EXPECT_TRUE(Logged().TakeError(""));

    Server().ClearFaults();
    ExpectAgreementAtRest();
}

std::string NameOf(const testing::TestParamInfo<FaultKind>& test) {
    constexpr std::array Names{"NoAnswer", "Silence", "Status", "CutBody", "GarbledBody"};
    return Names.at(static_cast<size_t>(test.param));
}

/// Silence has to be sat out in real time, so only the long form has it.
std::vector<FaultKind> Kinds() {
    std::vector kinds{FaultKind::NoAnswer, FaultKind::Status, FaultKind::CutBody, FaultKind::GarbledBody};
    if (SoakTest::IsLong()) kinds.push_back(FaultKind::Silence);
    return kinds;
}

INSTANTIATE_TEST_SUITE_P(Soak, NetworkFaults, testing::ValuesIn(Kinds()), NameOf);

}  // namespace
}  // namespace tarvello
