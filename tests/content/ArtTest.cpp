/*
 * Checks that the shipped art, texts and sounds cover what the balance tables list. Most tests
 * walk one of those tables, put a sprite or term name together from a row's id, name or size, and
 * look it up in the built-in assets or a shipped bundle. Sprites that stand on the ground also go
 * through ExpectToCover, which measures their outlines against the footprint. The rows drive these
 * loops, so a new row without its art or text fails here, while art without a row goes unnoticed.
 */
#include <numbers>

#include <gmock/gmock.h>

#include "client/resources/BuildingConfig.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/assets/Bundle.h"
#include "platform/json/Codec.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/terms/TermStore.h"

namespace tarvello {
namespace {

AssetLibrary& Assets() {
    return AssetLibrary::BuiltIn();
}

Json Balance(std::string_view table) {
    return Json::Parse(Assets().ReadFile(fmt::format("balance/{}.json", table)));
}

Bundle Shipped(const std::string& name) {
    return {name, Assets().ReadFile("streaming/AssetBundles/StandaloneLinux64/" + name)};
}

// Takes the vectors from each corner to the next two and their cross product, which is positive
// for a left turn: (0,0), (1,0), (1,1) give 1 * 1 - 0 * 1 = 1. The small negative limit lets
// corners pass that lie almost on one line.
bool IsConvexAndAnticlockwise(const std::vector<Vec2>& outline) {
    for (size_t index = 0; index < outline.size(); ++index) {
        const Vec2 first = outline[(index + 1) % outline.size()] - outline[index];
        const Vec2 second = outline[(index + 2) % outline.size()] - outline[index];
        if (first.x * second.y - first.y * second.x < -0.005f) return false;
    }
    // An empty outline skips the loop, so the modulo never divides by zero, and is refused here.
    // So are two corners, whose cross products are all zero.
    return outline.size() >= 3;
}

/// The outline must span the footprint's diamond, whose lowest corner is the pivot.
void ExpectToCover(const SpriteRef& sprite, int side) {
    // An ASSERT leaves only this helper, so the caller's loop goes on to the next sprite.
    ASSERT_TRUE(sprite);
    SCOPED_TRACE(sprite->Name);
    // This also guarantees three corners or more, so that Outline[0] below exists.
    ASSERT_TRUE(IsConvexAndAnticlockwise(sprite->Outline));
    Vec2 low = sprite->Outline[0], high = low;
    for (const Vec2 corner : sprite->Outline) {
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    // A square seen along its diagonal is side * sqrt(2) wide, so a side of 2 reaches 1.41 to the
    // left and right of the pivot. No limit is set on high.y, as a sprite may rise to any height.
    const float halfWidth = static_cast<float>(side) / std::numbers::sqrt2_v<float>;
    EXPECT_NEAR(low.x, -halfWidth, 0.4f);
    EXPECT_NEAR(high.x, halfWidth, 0.4f);
    EXPECT_NEAR(low.y, 0, 0.2f);
}

TEST(Art, EveryBuildingHasASpriteOfItsSizeAtEveryLevelAndAConstructionSite) {
    Bundle bundle = Shipped("buildings_configs");
    const Json buildings = Balance("buildings");
    for (const Json& building : buildings.Items()) {
        SCOPED_TRACE(building["name"].AsText());
        const int side = building["size"].Items().at(0).AsInt();
        // A road needs the sprite of level 0 only, however many levels it lists.
        const size_t levels = building["kind"].AsText() == "road" ? 1 : building["levels"].Items().size();
        for (size_t level = 0; level < levels; ++level) {
            ExpectToCover(bundle.FindSprite(fmt::format("building_{}_{}", building["id"].AsInt(), level)), side);
        }
        // Sites are shared by all buildings of one size and come from the library, not the bundle.
        ExpectToCover(Assets().FindSprite(fmt::format("world/site_{}", side)), side);
    }
}

TEST(Art, EveryBuildingHasAViewAtEveryLevel) {
    Bundle bundle = Shipped("buildings_configs");
    TemplateLibrary templates{Assets()};
    ReadContext context = templates.Resolvers();
    // Sprite names in the document are looked up in this bundle, so the resolver has to be in
    // place before Build.
    context.Resolve<SpriteRef>([&](const Json& name) { return bundle.FindSprite(name.AsText()); });
    const auto table = templates.Build(bundle.FindDocument("Buildings")->Text, "Buildings.xml", context);
    // These pointers lead into the table, which must outlive them. Of two rows with one id the
    // later wins.
    std::map<int, const BuildingConfig*> rows;
    for (const auto* row : table->GetAllInChildren<BuildingConfig>(Search::All)) rows[row->BuildingId] = row;

    const Json buildings = Balance("buildings");
    for (const Json& building : buildings.Items()) {
        SCOPED_TRACE(building["name"].AsText());
        // An unknown id yields a null pointer here, which the next line reports.
        const BuildingConfig* row = rows[building["id"].AsInt()];
        ASSERT_TRUE(row) << "It has no row in Buildings.xml";
        int level = 0;
        for (const Json& described : building["levels"].Items()) {
            // A level without a number goes by its position, so the third is 2. The counter also
            // moves past numbered levels.
            const int number = described.Find("number") ? described["number"].AsInt() : level;
            EXPECT_TRUE(row->GetBuildingView(number)) << number;
            ++level;
        }
    }
}

TEST(Terms, HaveATextInEachOfTheGamesLanguages) {
    TermStore terms;
    terms.LoadAll(Assets());
    const Json settings = Json::Parse(Assets().ReadFile("settings/BuildSettings.json"));
    // Only the number of languages is compared with the settings, not their codes.
    ASSERT_THAT(terms.Codes(), testing::SizeIs(settings["AvailableLanguages"].Items().size()));
    EXPECT_THAT(terms.Gaps(), testing::IsEmpty());
}

// Templates name their terms, and are checked for them; code puts these together.
TEST(Terms, NameWhateverTheBalanceNumbers) {
    TermStore terms;
    terms.LoadAll(Assets());
    // A table may stand here more than once: building 12 needs both Building/OBJECT_BUILDING_12
    // and Localization/OBJECT_BUILDING_DSCR_12.
    for (const auto& [table, prefix] : {std::pair{"buildings", "Building/OBJECT_BUILDING_"},
                                        {"buildings", "Localization/OBJECT_BUILDING_DSCR_"},
                                        {"products", "Product/OBJECT_PRODUCT_"},
                                        {"quests", "Quests/OBJECT_QUEST_"},
                                        {"quests", "Quests/QUEST_DESCRIPTION_"},
                                        {"achievements", "Achievments/OBJECT_ACHIEVEMENT_"},
                                        {"achievements", "Achievments/OBJECT_ACHIEVEMENT_DSCR_"}}) {
        const Json rows = Balance(table);
        for (const Json& row : rows.Items()) {
            const std::string term = prefix + row["id"].AsText();
            EXPECT_TRUE(terms.Has(term)) << term;
        }
    }
}

TEST(Art, EveryProductHasAnIconAndEveryCropThreeFields) {
    Bundle bundle = Shipped("products_icons");
    const Json products = Balance("products");
    for (const Json& product : products.Items()) {
        SCOPED_TRACE(product["name"].AsText());
        const int id = product["id"].AsInt();
        EXPECT_TRUE(bundle.FindSprite(fmt::format("{}_{}", id, product["name"].AsText())));
        if (product["source"].AsText() != "field") continue;
        // Phases count from 0 to 2, and each field covers two cells by two.
        for (int phase = 0; phase < 3; ++phase) {
            ExpectToCover(Assets().FindSprite(fmt::format("world/field_{}_{}", id, phase)), 2);
        }
    }
}

TEST(Sounds, KnowTheirNamesAndLengths) {
    const AudioClipRef rain = Assets().FindClip("sounds/effects/rain");
    ASSERT_TRUE(rain);
    EXPECT_EQ(rain->Name, "rain");
    EXPECT_FLOAT_EQ(rain->Length, 8);

    const std::vector<AudioClipRef> music = Assets().ClipsIn("sounds/music");
    EXPECT_GE(music.size(), 2u);
    for (const AudioClipRef& piece : music) EXPECT_GT(piece->Length, 120) << piece->Name;
}

}  // namespace
}  // namespace tarvello
