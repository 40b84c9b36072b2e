/*
 * Reloads the whole application again and again and checks that the old world dies, that a new one
 * comes up, and that memory stops growing. Reload sends the signal and waits for the exchange; the
 * tests vary when it comes, such as from a running city or partway through a start. The last test
 * damages saved files between two engines instead.
 */
#include <malloc.h>

#include "core/game/ApplicationSignals.h"
#include "platform/storage/DataFolder.h"
#include "soak/SoakTest.h"
#include "ui/framework/IUIManager.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace tarvello {
namespace {

double BytesInUse() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks + mallinfo2().hblkhd;
#endif
}

class Reloads : public SoakTest {
protected:
    void Reload() {
        // Taken before the dispatch, because afterwards GetContext may already answer with the new
        // world. The wait also asks for a new Context, which the next call needs.
        const Lifetime world = GetContext().Binder().GetLifetime();
        Get<SignalReloadApplication>().Dispatch();
        WaitUntil("the reload", [&] { return !world.IsAlive() && GetScene().FindSystem<Context>(); });
    }
};

TEST_F(Reloads, LeaveNothingBehind) {
    constexpr std::array Landmarks{CityHall, Seaport, Metro, Warehouse, Bazaar, FoodSupply, IronMine, Casino};
    StartGame(Settled(RichPlayer()));

    double afterTheSecond = 0;
    for (int round = 1; round <= (IsLong() ? 34 : 6); ++round) {
        ClickBuilding(ViewOf(Landmarks[round % Landmarks.size()]));
        RunFor(0.3 * (round % 5), 0.1);
        Reload();
        if (round % 2 == 0) {
            RunFrames(3 * round);  // Somewhere in the start-up.
            Reload();
        }
        WaitUntilReady();
        Server().ClearRequests();
        Logged().ForgetLines();
        // The second round is the first with a reload during the start-up, so the baseline
        // includes both kinds. At 100 MB, later rounds must stay below 105.
        if (round == 2) afterTheSecond = BytesInUse();
    }
    EXPECT_LT(BytesInUse(), 1.05 * afterTheSecond);
}

TEST_F(Reloads, MayComeInAnyFrameOfTheStart) {
    StartGame();
    for (int frames = 0; frames < 80; ++frames) {
        Reload();
        RunFrames(frames);
    }
    // Follows the longest delay, 79 frames, which the loop leaves without a reload after it.
    Reload();
    WaitUntilReady();
}

TEST_F(Reloads, GoAheadWhenTheirCloudsAreClosed) {
    StartGame();
    const Lifetime world = GetContext().Binder().GetLifetime();
    Get<SignalReloadApplication>().Dispatch();
    RunFrames(2);
    Get<IUIManager>().HideAll();
    WaitUntil("the reload", [&] { return !world.IsAlive(); });
    WaitUntilReady();
}

TEST_F(Reloads, RecoverFromDamagedFiles) {
    StartGame();
    const int player = Server().Snapshot().Id;
    const auto cutInHalf = [this](const char* name) {
        // Closes the running engine first, so nothing it writes on closing can replace the cut
        // file.
        Restart();
        const std::filesystem::path file = Service<DataFolder>().Path / name;
        std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
        RestartGame();
    };

    cutInHalf("AppData.bin");
    EXPECT_EQ(Server().Snapshot().Id, player);
    EXPECT_TRUE(Logged().TakeError("AppData.bin"));
    ExpectAgreementAtRest();

    cutInHalf("preferences.json");
    EXPECT_EQ(Server().Snapshot().Id, player);
    EXPECT_TRUE(Logged().TakeError("preferences.json"));
}

}  // namespace
}  // namespace tarvello
