/*
 * Starts the whole game with its asset bundles either shipped with it or fetched from the test
 * server, and checks the art, the progress signals, the cache and the way failures end. A remote
 * test first calls UseRemoteBundles, which fills the folder that Served() points into, and then
 * launches, usually with something there damaged. The same broken building config ends differently
 * by source: with shipped bundles the program asks to quit, with remote ones a popup offers to
 * reload.
 */
#include "client/resources/BuildingConfig.h"
#include "client/resources/IResourcesManager.h"
#include "client/resources/ResourceSignals.h"
#include "harness/PlayTest.h"
#include "platform/engine/Application.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Files.h"
#include "platform/storage/Preferences.h"
#include "platform/templates/TemplateLibrary.h"
#include "ui/errors/NetworkErrorPopup.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

/// The server has a copy of the bundles, which a test may spoil.
class Bundles : public PlayTest {
protected:
    void UseRemoteBundles() {
        std::filesystem::copy(ServerSetup.BundlesFolder, _copy.Path(), std::filesystem::copy_options::recursive);
        ServerSetup.BundlesFolder = _copy.Path();
        ServerSetup.NewPlayers = Settled();
        OverrideSettings("BuildSettings", R"({"ResourcesPolicyType": "RemoteAssetBundles"})");
    }

    /// As a misspelt view in Buildings.xml does.
    void SpoilTheBuildings() {
        // The resolver throws for whatever it is given, so the bundle files stay whole and the
        // failure comes from reading their contents.
        Service<TemplateLibrary>().Resolvers().Resolve<BuildingLevelViewData>(
            [](const Json&) -> BuildingLevelViewData { throw JsonError("there is no such view"); });
    }

    // The copy is empty until UseRemoteBundles has run.
    std::filesystem::path Served(std::string_view name) const { return _copy.Path() / "StandaloneLinux64" / name; }

    std::string WaitForErrorPopup() {
        WaitUntil(
            "the error popup", [&] { return Root().GetInChildren<NetworkErrorPopup>() != nullptr; }, 60, 0.1);
        RunFor(1);
        return TextOf(Find<NetworkErrorPopup>().GetNode());
    }

    void ExpectArt() {
        EXPECT_TRUE(Get<IResourcesManager>().GetProductSprite(LandDeed));
        EXPECT_EQ(Find("GlobalMap").ChildCount(), 1);
    }

    TempFolder _copy;
};

TEST_F(Bundles, ThatComeWithTheGameAreCountedAndGiveTheArt) {
    ServerSetup.NewPlayers = Settled();
    Launch();
    std::string steps;
    const Scope test;
    // The listeners go in after Launch but before the wait, so the whole sequence falls inside
    // WaitUntilReady. One string collects all three signals, which checks their order as well as
    // their numbers.
    Get<BundlesLoadingStartedSignal>().AddListener(test, [&](int count) { steps += fmt::format("of {}:", count); });
    Get<BundleLoadedSignal>().AddListener(test, [&](int count) { steps += fmt::format(" {}", count); });
    Get<GameResourcesLoadedSignal>().AddListener(test, [&] { steps += " ready"; });
    WaitUntilReady();

    EXPECT_EQ(steps, "of 4: 1 2 3 4 ready");
    ExpectArt();
}

TEST_F(Bundles, ComeFromTheCacheUnlessItsCopyIsDamaged) {
    UseRemoteBundles();
    StartGame();

    // One restart covers two opposite cases: buildings_configs is gone from the server and has to
    // come from the cache, while the cached products_icons is no longer a bundle and has to be
    // fetched again.
    std::filesystem::remove(Served("buildings_configs"));
    Files::Write(Service<DataFolder>() / "bundles/products_icons.bundle", "damaged");
    RestartGame();
    ExpectArt();
}

TEST_F(Bundles, ThatFailThreeTimesEndInAPopupWhichReloads) {
    UseRemoteBundles();
    // Renamed and not removed, so that it can be put back before the click on reload.
    std::filesystem::rename(Served("map_global"), Served("away"));
    Launch();

    const std::string popup = WaitForErrorPopup();
    EXPECT_THAT(popup, HasSubstr("Asset Bundles Error"));
    EXPECT_THAT(popup, HasSubstr("Can't load remote bundle [map_global] with [3] attempts"));
    // The popup speaks of 3 attempts, and each of them must have left its own error in the log.
    EXPECT_EQ(Logged().Count("There is no bundle at"), 3);
    EXPECT_TRUE(Logged().TakeError("There is no bundle at"));
    Shot("bundles-error");

    std::filesystem::rename(Served("away"), Served("map_global"));
    ClickOn("NetworkError/reload");
    WaitUntilReady();
    ExpectArt();
}

TEST_F(Bundles, FailInThePlayersLanguage) {
    UseRemoteBundles();
    std::filesystem::remove(Served("map_global"));
    Service<Preferences>().SetString("mls_def_lang", "ar");
    Launch();

    EXPECT_THAT(WaitForErrorPopup(), testing::AllOf(HasSubstr("خطأ في ملفات اللعبة"), HasSubstr("map_global")));
    EXPECT_TRUE(Logged().TakeError("There is no bundle at"));
    Shot("bundles-error-ar");
}

TEST_F(Bundles, AreLeftAloneUnderTheDevelopmentPolicyWhichHasNoArt) {
    ServerSetup.NewPlayers = Settled();
    OverrideSettings("BuildSettings", R"({"ResourcesPolicyType": "LocalResources"})");
    Launch();
    const Scope test;
    // Fails the test as soon as loading starts, even if the game then becomes ready as usual.
    Get<BundlesLoadingStartedSignal>().AddListener(test, [](int) { ADD_FAILURE() << "bundles are being loaded"; });
    WaitUntilReady();

    EXPECT_FALSE(Get<IResourcesManager>().GetProductSprite(LandDeed));
    // Without art the game still becomes ready, but each missing piece leaves an error, and these
    // are taken from the log one by one.
    for (const char* missing : {"There is no Global map to show.", "BuildingConfigPath for id",
                                "Building prefab missing", "Can't find map object view"}) {
        EXPECT_TRUE(Logged().TakeError(missing)) << missing;
    }
}

TEST_F(Bundles, ThatComeWithTheGameEndTheProgramByTheirMistakes) {
    SpoilTheBuildings();
    Launch();
    const auto& application = Service<Application>();
    WaitUntil(
        "the end", [&] { return application.IsQuitRequested(); }, 60, 0.1);
    EXPECT_THAT(application.Failure().value(),
                testing::ContainsRegex("buildings_configs/Buildings.xml:[0-9]+: .*there is no such view"));
}

TEST_F(Bundles, ThatTheServerSpoiltEndInTheOfferToReload) {
    UseRemoteBundles();
    SpoilTheBuildings();
    Launch();
    WaitForErrorPopup();
    EXPECT_TRUE(Logged().TakeError("there is no such view"));
    EXPECT_FALSE(Service<Application>().IsQuitRequested());
}

TEST_F(Bundles, WithoutAManifestEndInAPopup) {
    UseRemoteBundles();
    // The manifest's bundle bears the name of its folder. With the contents of another bundle the
    // file is still there to be loaded but yields no manifest, a different failure from a missing
    // file.
    Files::Write(Served("StandaloneLinux64"), *Files::Read(Served("storyline")));
    Launch();
    EXPECT_THAT(WaitForErrorPopup(), HasSubstr("Manifest is null"));
}

}  // namespace
}  // namespace tarvello
