/*
 * Tests how build settings are read and converted, and how account preferences are keyed, saved
 * and read back. The build settings cases parse short JSON texts, strictly or through a
 * SettingsLibrary override. The preferences cases share a fixture with a real file in a temporary
 * folder, so they can compare what is in memory with what has reached the disk.
 */
#include <gmock/gmock.h>

#include "app/settings/BuildSettingsObject.h"
#include "app/settings/GamePrefs.h"
#include "app/settings/GameSettings.h"
#include "core/framework/SettingsLibrary.h"
#include "core/game/ApplicationSignals.h"
#include "core/logging/Debug.h"
#include "net/NetworkSettings.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/inject/Injector.h"
#include "platform/storage/Preferences.h"
#include "support/ErrorText.h"
#include "support/LogWatch.h"
#include "support/TempFolder.h"

namespace tarvello {

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

BuildSettingsObject BuildSettingsOf(std::string_view text) {
    return FromJson<BuildSettingsObject>(Json::Parse(text), ReadContext::Strict());
}

TEST(BuildSettings, HaveFourDefaultsOfTheirOwn) {
    const BuildSettingsObject asset = BuildSettingsOf("{}");
    const auto settings = asset.ConvertToBuildSettings();
    EXPECT_EQ(asset.ApplicationPauseTimeout(), 60);
    EXPECT_EQ(settings->LocalDataValidityHours, 24);
    EXPECT_EQ(settings->ScreenSleepTimeout, 600);
    EXPECT_EQ(settings->VideoAdsRefreshInterval, 20);
    EXPECT_EQ(settings->FirstStartLanguage, "");
}

TEST(BuildSettings, TurnLanguagesIntoCodesAndDropThoseWithoutOne) {
    const auto settings = BuildSettingsOf(R"({
        "MajorVersion": "2", "MinorVersion": "10", "BundleVersion": 7,
        "AvailableLanguages": ["English", "None", "Arabic", "English"],
        "FirstStartLanguage": "Russian",
        "PrivacyPolicySettings": [{"LanguageType": "French", "Url": "old"}, {"LanguageType": "None", "Url": "lost"},
                                  {"LanguageType": "French", "Url": "new"}],
        "TermsOfUseSettings": [{"LanguageType": "German", "Url": "terms"}]})")
                              .ConvertToBuildSettings();
    // The version joins major, minor and bundle numbers with dots: "2", "10" and 7 give 2.10.7.
    EXPECT_EQ(settings->BuildVersion, "2.10.7");
    // Only "None" is dropped. The order stays and the second "English" is kept, so duplicates are
    // not merged here.
    EXPECT_THAT(settings->AvailableLanguages, ElementsAre("en", "ar", "en"));
    EXPECT_EQ(settings->FirstStartLanguage, "ru");
    // Of two entries for one language the later wins, so "new" replaces "old".
    EXPECT_THAT(settings->PrivacyPolicyUrlsByLanguage, ElementsAre(Pair("fr", "new")));
    EXPECT_THAT(settings->TermsOfUseUrlsByLanguage, ElementsAre(Pair("de", "terms")));
    // Numbers cast to the enum without a matching name must also give an empty code instead of
    // failing.
    for (const int unnamed : {-1, 7})
        EXPECT_EQ(BuildSettingsObject::ConvertLanguageTypeToCode(BuildSettingsObject::LanguageType{unnamed}), "");
}

TEST(BuildSettings, ABadValueIsAnErrorThatNamesTheFileAndTheField) {
    // The first three cases hold a bad value under a real name. The last has a fitting value under
    // a misspelt name, which must be reported too rather than ignored.
    const std::pair<const char*, const char*> cases[] = {
        {"LongTouchDuration", R"("soon")"},
        {"ResourcesPolicyType", R"("Elsewhere")"},
        {"AvailableLanguages", R"(["Klingon"])"},
        {"LongTuchDuration", "500"},
    };
    for (const auto& [field, value] : cases) {
        // Each case gets its own library, so an override from the case before cannot cause the
        // error.
        SettingsLibrary library{AssetLibrary::BuiltIn(), {}};
        library.Override("BuildSettings", Json::Object{{field, Json::Parse(value)}});
        EXPECT_THAT(ErrorText([&] { library.Load<BuildSettingsObject>("BuildSettings"); }),
                    AllOf(HasSubstr("settings/BuildSettings.json"), HasSubstr(field)));
    }
}

// Wires GamePrefs to a store in a temporary folder. The test keeps hold of the store and the
// network settings, so it can inspect raw keys and change the server under a living GamePrefs.
class AccountPreferences : public testing::Test {
protected:
    AccountPreferences() {
        Logging::Initialize(LoggingChannel::Debug, {});
        _network.CurrentServerName = "Home";
        _binder.BindValue<Preferences>(&_store);
        _binder.BindValue<NetworkSettings>(&_network);
        _binder.BindShared<IDebug, Debug>();
        _binder.BindSignals<SignalOnApplicationQuit, SignalOnApplicationPause>();
        _binder.BindShared<IGamePrefs, GamePrefs>();
    }

    IGamePrefs& Prefs() { return _binder.Get<IGamePrefs>(); }
    // Opens the file afresh, so it sees what has been written and not what _store merely holds in
    // memory.
    Preferences OnDisk() const { return Preferences{_file}; }

    LogWatch _log;
    TempFolder _folder;
    // Initialised from _folder and used by _store, so these three members must stay in this order.
    std::filesystem::path _file = _folder.Path() / "preferences.json";
    Preferences _store{_file};
    NetworkSettings _network;
    // Declared last and so destroyed first, while the store and network settings whose addresses
    // it was given still exist.
    Injector _binder;
};

TEST_F(AccountPreferences, AreKeptApartByServerAndDevice) {
    Prefs().SetInt("x", 1);
    Prefs().SetDeviceId("abc");
    Prefs().SetInt("x", 2);
    // A value's key is the device id, a dot and the name. Before an id is set that leaves ".x";
    // afterwards it is "abc.x", and the earlier value stays untouched.
    EXPECT_EQ(_store.GetInt(".x"), 1);
    EXPECT_EQ(_store.GetInt("abc.x"), 2);

    _network.CurrentServerName = "Away";
    // The device id itself is kept under the server's name, so a change of server brings a
    // different id, here none yet.
    EXPECT_EQ(Prefs().DeviceId(), "");
    Prefs().SetDeviceId("def");
    EXPECT_EQ(Prefs().GetInt("x"), 0);

    Prefs().DeleteAll();
    // DeleteAll is called while "Away" is current, yet it removes the entry of "Home" as well.
    EXPECT_FALSE(_store.HasKey("Home.device_id"));
}

TEST_F(AccountPreferences, ReachTheDiskWithANewDeviceIdAtAPauseAndOnQuitting) {
    Prefs().SetDeviceId("abc");
    // No signal is needed here: setting a device id writes the file at once, unlike the SetInt
    // below.
    EXPECT_EQ(OnDisk().GetString("Home.device_id"), "abc");

    Prefs().SetInt("x", 1);
    // False marks the end of a pause, which must not save; only the dispatch with true does.
    _binder.Get<SignalOnApplicationPause>().Dispatch(false);
    EXPECT_FALSE(OnDisk().HasKey("abc.x"));
    _binder.Get<SignalOnApplicationPause>().Dispatch(true);
    EXPECT_EQ(OnDisk().GetInt("abc.x"), 1);

    Prefs().SetInt("x", 2);
    _binder.Get<SignalOnApplicationQuit>().Dispatch();
    EXPECT_EQ(OnDisk().GetInt("abc.x"), 2);
}

TEST_F(AccountPreferences, ARecordKeepsItsDefaultsForWhatIsMissingOrDamaged) {
    // Stores a raw text, then reads it back as a record, giving the three switches in the order
    // music, effects, notifications.
    const auto switchesFrom = [this](std::string_view stored) {
        Prefs().SetString("switches", stored);
        const auto read = Prefs().GetObject<GameSettings::ToggleSettings>("switches");
        return std::tuple{read.IsMusicEnabled, read.IsEffectsEnabled, read.IsPushNotificationsEnabled};
    };
    const auto warnings = [this] { return _log.Count("Couldn't populate json object of type: "); };

    EXPECT_EQ(switchesFrom(""), std::tuple(true, true, true));
    EXPECT_EQ(switchesFrom(R"({"IsMusicEnabled":false})"), std::tuple(false, true, true));
    EXPECT_EQ(warnings(), 0);
    // The text breaks off inside a value, so nothing is taken from it and all three defaults
    // remain.
    EXPECT_EQ(switchesFrom(R"({"IsMusicEnabled":fal)"), std::tuple(true, true, true));
    // One damaged field costs only itself: music keeps the stored false, while effects, given an
    // array, falls back to true.
    EXPECT_EQ(switchesFrom(R"({"IsMusicEnabled":false,"IsEffectsEnabled":[]})"), std::tuple(false, true, true));
    // One warning for each of the two damaged texts; the absent fields before them gave none.
    EXPECT_EQ(warnings(), 2);

    Prefs().SetObject("switches", GameSettings::ToggleSettings{.IsEffectsEnabled = false});
    // All the fields are written, including those still at their defaults.
    EXPECT_EQ(Prefs().GetString("switches"),
              R"({"IsMusicEnabled":true,"IsEffectsEnabled":false,"IsPushNotificationsEnabled":true})");
}

}  // namespace

}  // namespace tarvello
