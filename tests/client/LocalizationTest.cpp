/*
 * Tests the choice of language, the texts and layouts that follow it, and the helpers for
 * formatting and reading sheets. Most cases call StartOn, which loads a scene with the page below
 * as if the game had just started on a device of the given language. Preferences outlast such a
 * load, so a second StartOn in one test shows what was remembered.
 */
#include "client/localization/LocalizationUtils.h"
#include "client/localization/MLSFileReader.h"
#include "client/localization/Utility.h"
#include "core/game/IBuildSettings.h"
#include "core/logging/Logging.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/context/Context.h"
#include "platform/engine/Application.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Preferences.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

// "loud" has an entry in the layout storage and "plain" asks for a name that is not there, so one
// page shows both outcomes.
constexpr std::string_view Page = R"(
<Canvas>
  <LocalizationMLS InitOnAwake="true" UseDeviceLanguageOnStart="true"/>
  <ExtraLayoutStorage id="storage">
    <Settings><Item PersistentName="loud" FontSize="33"/></Settings>
  </ExtraLayoutStorage>
  <Label name="loud" fontSize="20">
    <UITextMLS LocalizedKey="SHARED_BTN_YES" TextProperties="Trim Upper"/>
    <LangExtraLayout PersistentName="loud" ExtraLayoutStorage="#storage"/>
  </Label>
  <Label name="plain" fontSize="18">
    <UIRegularTextMLS LocalizedKey="SHARED_BTN_NO"/>
    <LangExtraLayout PersistentName="unlisted" ExtraLayoutStorage="#storage"/>
  </Label>
</Canvas>)";

class Localization : public DriverTest {
protected:
    LocalizationMLS& StartOn(std::string deviceLanguage) {
        // Set before the scene loads, because the page's LocalizationMLS picks its language when
        // it awakes.
        Service<Application>().DeviceLanguage = std::move(deviceLanguage);
        Load([](Scene& scene) {
            Context& context = Context::AddTo(scene);
            // The build settings must be bound before the page is built, since they list the
            // languages on offer.
            context.Binder().BindValue<IBuildSettings>(
                std::make_shared<IBuildSettings>(IBuildSettings{.AvailableLanguages = {"en", "ar", "de"}}));
            context.Start();
            scene.Root().Instantiate(*scene.Service<TemplateLibrary>().Build(Page, "Page.xml"));
        });
        return *LocalizationMLS::Instance();
    }
};

TEST_F(Localization, OnlyAChosenLanguageMayLieBeyondTheBuiltInTwo) {
    // German is on offer but not built in, so the device's wish alone gives English. An explicit
    // choice may go further.
    EXPECT_EQ(StartOn("de").Language(), "en");
    LocalizationMLS::Instance()->ChangeLanguage("de");
    const Preferences stored{Service<DataFolder>().Path / "preferences.json"};  // A killed game stores nothing more.
    EXPECT_EQ(stored.GetString(LocalizationMLS::DefLangPrefs), "de");
    // The stored choice outweighs the device, although Arabic would have been accepted from it.
    EXPECT_EQ(StartOn("ar").Language(), "de");
    LocalizationMLS::Instance()->ChangeLanguage("it");
    // Italian is not among the languages on offer, so the choice ends in English.
    EXPECT_EQ(LocalizationMLS::Instance()->Language(), "en");
}

TEST_F(Localization, TextsAndLayoutsFollowTheLanguage) {
    LocalizationMLS& localization = StartOn("ar");
    const Label& loud = Find<Label>("loud");
    const Label& plain = Find<Label>("plain");
    EXPECT_EQ(loud.Text(), "نعم");
    EXPECT_EQ(plain.Text(), "ال");
    // The stored size of 33 replaces 20 in Arabic, while "plain" keeps its 18 for want of an
    // entry.
    EXPECT_EQ(loud.FontSize(), 33);
    EXPECT_EQ(plain.FontSize(), 18);

    localization.ChangeLanguage("en");
    EXPECT_EQ(loud.Text(), "YES");
    EXPECT_EQ(plain.Text(), "No");
    // The label's own size must come back, so the layout has to remember it before changing it.
    EXPECT_EQ(loud.FontSize(), 20);
}

TEST_F(Localization, BrokenTextsDoNoHarm) {
    Logging::Initialize(LoggingChannel::Debug, {});
    // Asked before StartOn, when this test has no page yet. Once there is one, an unknown key
    // comes back as its own text.
    EXPECT_EQ(LocalizationMLS::GetText("SHARED_BTN_YES"), "");
    StartOn("en");
    EXPECT_EQ(LocalizationMLS::GetText("NO_SUCH_KEY"), "NO_SUCH_KEY");
    EXPECT_EQ(LocalizationMLS::ClearRichText("< B>a</ B><br>"), "<b>a</b>\n");
    EXPECT_EQ(LocalizationUtils::SafeFormat("{{1}} of {0}", 3), "{1} of 3");
    // One argument for two places: the pattern is returned unfilled, not half filled, and an error
    // is logged.
    EXPECT_EQ(LocalizationUtils::SafeFormat("{0} of {1}", 3), "{0} of {1}");
    EXPECT_TRUE(Logged().TakeError("has more arguments than provided"));
}

TEST_F(Localization, DurationsLeaveOutTheirEmptyUnits) {
    StartOn("en");
    // 3725 is 3600 + 120 + 5. In 86400.9996 the fraction rounds to 1000 milliseconds, which must
    // carry into a full second. A negative time gives no text.
    const std::pair<double, const char*> cases[] = {{0, "None"},       {3725, "1h 2m 5s"},    {60, "1m "},
                                                    {1.5, "1s.500ms"}, {86400.9996, "1d 1s"}, {-5, ""}};
    for (const auto& [seconds, text] : cases) {
        EXPECT_EQ(Utility::CovertTimeFromSecond(seconds, true, LocalizationKeys::GetTimeLocalizeClass()), text);
    }
}

TEST(LanguageSheet, KeepsWhatIsQuotedAndSurvivesShortRows) {
    // The first row is a title and the second names the languages, with spaces to be trimmed. The
    // quoted cell holds a comma, a line break and doubled quotes. Row B has no Arabic cell, so
    // only English gets that key.
    auto languages = MLSFileReader::ReadLanguadesFormString(
        "title\r\nkey, en ,ar\r\nA,\"x,\n\"\"y\"\"\",z\r\nB,only\r\n", MLSFileReader::FileType::Csv);
    ASSERT_EQ(languages->size(), 2u);
    MLSLanguage& english = languages->front();
    EXPECT_EQ(english.LngName, "en");
    EXPECT_THAT(english.GenerateListOfKeys(), testing::ElementsAre("A", "B"));
    EXPECT_EQ(english.LanguageObjects[0].Value, "x,\n\"y\"");
    EXPECT_THAT(languages->back().GenerateListOfKeys(), testing::ElementsAre("A"));
}

}  // namespace
}  // namespace tarvello
