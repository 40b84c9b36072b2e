/*
 * Works the settings panel from the HUD and checks what its controls leave behind: stored switches
 * and language, the city's name on the server, and the addresses that were opened. Signals stand
 * in for the input where a test needs a certain value.
 */
#include "client/localization/LocalizationMLS.h"
#include "core/game/IGameSettings.h"
#include "harness/PlayTest.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class SettingsPanel : public PlayTest {
protected:
    void Open() {
        ClickOn("Hud/settings");
        RunFor(0.3);
    }

    void Close() {
        ClickOn("Settings/close");
        RunFor(0.3);
    }
};

TEST_F(SettingsPanel, KeepsTheSwitchesAndTheLanguageAcrossARestart) {
    StartGame();
    Open();
    ClickOn("Settings/music");
    // Dispatches whichever language is current at each shot, so the open panel follows the change.
    ShotInBothLanguages(
        "settings", [this] { Get<SignalNeedToChangeLanguage>().Dispatch(LocalizationMLS::Instance()->Language()); });
    ClickOn("Settings/flags/ar");

    RestartGame();
    EXPECT_FALSE(Get<IGameSettings>().IsMusicEnabled());
    EXPECT_EQ(LocalizationMLS::Instance()->Language(), "ar");
    Open();
    EXPECT_FALSE(Find<Toggle>("Settings/music").IsOn());
    // The switch that was not touched must keep its own value.
    EXPECT_TRUE(Find<Toggle>("Settings/effects").IsOn());
}

TEST_F(SettingsPanel, CountsOnlyARenameThatTheServerAccepts) {
    StartGame();
    Scope listening;
    int renames = 0;
    Get<OnCityNameChangedOnServerSignal>().AddListener(listening, [&] { ++renames; });
    Open();

    // The empty name is refused, so the second round expects exactly what the first one left: the
    // same label, the same name on the server and still one rename.
    for (const char* name : {"Port Lumen", ""}) {
        Get<SignalOnNeedToRenameCity>().Dispatch(name);
        WaitForServer();
        EXPECT_EQ(TextOf("Settings/cityName"), "Port Lumen");
        EXPECT_EQ(Server().Snapshot().CityName, "Port Lumen");
        EXPECT_EQ(renames, 1);
    }
}

TEST_F(SettingsPanel, OpensALinkOnceHoweverOftenItWasShown) {
    // Has to come before StartGame. With a single language on offer the panel has no language
    // button.
    OverrideSettings("BuildSettings", R"({"AvailableLanguages": ["English"], "SupportAddress": "help@example.org"})");
    StartGame();
    Open();
    Close();
    Open();
    EXPECT_EQ(TryFind("Settings/language"), nullptr);

    ClickOn("Settings/help");
    ClickOn("Settings/report");
    // Demands exactly two addresses; a listener added again by the second opening would produce
    // more.
    EXPECT_THAT(OpenedAddresses(), ElementsAre("pages/en/help.html", StartsWith("mailto:help@")));

    // Without a browser the address is shown as text instead.
    SetHasBrowser(false);
    ClickOn("Settings/help");
    EXPECT_THAT(TextOf("Info"), HasSubstr("pages/en/help.html"));
}

}  // namespace

}  // namespace tarvello
