/*
 * Plays the quest cards, the quest list, the quest entries of the HUD and the achievements by
 * clicking through a running game. The fixture puts quests into chosen states before the game
 * starts, so that each test begins at the step it is about. The tests then compare two views of
 * one thing: the cards and texts on screen, and the model behind them. Rewards reach the wallet
 * and the level with a delay, so the checks run the game forward first, and a restart shows what
 * the server has kept.
 */
#include "harness/CityTest.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/quests/IUserQuestData.h"
#include "model/services/ICityTaxesService.h"
#include "panels/production/ProductionPanelView.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "quests/achievements/AchievementPanelView.h"
#include "quests/list/QuestListItems.h"
#include "quests/list/QuestPanelView.h"
#include "quests/list/QuestRequirementsTooltip.h"
#include "quests/panel/QuestsBuildingPanelView.h"
#include "ui/framework/WindowSignals.h"
#include "ui/levelup/LevelUpPanelView.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

// A declaration is enough here, because the class serves only as the argument of TypeId::Of.
class BuildingsShopPanelView;

namespace {

using enum UserQuestStates;
using testing::ElementsAre;
using testing::HasSubstr;

class QuestsInPlay : public CityTest {
protected:
    // Quests, by what they ask for.
    static constexpr int Apartments = 1, Taxes = 2, Cottages = 3, CityName = 4, Park = 5, GrowingTown = 7;
    static constexpr int IronOre = 20, Timber = 21;

    /// Every other quest has been collected, and the mine has its power.
    void StartWith(std::map<int, UserQuestStates> quests, server::PlayerSetup player = {.Level = 3, .Coins = 100}) {
        // The setup keeps states as plain numbers, so the enum has to be cast. This must happen
        // before StartGame, which takes the finished setup.
        for (const auto& [id, state] : quests) player.QuestStatuses[id] = static_cast<int>(state);
        // This assigns the list instead of adding to it, so buildings given in the caller's setup
        // are lost.
        player.Buildings = {{PowerPlant, 6, 19, 0, 3}};
        StartGame(Settled(player));
        // Each opened window overwrites the last one, so a test must read LastOpened before it
        // opens something else. Listening begins after the start, so windows opened while the game
        // starts are not recorded.
        Get<WindowOpenedSignal>().AddListener(_watching, [this](TypeId panel) { LastOpened = panel; });
    }

    // The half second gives the panel time to open, so that callers can look for its cards at
    // once.
    void Open(std::string_view button) {
        ClickOn(button);
        RunFor(0.5);
    }

    // Reports the cards that exist in the panel at this moment, in the order of the tree, which is
    // why the tests can compare order as well as content. Quests of a long row that have no card
    // just now do not appear.
    std::vector<int> Cards() {
        std::vector<int> ids;
        for (const QuestInfoView* card : Find("Quests").GetAllInChildren<QuestInfoView>())
            ids.push_back(card->QuestID());
        return ids;
    }

    // The result of GetQuestItem is dereferenced unchecked, so the panel must be open and the
    // quest must have a card in it.
    QuestInfoView& Card(int questId) { return *Find<QuestsBuildingPanelView>().GetQuestItem(questId); }
    IQuest& QuestOf(int questId) { return *Get<IUserQuestData>().GetQuestById(questId); }
    IPlayerResources& Wallet() { return Get<IPlayerProfile>().PlayerResources(); }

    TypeId LastOpened;

private:
    Scope _watching;
};

TEST_F(QuestsInPlay, ACardThatWaitsForAnotherQuestNamesNoLevelThatIsReached) {
    StartWith({{Taxes, InProgress}, {CityName, Unavailable}});
    Open("Hud/townQuests/button");
    // The player starts at level 3 by default, so a card naming that level would promise something
    // already reached. What the quest really waits for is the taxes quest.
    EXPECT_EQ(TryFindText("Unlocks at level 3"), nullptr);
    EXPECT_NE(TryFindText("Unlocks later"), nullptr);
}

TEST_F(QuestsInPlay, CardsAreInOrderAndACollectedOneStaysGone) {
    StartWith({{GrowingTown, Unavailable}, {Taxes, InProgress}, {Park, Achived}, {9, Unavailable}});
    Open("Hud/townQuests/button");
    // The map in StartWith sorts the ids to 2, 5, 7, 9, so the expected 5, 2, 7, 9 is the panel's
    // own order: finished first, then in progress, then locked.
    EXPECT_THAT(Cards(), ElementsAre(Park, Taxes, GrowingTown, 9));
    EXPECT_NE(TryFindText("Unlocks at level 7"), nullptr);
    ShotInBothLanguages("quests",
                        [this] { Get<ShowWindowSignal>().Show<QuestsBuildingPanelView>(BusinessSectorsTypes::Town); });

    ClickOn(Card(Park).CollectButton());
    // The click alone does not complete the quest in the model. Its 300 coins arrive later and
    // take the wallet from 100 to 400.
    EXPECT_EQ(QuestOf(Park).QuestState, Achived);
    WaitUntil("the coins", [this] { return Wallet().SoftCurrency() == 400; });
    // The collected card needs this time to leave the row.
    RunFor(2.1);
    EXPECT_THAT(Cards(), ElementsAre(Taxes, GrowingTown, 9));

    RestartGame();
    EXPECT_EQ(QuestOf(Park).QuestState, Completed);
    EXPECT_EQ(Wallet().SoftCurrency(), 400);
}

TEST_F(QuestsInPlay, AFewCardsServeTheWholeRow) {
    server::PlayerSetup player = Settled();
    // With the quests not done, the row holds more of them than it has cards.
    player.QuestsDone = false;
    StartGame(player);
    Open("Hud/townQuests/button");
    const std::vector<int> atStart = Cards();
    EXPECT_LE(atStart.size(), 6u);

    const auto character = [this] { return Find("Quests/host").Require<CanvasGroup>().Alpha; };
    const Vec3 place = Find("Quests/host").Position();
    // A drag of 150 moves the row only a little: the character keeps its place and is still fully
    // opaque. The long scroll below fades it out completely.
    Drag(At("Quests/row"), At("Quests/row") - Vec2{150, 0}, 1);
    EXPECT_EQ(Find("Quests/host").Position(), place) << "the cards pass over the character";
    EXPECT_EQ(character(), 1);
    Shot("quests-character");

    Scroll(At("Quests/row"), -500);
    RunFor(1);
    EXPECT_EQ(character(), 0);
    Shot("quests-end");
    EXPECT_LE(Cards().size(), 6u);
    // None of the first ids is left at the far end, although there are still at most six cards, so
    // the cards have been given to other quests.
    EXPECT_THAT(Cards(), testing::Each(testing::Not(testing::AnyOfArray(atStart))));

    Scroll(At("Quests/row"), 500);
    RunFor(1);
    EXPECT_EQ(Cards(), atStart);
}

TEST_F(QuestsInPlay, TheDormantListExplainsAConditionAndLeadsToIt) {
    StartWith({{IronOre, InProgress}, {Timber, Achived}, {Taxes, InProgress}, {Cottages, InProgress}, {Park, Achived}});
    auto& list = Find<QuestPanelView>();
    list.Initialize({});
    list.Show();
    // The panel's own Show leaves it invisible.
    ASSERT_FALSE(list.Visible());
    ShotInBothLanguages("quest-list", [&] {
        // Hiding first lets the block run again when the panel is already open.
        list.Hide();
        // The qualified call skips the override and runs the base class's Show, which does make
        // the panel visible.
        list.UIPanelView::Show();
        RunFrames(2);
        ClickOn(*Find("QuestList").GetAllInChildren<QuestConditionIcon>().at(1));
    });

    ClickOn("QuestList/farm");
    Shot("quest-list-empty");
    // The setup has no open farm quest, so this tab is empty, and the tooltip opened on the
    // industry tab must not stay behind.
    EXPECT_EQ(TryFind("QuestList/tooltip"), nullptr);
    EXPECT_NE(TryFind("QuestList/empty"), nullptr);

    ClickOn("QuestList/industry");
    ClickOn(Find<QuestIconItem>("QuestList").ClimeButton());
    EXPECT_EQ(QuestOf(Timber).QuestState, Completed);
    RunFrames(2);
    // With Timber collected, the first condition icon found leads to the mine.
    ClickOn(Find<QuestConditionIcon>("QuestList"));
    ClickOn("QuestList/tooltip/action");
    RunFor(1);
    EXPECT_FALSE(list.Visible());
    EXPECT_EQ(LastOpened, TypeId::Of<MinePanelView>());
}

TEST_F(QuestsInPlay, ACardLeadsToItsProducerOrElseToTheShop) {
    StartWith({{IronOre, InProgress}, {Timber, InProgress}});
    Open("Hud/industryQuests/button");
    // Nothing in this town produces timber, so the card can only offer the shop, while iron ore
    // has its mine.
    ClickOn(Card(Timber));
    RunFor(1);
    EXPECT_EQ(LastOpened, TypeId::Of<BuildingsShopPanelView>());

    Get<ShowWindowSignal>().Show<QuestsBuildingPanelView>(BusinessSectorsTypes::HeavyIndustry);
    RunFor(0.5);
    ClickOn(Card(IronOre));
    RunFor(1);
    EXPECT_EQ(TryFind("Quests"), nullptr);
    EXPECT_EQ(LastOpened, TypeId::Of<MinePanelView>());
}

TEST_F(QuestsInPlay, ProgressSurvivesARestartAndFinishingStartsTheNextQuest) {
    StartWith({{Taxes, InProgress}, {CityName, Unavailable}, {Park, Unavailable}});
    // Park was set up as unavailable, but nothing it waits for is unfinished, so it is already
    // running after the start. CityName stays locked because the taxes quest is not done.
    EXPECT_EQ(QuestOf(Park).QuestState, InProgress);
    // Looks the quest up anew at each call, so it can still be used after RestartGame.
    const auto progress = [this] { return QuestOf(Taxes).AchiveConditionsStates.at(0)->Description(); };
    Get<ICityTaxesService>().Collect();
    WaitForServer();
    EXPECT_EQ(progress(), "Collect taxes: 50/100");

    RestartGame();
    EXPECT_EQ(progress(), "Collect taxes: 50/100");
    EXPECT_EQ(QuestOf(CityName).QuestState, Unavailable);

    // The server has seen none of this.
    Server().Inject({.Path = "/v1/quest/player-quest*",
                     .Kind = server::FaultKind::Status,
                     .Status = 200,
                     .Body = "true",
                     .Times = server::Fault::Always});
    // Dispatching the signal directly adds 60 to the 50 so far. The sum of 110 is shown as
    // 100/100, because progress stops at the goal.
    Get<ICityTaxesService>().TaxesCollected.Dispatch(60);
    EXPECT_EQ(progress(), "Collect taxes: 100/100");
    EXPECT_EQ(QuestOf(Taxes).QuestState, Achived);
    // Finishing the taxes quest is enough to start this one; its reward need not be collected
    // first.
    EXPECT_EQ(QuestOf(CityName).QuestState, InProgress);
    Get<OnCityNameChangedOnServerSignal>().Dispatch();
    EXPECT_EQ(QuestOf(CityName).QuestState, Achived);
}

TEST_F(QuestsInPlay, TheHudClaimsAllFinishedQuestsOfASectorAtOnce) {
    StartWith({{Apartments, Achived}, {Cottages, Achived}}, {.Level = 0, .Experience = 0, .Coins = 100});
    // The position is taken once, because the button may be gone by the second click, and looking
    // it up by name could then fail.
    const Vec2 claim = At("Hud/townQuests/claim");
    WhileUnanswered([&] {
        Click(claim);
        Click(claim);
    });
    WaitForServer();
    // Both quests together pay 300 on top of the 100, and the second click adds nothing.
    EXPECT_EQ(Wallet().SoftCurrency(), 400);
    EXPECT_EQ(TryFind("Hud/townQuests"), nullptr);
    EXPECT_EQ(Get<IPlayerExperience>().CurrentLevel, 0) << "the experience is still flying";
    RunFor(2);
    EXPECT_EQ(Get<IPlayerExperience>().CurrentLevel, 1);
    EXPECT_EQ(Get<IPlayerExperience>().CurrentExperience, 10);
    Find<LevelUpPanelView>().Hide();
    RunFor(1);
}

TEST_F(QuestsInPlay, AClaimedAchievementMakesWayForItsNextTier) {
    server::PlayerSetup player = Settled({.Level = 9, .Premium = 0});
    player.QuestsDone = player.AchievementsDone = false;
    StartGame(player);
    RunFor(3);
    const IUserAchievementsData& achievements = Get<IUserAchievementsData>();
    // The loop below relies on exactly three claims being open: one is made by hand and two in the
    // loop.
    ASSERT_EQ(achievements.EarnedAchievementsNumber(), 3);

    Open("Hud/achievements");
    EXPECT_EQ(TryFindText("Governor"), nullptr);
    ClickOn(Find<AchievementItemView>().ClaimButton());
    EXPECT_THAT(TextOf("Hud/achievements"), HasSubstr("2"));
    ShotInBothLanguages("achievements");
    for (int claim = 0; claim < 2; ++claim) {
        ClickOn(Find<AchievementItemView>().ClaimButton());
        WaitForServer();
    }
    EXPECT_NE(TryFindText("Governor"), nullptr);
    EXPECT_EQ(TryFindText("Mayor"), nullptr);

    RestartGame();
    // Fetched again after the restart instead of using the reference taken from the earlier game.
    EXPECT_EQ(Get<IUserAchievementsData>().EarnedAchievementsNumber(), 0);
    EXPECT_EQ(Wallet().HardCurrency(), 9);
}

}  // namespace

}  // namespace tarvello
