/*
 * Plays the game from a new account, level by level, until each attraction has been used or the
 * top level is reached. A level is a series of rounds: chores run through Do, which calls Settle
 * after each success to bring the game back to the bare map, and then the clock jumps ahead to the
 * end of the running jobs. LastUsedAt gathers the attractions whose use the server has seen, for
 * the final check. Client and server are compared after each round, and a failure stops the play,
 * since the loops look at HasFailure.
 */
#include "client/camera/IGameCamera.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "core/time/ITimerManager.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "harness/Agreement.h"
#include "harness/PointerFollower.h"
#include "journey/Builder.h"
#include "journey/Producer.h"
#include "journey/VisitorTest.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/production/IProductionBuilding.h"
#include "model/products/IProductsData.h"
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/IUserQuestData.h"
#include "model/services/ICityPopulation.h"
#include "model/services/ICityTaxesService.h"
#include "platform/values/Find.h"
#include "ui/framework/IUIManager.h"
#include "ui/levelup/LevelUpPanelView.h"
#include "ui/levelup/RewardBoxPopupView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {
namespace {

constexpr int TopLevel = 20;
constexpr int MostRoundsPerLevel = 40;
constexpr int LevelsPerSitting = 6;

/// A sensible player. He follows every lesson, and then plays in rounds: he does all that can be done, and waits until
/// the work that he has started is over.
class Journey : public VisitorTest {
protected:
    void StartAsNewPlayer();

    /// Waits for the server, does what a new level or a lesson asks, and goes back to the map.
    void Settle();
    void PlayOneLevel();
    void PhotographTheTown();

    std::map<std::string_view, int> LastUsedAt;  ///< The level, by the attraction's name.

private:
    void PlayARound();
    void Wait(double seconds);

    /// A building that is finished in the middle of a visit may bring a new level, whose panel would end the visit.
    void LetShortConstructionsEnd();
    void QuitAndComeBack();

    /// Draw lists that nobody looks at would take most of the time. A shot makes its own.
    void StopDrawing() { GetEngine().GetStage().OnDraw.RemoveListeners(&GetEngine()); }

    /// For as long as the chore finds something to do.
    void Do(const std::function<bool()>& chore);

    template <class Worker>
    void Do(bool (Worker::*chore)()) {
        Do([&] { return (Worker(GetContext().Binder()).*chore)(); });
    }

    bool IsBeingLed();

    bool ClaimAwards();
    bool DrawNeededStreet();
    bool SendStockedOrder();
    void VisitAttractions();

    void ExpectAllIsWell();
    std::string Means();
    std::string StockAndQuests();

    PointerFollower _follower{*this};
    // The level that Settle saw last. A different one sets off a full comparison with the server.
    int _checkedLevel = 1;
};

void Journey::StartAsNewPlayer() {
    ServerSetup.Cheats = false;
    // A jump in time stands for waiting with the game open, so it must not bring the reload that a long absence does.
    OverrideSettings("BuildSettings", R"({"ApplicationPauseTimeout": 86400})");
    StopDrawing();
    StartGame({});
    Settle();
}

// The level-up panel and the reward box count as lessons too, so that the follower plays them
// through and Settle does not simply hide them.
bool Journey::IsBeingLed() {
    return !Get<IHardTutorial>().IsTutorialCompleted() || Get<IHintTutorial>().IsHintTutorialActive() ||
           Get<IUIManager>().IsViewVisible<LevelUpPanelView>() ||
           Get<IPopupManager>().IsPopupActive<RewardBoxPopupView>();
}

void Journey::Settle() {
    // The views shown at startup are the measure of a bare map: one more than those means that a
    // panel is open.
    const auto isInPanel = [this] { return Get<IUIManager>().ActiveUi().size() > UIFilter{}.StartupShow.size(); };
    // The server is waited for before each look at the condition, also after a continue, because
    // an answer may bring the next lesson or panel.
    for (WaitForServer(); IsBeingLed() || isInPanel(); WaitForServer()) {
        _follower.PlayUntil("the lesson ends", [this] { return !IsBeingLed(); });
        RunFor(1, 0.25);
        // A new lesson may have begun during that second, and HideAll would take away the panel it
        // needs.
        if (IsBeingLed()) continue;
        Get<IUIManager>().HideAll();
        // A lesson that starts meanwhile ends the wait as well, since it may open a panel that
        // stays until the follower has dealt with it.
        WaitUntil(
            "the panels close", [&] { return IsBeingLed() || !isInPanel(); }, 5, 0.1);
        RunFor(1.5, 0.25);  // The next hint has waited for that.
    }
    WaitUntil(
        "no popup refuses anything", [this] { return Get<IPopupManager>().HasNoActivePopup(); }, 0);
    // The exchange stores the new level and hands back the old one, so each change is checked
    // once, even if it spans two levels.
    if (std::exchange(_checkedLevel, Owned().Level()) != Owned().Level()) ExpectAllIsWell();
}

// Settling after each success lets the next call start from the bare map, whatever level or panel
// the last one brought. The count guards against a chore that reports success without getting
// anywhere: the 102nd success in a row throws.
void Journey::Do(const std::function<bool()>& chore) {
    for (int times = 0; chore(); ++times) {
        if (times > 100) throw std::runtime_error("A chore never ends");
        Settle();
    }
}

// Takes one award and returns at once, so that neither loop goes on over a collection that the
// award may have changed. Do calls again for the next one.
bool Journey::ClaimAwards() {
    if (Node* all = TryFind("Hud/townQuests/claim")) {
        Tap(*all);
        return true;
    }
    for (const QuestPtr& quest : Get<IUserQuestData>().UserQuestsData) {
        if (quest->QuestState != UserQuestStates::Achived) continue;
        quest->CollectAward();
        return true;
    }
    for (const auto& [group, tiers] : Get<IUserAchievementsData>().UserAchievements) {
        for (const auto& achievement : tiers) {
            if (!achievement->IsEarned || achievement->IsCompleted()) continue;
            achievement->TakeAward();
            return true;
        }
    }
    return false;
}

bool Journey::DrawNeededStreet() {
    const std::optional<TownPlan::Street> street = Builder(GetContext().Binder()).NeededStreet();
    if (!street) return false;
    Tap("Hud/roads/open");
    Tap("Hud/roads/draw");
    // The camera goes to the middle of the stretch, so that the press at one end and the release
    // at the other both hit the screen.
    LookAtCell((street->From + street->To) / 2, street->Sector);
    Press(AtCellOf(street->Sector, street->From));
    GlideTo(AtCellOf(street->Sector, street->To), 0.1);
    RunFor(0.4, 0.1);
    Release();
    RunFor(1, 0.1);
    Tap("Confirm/accept");
    if (TryFind("Hud/roads/fold")) Tap("Hud/roads/fold");
    return true;
}

bool Journey::SendStockedOrder() {
    const SeaportSlotPtr order = StockedOrder();
    if (!order) return false;
    Get<ISeaportOrderDeskService>().RemoveProducts(order->ServerPosition);
    Get<ISeaportOrderDeskService>().SendOrder(order->ServerPosition);
    return true;
}

void Journey::VisitAttractions() {
    for (const Attraction& attraction : Attractions) {
        const auto last = LastUsedAt.find(attraction.Name);
        // An attraction that was used at level 4 is passed over until level 5, if it is limited to
        // once per level. The others are tried in every round.
        if (attraction.IsOncePerLevel && last != LastUsedAt.end() && last->second == Owned().Level()) continue;
        // False means that nothing could be done this time. No use is recorded, and a later round
        // tries again.
        if (!(this->*attraction.Visit)()) continue;

        // The proof is the beginning of a method and path joined by a space, so a path may go on
        // after it with ids or parameters.
        const auto provesIt = [&](const server::LoggedRequest& request) {
            return (request.Method + ' ' + request.Path).starts_with(attraction.Proof);
        };
        // PlayOneLevel empties the log after each round, so a request from a round before that
        // cannot serve as proof.
        WaitUntil(fmt::format("the {} is used", attraction.Name),
                  [&] { return std::ranges::any_of(Server().Requests(), provesIt); });
        // This is noted after the proof and before Settle, with the level as it stands once the
        // visit is over.
        LastUsedAt[attraction.Name] = Owned().Level();
        Settle();
    }
}

void Journey::LetShortConstructionsEnd() {
    constexpr int SecondsOfVisits = 150;
    // With 40, 90 and 400 seconds left, the first pass waits 91 seconds. The next finds only the
    // long one, with about 309 left, and ends. If no time lies between 0 and 149, longest stays at
    // -1 and there is no wait.
    Do([this] {
        int longest = -1;
        for (const MapBuildingPtr& building : Owned().Buildings()) {
            const int left = building->CurrentConstructTime();
            if (left < SecondsOfVisits) longest = std::max(longest, left);
        }
        if (longest >= 0) Wait(longest + 1);
        return longest >= 0;
    });
}

void Journey::PlayARound() {
    LetShortConstructionsEnd();
    if (Get<ICityTaxesService>().AnyTaxesAccrued()) Get<ICityTaxesService>().Collect();
    Settle();
    // Collecting comes first, so that the chores below can pay with these goods.
    Do(&Producer::Collect);
    Do([this] { return ClaimAwards(); });
    Do([this] { return ClaimOneGift(); });
    Do([this] { return RepairOne(); });
    VisitAttractions();
    Do([this] { return DrawNeededStreet(); });

    // Upgrades and orders come before new buildings, and so have the first pick of coins and
    // goods.
    Do(&Builder::Upgrade);
    Do([this] { return SendStockedOrder(); });
    Do(&Builder::BuyLand);
    Do(&Builder::MoveOneToTheRoad);
    Do(&Builder::TurnAreas);
    Do(&Builder::BuildOne);

    // The chores above let time pass, so more jobs may be done by now. Emptying their slots here
    // lets StartJobs fill them.
    Do(&Producer::Collect);
    Do(&Producer::OpenSlots);
    // Jobs come last because their plan follows from the prices, orders and free slots that the
    // other chores leave behind.
    Do([this] { return Producer(GetContext().Binder()).StartJobs(Groceries()); });

    RunFor(3, 0.25);  // The camera glides to the last new building, and a turned area is sent after a second.
    Settle();
}

void Journey::Wait(double seconds) {
    // The pace of work changes with the food's zone, which an open game would not sleep through.
    for (double left = seconds; left > 0; WaitForServer()) {
        // The wait is cut at the end of the zone: of 300 seconds with 120 left in the zone, the
        // first jump takes 120, and the rest is measured against the zone that holds then. If the
        // end has passed already, one jump takes all that is left.
        const int64_t inZone = Get<IFoodSupplyService>().CurrentZoneEndTime() - Get<ITimerManager>().CurrentUTC();
        const double jump = inZone > 0 ? std::min<double>(left, inZone) : left;
        Pause(jump);
        RunFor(1.25, 0.25);  // Timers end with the clock's next tick.
        left -= jump;
    }
    Settle();
}

void Journey::QuitAndComeBack() {
    Restart();
    StopDrawing();
    Launch();
    // Either sign will do, as the daily bonus may stand in the way of the usual view. The second
    // that follows gives a late bonus time to appear.
    WaitUntil(
        "the city is back", [this] { return TryFind("DailyBonus/collect") || TryFind("Hud/settings"); }, 90, 0.1);
    RunFor(1, 0.1);
    if (TryFind("DailyBonus/collect")) ClickOn("DailyBonus/collect");
    WaitUntilReady();
    Settle();
}

// The checks are EXPECTs, so one call reports every difference it finds. Stopping is left to the
// callers, who ask HasFailure.
void Journey::ExpectAllIsWell() {
    const server::PlayerSnapshot server = Server().Snapshot();
    ExpectAgreement(GetContext().Binder(), server);
    EXPECT_EQ(Get<IHappinessData>().TotalHappinessPercent(), server.Happiness);
    for (const auto& producer : Owned().Buildings<IProductionBuilding>()) {
        const auto* same = FindBy(server.Buildings, &server::BuildingSnapshot::MapId, producer->MapID.Value);
        // A building that the server's snapshot lacks or that is still under construction has
        // nothing to compare.
        if (!same || !producer->IsConstructed()) continue;
        EXPECT_EQ(producer->IsFunctional(), same->OnRoad && same->Powered) << producer->Name();
    }
    for (const server::LoggedRequest& request : Server().Requests()) {
        EXPECT_EQ(request.Reason, "") << request.Method << ' ' << request.Path;
    }
}

std::string Journey::Means() {
    const IPlayerResources& wallet = Owned().Wallet();
    return fmt::format("{} coins, {} premium, {} buildings and {} of {} goods", wallet.SoftCurrency(),
                       wallet.HardCurrency(), Owned().Buildings().size(), wallet.ProductsCount(),
                       wallet.WarehouseCapacity());
}

std::string Journey::StockAndQuests() {
    std::string text = "\nIn stock:";
    for (const auto& [product, count] : Owned().Wallet().PlayerProducts()) {
        if (count > 0) text += fmt::format(" {} {},", count, Get<IProductsData>().GetProduct(product)->Name);
    }
    text += "\nOpen quests:";
    for (const QuestPtr& quest : Get<IUserQuestData>().UserQuestsData) {
        if (quest->IsActive()) text += ' ' + quest->Name;
    }
    return text;
}

void Journey::PlayOneLevel() {
    const int level = Owned().Level();
    SCOPED_TRACE(fmt::format("At level {}", level));
    fmt::print("Level {} after {:.0f} minutes, with {}\n", level, Clock().Monotonic() / 60, Means());
    std::fflush(stdout);
    // With 6 levels to a sitting, the game is reloaded at levels 6, 12 and 18.
    if (level % LevelsPerSitting == 0) QuitAndComeBack();

    for (int round = 0; Owned().Level() == level; ++round) {
        // ASSERT leaves this method only, which is why the test asks HasFailure after each level.
        ASSERT_LT(round, MostRoundsPerLevel) << "The player is stuck with " << Means() << StockAndQuests();
        PlayARound();
        // This has to come before ClearRequests, or the requests of the round would go unchecked.
        ExpectAllIsWell();
        if (HasFailure()) return;
        Server().ClearRequests();
        const float work = Producer(GetContext().Binder()).SecondsOfWorkLeft();
        // A round that brought a new level goes straight on to it. Otherwise 12 seconds of work
        // mean a wait of 30, 500 mean 500, and no work at all means 300, in which new means can
        // gather.
        if (Owned().Level() == level) Wait(work > 0 ? std::max(work, 30.0f) : 300);
    }
}

void Journey::PhotographTheTown() {
    const Vector2F middle = Get<IGameManager>().GetMap(BusinessSectorsTypes::Town)->GetAverageBuildingsPosition();
    Get<IGameCamera>().ZoomTo(middle, CameraSwipeMode::Jump, 12, IGameCamera::DefaultSpeed, true);
    RunFor(3, 0.1);
    Shot(fmt::format("journey-level-{}", Owned().Level()));
}

// The ordinary run ends as soon as every special building has been used.
TEST_F(Journey, LeadsFromANewAccountByWayOfEverySpecialBuilding) {
    const bool isLong = std::getenv("TARVELLO_LONG_TESTS") != nullptr;
    StartAsNewPlayer();
    RenameCity();
    Settle();
    // The ordinary run compares the number of attractions used with the number there are. The long
    // one goes on to the top level regardless.
    while (Owned().Level() < TopLevel && (isLong || LastUsedAt.size() < Attractions.size())) {
        PlayOneLevel();
        if (HasFailure()) return;
    }

    fmt::print("Level {} after {:.0f} minutes\n", Owned().Level(), Clock().Monotonic() / 60);
    PhotographTheTown();
    // This matters when the top level came first: each attraction that was left out is named.
    for (const Attraction& attraction : Attractions) {
        EXPECT_TRUE(LastUsedAt.contains(attraction.Name)) << "The " << attraction.Name << " was never used";
    }
}

}  // namespace
}  // namespace tarvello
