/*
 * Plays through the life of production jobs: queueing, waiting, skipping, collecting, upgrading
 * and growing crops, with checks on both the game and its server. Most tests settle a city with a
 * sawmill, start jobs by slot number and let game time run until a slot is done. Jobs in one
 * factory run one after another, so a waiting slot's time includes the jobs ahead of it.
 * WaitForServer comes before restarts and balance checks where the server has to have caught up.
 */
#include "model/ModelTest.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"
#include "model/production/ProductionSignals.h"
#include "net/IServerCommunicator.h"

namespace tarvello {
namespace {

struct Production : ModelTest {
    /// A sawmill beside the iron mine's road, and a plant that powers it.
    void StartWithSawmill(server::PlayerSetup player = {}) {
        // Level, premium and buildings replace whatever the caller passed. Products are merely
        // inserted, so a caller's own count wins: 10 planks stay 10 and do not become 2.
        player.Level = 10;
        player.Premium = 20;
        player.Products.insert({{Logs, 8}, {Planks, 2}, {Nails, 2}});
        player.Buildings = {{Sawmill, 5, 22}, {PowerPlant, 9, 22, 0, 4}};
        StartGame(Settled(player));
    }

    IProductionBuilding& Mill() { return *First<IProductionBuilding>(Sawmill); }
    // Slots are numbered from 1 here. The building and its slot are looked up on each call, so the
    // same number still works after RestartGame; a slot that does not exist makes at() throw.
    ProduceSlotPtr Slot(size_t number) { return Mill().CurrentProduceSlots.at(number - 1); }

    static RecipePtr RecipeFor(const RecipeList& recipes, int product) {
        // The factory must offer the product, since the result of the search is dereferenced
        // without a check for the end.
        return *std::ranges::find(recipes, Id_Product{product}, &ProducingItemData::OutcomingProducts);
    }

    void Make(int product, size_t slot) {
        Mill().StartProduceGood(RecipeFor(Mill().AvailableProducingGoods(), product), Slot(slot));
    }

    void AwaitTimeLeft(size_t slot, float seconds) {
        Await("the job to get on", [&] { return Slot(slot)->CurrentProducingTime() <= seconds; });
    }

    void Collect(size_t slot) {
        Await("the product", [&] { return Slot(slot)->IsFinishedProduce(); });
        // Shipping comes after the job has finished, and the wait lets the server take note before
        // the test goes on.
        Mill().ShipProduct(Slot(slot));
        WaitForServer();
    }
};

TEST_F(Production, AFactoryQueuesItsJobsSellsItsSlotsAndResumesAfterARestart) {
    StartWithSawmill();
    // The two slots cost 2 + 4 = 6 of the 20 premium, which leaves 14.
    for (const auto& [slot, price] : {std::pair{2, 2}, {3, 4}}) {
        EXPECT_EQ(Slot(slot)->UnlockPremiumPrice, price);
        Mill().UnlockSlot(Slot(slot));
    }
    EXPECT_EQ(Wallet().HardCurrency(), 14);
    EXPECT_EQ(Mill().CurrentProduceSlots.size(), 3u);

    Make(Furniture, 1);
    AwaitTimeLeft(1, 40);
    // Read before the second job is queued. That job then shows the time left of the first plus
    // its own 30 s, for example 40 + 30 = 70.
    const float ahead = Slot(1)->CurrentProducingTime();
    Make(Planks, 2);
    EXPECT_EQ(Slot(2)->CurrentProducingTime(), ahead + 30);
    // The server claims that one second is left when the game already holds the job to be
    // finished. The game has to log this and still deliver the furniture.
    Server().Inject({.Path = "/v1/factory/production",
                     .Method = "GET",
                     .Kind = server::FaultKind::Status,
                     .Status = 200,
                     .Body = R"({"time_left": 1})"});
    Collect(1);
    EXPECT_TRUE(Logged().TakeError("SlotTime Server:1")) << "it was too early by a second";
    // With the first job gone, the planks have just their own 30 s to go.
    EXPECT_NEAR(Slot(2)->CurrentProducingTime(), 30, 2);

    RestartGame();
    EXPECT_TRUE(Mill().IsProduced());
    Collect(2);
    // The furniture used up both planks of the starting stock, and the second job brought one
    // back.
    EXPECT_EQ(std::pair(Stored(Furniture), Stored(Planks)), std::pair(1, 1));
    EXPECT_EQ(Experience(), 18);
}

TEST_F(Production, SkippingAWaitingJobLeavesTheRunningOneAndSkippingThatMovesTheQueueUp) {
    StartWithSawmill();
    Mill().UnlockSlot(Slot(2));
    Mill().UnlockSlot(Slot(3));
    for (const size_t slot : {1, 2, 3}) Make(Planks, slot);
    AwaitTimeLeft(1, 20);

    Mill().SkipSlot(Slot(2));
    EXPECT_LE(Slot(1)->CurrentProducingTime(), 20);
    Mill().SkipSlot(Slot(1));
    // Nothing is ahead of the third job any more, so it shows its full 30 s; no frame has run
    // since the skip.
    EXPECT_EQ(Slot(3)->CurrentProducingTime(), 30);
    // Two planks to begin with and one from each of the two skipped jobs.
    EXPECT_EQ(Stored(Planks), 4);
}

TEST_F(Production, TheServerHearsOfAProductBeforeItIsAskedForWhatItsExperienceUnlocks) {
    // At 59 experience the ore of a single job is enough to bring the player to level 2.
    StartGame(Settled({.Level = 1, .Experience = 59, .Buildings = {{PowerPlant, 6, 19, 0, 3}}}));
    const auto mine = First<IProductionBuilding>(IronMine);
    const ProduceSlotPtr slot = mine->CurrentProduceSlots.front();
    mine->StartProduceGood(mine->AvailableProducingGoods().front(), slot);
    Await("the ore", [&] { return slot->IsFinishedProduce(); });
    mine->ShipProduct(slot);
    WaitForServer();
    EXPECT_EQ(Server().Snapshot().Level, 2) << "the seaport's";
    EndsInAgreement = false;  // The gift box is still closed.
}

TEST_F(Production, AWaitingJobCostsOnTheServerWhatTheGameCharges) {
    // Ten planks are exactly enough for the five furniture jobs below, which take two each.
    StartWithSawmill({.Products = {{Planks, 10}, {Nails, 10}}});
    Mill().UnlockSlot(Slot(2));
    Mill().UnlockSlot(Slot(3));
    const auto priceOfSkipping = [&](size_t slot) {
        // Waiting before and after the skip keeps the answers to earlier requests out of the
        // difference.
        WaitForServer();
        const int before = Wallet().HardCurrency();
        Mill().SkipSlot(Slot(slot));
        WaitForServer();
        return before - Wallet().HardCurrency();
    };

    // 240 s each. The third goes on counting its 720 s after the second has gone.
    for (const size_t slot : {1, 2, 3}) Make(Furniture, slot);
    // The second job counts about 480 s, its own 240 and those of the running one, and costs 2.
    EXPECT_EQ(priceOfSkipping(2), 2);
    EXPECT_EQ(priceOfSkipping(3), 4);

    // A restart tells the game that it has moved up.
    for (const size_t slot : {2, 3}) Make(Furniture, slot);
    EXPECT_EQ(priceOfSkipping(2), 2);
    RestartGame();
    // Loaded again behind one job and not two, the third counts about 480 s in place of 720, so
    // its price falls from 4 to 2.
    EXPECT_EQ(priceOfSkipping(3), 2);
}

TEST_F(Production, WhatThePlayerCannotPayForIsNeitherSkippedNorUnlocked) {
    StartGame(Settled({.Level = 10,
                       .Premium = 0,
                       .Products = {{Logs, 2}, {Corn, 1}},
                       .Buildings = {{Sawmill, 5, 22}, {PowerPlant, 9, 22, 0, 4}, {Field, 20, 2}}}));
    Make(Planks, 1);
    const auto field = First<IAgroFieldBuilding>(Field);
    field->StartGrowing(RecipeFor(field->AvailableAgroProducts(), Corn));
    const auto cottage = Build(Cottage, Town, {12, 12})->As<IMapBuilding>();
    WaitForServer();

    // Premium is 0, so each of these four purchases must leave its timer running or its slot
    // locked.
    Mill().SkipSlot(Slot(1));
    Mill().UnlockSlot(Slot(2));
    field->SkipGrowingTimer(1);
    cottage->SkipConstructionTimer();
    EXPECT_GT(Slot(1)->CurrentProducingTime(), 0);
    EXPECT_FALSE(Slot(2)->IsUnlocked);
    EXPECT_GT(field->GrowingTimeLeft(), 0);
    EXPECT_GT(cottage->CurrentConstructTime(), 0);
}

TEST_F(Production, TheQueueWorksOnWhileTheGameIsPaused) {
    StartWithSawmill();
    Mill().UnlockSlot(Slot(2));
    Mill().UnlockSlot(Slot(3));
    for (const size_t slot : {1, 2, 3}) Make(Planks, slot);
    WaitForServer();

    Pause(50);
    RunFor(1.1);
    // Three jobs of 30 s end at 30, 60 and 90 s. After 50 s of pause and 1.1 s of play the second
    // has 60 - 51.1 = 8.9 s left.
    EXPECT_NEAR(Slot(2)->CurrentProducingTime(), 9, 2);
    Pause(20);
    RunFor(1.1);
    // Another 21.1 s make 72.2 in all, so the first two are done and the third has 90 - 72.2 =
    // 17.8 s left.
    EXPECT_NEAR(Slot(3)->CurrentProducingTime(), 18, 2);
}

TEST_F(Production, AJobThatEndedWhileTheGameWasClosedCanBeCollected) {
    StartWithSawmill({.StatusEffects = {{2, 3600}}});
    Make(Planks, 1);
    // Three quarters of the usual 30 s. The value is exact in a float, so it can be compared for
    // equality.
    EXPECT_EQ(Slot(1)->CurrentProducingTime(), 22.5f) << "Well-fed workers take a quarter less";
    Build(Cottage, Town, {12, 12});
    WaitForServer();
    // Time passes on the clock before the restart, and 60 s are more than the 22.5 s that the job
    // needs.
    Clock().Advance(60);
    RestartGame();
    Collect(1);
    EXPECT_EQ(Stored(Planks), 3);
    // The cottage is looked up anew, because the restart has loaded the city again.
    WaitUntilBuilt(First(Cottage));
}

TEST_F(Production, NewBuildingsHaveSlotsOfTheirOwnAndAnUpgradeOpensOneMore) {
    StartWithSawmill({.Coins = 9000, .Products = {{IronBar, 2}, {Bricks, 2}}});
    const auto first = Build(LumberCamp, Industry, {12, 10})->As<IProductionBuilding>();
    const auto second = Build(LumberCamp, Industry, {14, 10})->As<IProductionBuilding>();
    WaitUntilBuilt(second);
    first->UnlockSlot(first->CurrentProduceSlots.at(1));
    // Unlocking the second slot adds a third to this camp, while the other camp keeps its two.
    EXPECT_EQ(first->CurrentProduceSlots.size(), 3u);
    EXPECT_EQ(second->CurrentProduceSlots.size(), 2u);

    for (const ProductForUpgrade& need : Mill().ProductsForUpgrade) {
        // The wallet is the game's side of the payment and the pushed product the server's. Both
        // are needed for each product before the upgrade starts.
        Wallet().RemoveProduct(need.ProductID, need.ProductsCount);
        Get<IServerCommunicator>().PushUpgradeProduct(LazyMapId(Mill()), need.ProductID, {});
    }
    Map(Industry).UpgradeObject(Mill().MapID);
    WaitUntilBuilt(Mill().shared_from_this());
    // An ASSERT, because Slot(3) throws when there is no third slot.
    ASSERT_EQ(Mill().CurrentProduceSlots.size(), 3u);
    EXPECT_TRUE(Slot(2)->IsUnlocked);
    EXPECT_FALSE(Slot(3)->IsUnlocked);
    EXPECT_EQ(Slot(3)->UnlockPremiumPrice, 4);
}

TEST_F(Production, AnUpgradedFactoryTakesWhatWaitsAtItsNewPace) {
    StartWithSawmill({.Coins = 9000, .Products = {{Planks, 10}, {Nails, 10}, {IronBar, 2}, {Bricks, 2}}});
    Mill().UnlockSlot(Slot(2));
    for (const size_t slot : {1, 2}) Make(Furniture, slot);
    for (const ProductForUpgrade& need : Mill().ProductsForUpgrade) {
        Wallet().RemoveProduct(need.ProductID, need.ProductsCount);
        Get<IServerCommunicator>().PushUpgradeProduct(LazyMapId(Mill()), need.ProductID, {});
    }
    Map(Industry).UpgradeObject(Mill().MapID);
    Await("the first", [&] { return Slot(1)->IsFinishedProduce(); });
    // Await stops within one frame of 0.25 s after the first job ends. At the old pace the second
    // would still show almost its full 240 s, so less than 239 means that the upgrade has
    // shortened it.
    EXPECT_LT(Slot(2)->CurrentProducingTime(), 239);
}

TEST_F(Production, ACropChangesHalfwayAndIsHarvestedIntoTheWarehouse) {
    StartGame(Settled({.Level = 10, .Products = {{Corn, 1}}}));
    const auto field = Build(Field, Farm, {20, 2})->As<IAgroFieldBuilding>();
    WaitUntilBuilt(field);

    Scope listening;
    std::vector<float> changesAt;
    Get<OnChangeGrowingState>().AddListener(listening, [&] { changesAt.push_back(field->GrowingTimeLeft()); });
    field->StartGrowing(RecipeFor(field->AvailableAgroProducts(), Corn));
    // Harvesting a crop that has just been planted must do nothing. The only corn went into the
    // ground, so the stock is 0.
    field->Harvest();
    EXPECT_EQ(Stored(Corn), 0);
    Await("the crop", [&] { return field->CurrentState() == AgriculturalFieldState::Completed; });
    // The state changes on planting, halfway and on ripening. An ASSERT, since the second entry is
    // read next.
    ASSERT_EQ(changesAt.size(), 3u);
    EXPECT_NEAR(changesAt[1], 50, 1);

    field->Harvest();
    EXPECT_EQ(Stored(Corn), 2);
    EXPECT_EQ(field->CurrentState(), AgriculturalFieldState::Empty);
}

TEST_F(Production, ALoadedCropIsSkippedWithoutRipeningTheNextAndItsGemsReachTheWallet) {
    StartGame(Settled({.Level = 10, .Products = {{Corn, 1}}, .Buildings = {{Field, 20, 2}}}));
    const auto plant = [&](IAgroFieldBuilding& field) {
        field.StartGrowing(RecipeFor(field.AvailableAgroProducts(), Corn));
    };
    plant(*First<IAgroFieldBuilding>(Field));
    WaitForServer();
    // The restart makes the game load a crop that is already growing, which is the case under
    // test.
    RestartGame();

    const auto field = First<IAgroFieldBuilding>(Field);
    ASSERT_EQ(field->CurrentState(), AgriculturalFieldState::FirstGrowthPhase);
    const int gems = Wallet().KivoGems();
    // The answer to the skip carries 3 gems, which the wallet has to take over.
    Server().Inject({.Path = "/v1/factory/agricultural-field/*",
                     .Method = "PUT",
                     .Kind = server::FaultKind::GarbledBody,
                     .Body = R"({"kivo_gems": 3})"});
    field->SkipGrowingTimer(1);
    field->Harvest();
    // The next planting waits until the harvest is no longer under way.
    WaitUntil("the harvest", [&] { return !field->IsHarvesting(); });
    plant(*field);
    // Gives anything left over from the skipped crop time to act on the new one, which must stay
    // in its first phase.
    RunFor(3);
    EXPECT_EQ(field->CurrentState(), AgriculturalFieldState::FirstGrowthPhase);
    EXPECT_EQ(Wallet().KivoGems(), gems + 3);

    RestartGame();
    Scope listening;
    bool isRipe = false;
    // The crop planted before this second restart has to announce its ripening too. The building
    // comes from the signal, as the pointer above belongs to the game before the restart.
    Get<OnChangeGrowingState>().AddListener(listening, [&](const std::shared_ptr<IAgroFieldBuilding>& changed) {
        isRipe = changed->CurrentState() == AgriculturalFieldState::Completed;
    });
    Await("the news of the crop", [&] { return isRipe; });
}

}  // namespace

}  // namespace tarvello
