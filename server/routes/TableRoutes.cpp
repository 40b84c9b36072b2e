/*
 * Turns the balance into the tables the game downloads and serves them from memory. Each builder
 * makes one table; AddTableRoutes runs them all once, when the routes are added, so later changes
 * to the balance would not show. The larger tables go through ServeTagged, which lets a client
 * skip those it already holds, and their tags are collected into one answer under /v1/game/cache.
 * The rest are sent whole on each request.
 */
#include "server/base/Digest.h"
#include "server/routes/Routes.h"
#include "server/wire/BuildingJson.h"
#include "server/wire/ConditionJson.h"

namespace tarvello::server {
namespace {

Json Levels(const Balance& balance) {
    // Levels carry no number of their own here: the id is the position in the list, starting at 1,
    // so their order in the balance is significant.
    int id = 0;
    const Json levels = ArrayOf(balance.Levels, [&](const PlayerLevel& level) {
        return Json::Object{{"id", ++id},
                            {"experience", level.Experience},
                            {"gift_box_type", level.GiftBox},
                            {"award_actions", AwardsJson(level.Gift)}};
    });
    return Json::Object{{"config", balance.Happiness.ShownFromLevel}, {"levels", levels}};
}

Json Products(const Balance& balance) {
    const Json products = ArrayOf(balance.Products, [&](const Product& product) {
        // A product's sector comes from the building that makes it: the sector that building
        // serves or, if it serves none, the first it can stand in. The argument of value_or is
        // evaluated in either case, so every source building needs at least one sector.
        const BuildingType& source = balance.TypeById(product.SourceId);
        return Json::Object{{"id", product.Id},
                            {"name", product.Name},
                            {"player_level", product.FromLevel},
                            {"hard_price", product.PremiumPrice},
                            {"bss_id", source.Serves.value_or(source.Sectors.front())},
                            {"exp_up", product.Experience},
                            {"level", 0},
                            {"goto", source.Id},
                            {"bss_order", source.Serves.value_or(SectorId::Global)}};
    });
    return Json::Object{{"products", products}};
}

Json Buildings(const Balance& balance) {
    Json::Array prototypes;
    // The list is flat, with one prototype for each level of each type: two types with 3 and 5
    // levels give 8 entries.
    for (const BuildingType& type : balance.Buildings) {
        for (const BuildingLevel& level : type.Levels) prototypes.push_back(PrototypeJson(balance, type, level));
    }
    return Json::Object{{"buildings", std::move(prototypes)}};
}

Json Quests(const Balance& balance) {
    return ArrayOf(balance.Quests, [](const Quest& quest) {
        return Json::Object{{"quest_id", quest.Id},
                            {"title", quest.Name},
                            {"bss_id", quest.Sector},
                            {"gift_box_type", quest.GiftBox},
                            {"conditions_unlock", ConditionsJson(quest.Unlock)},
                            {"conditions_achieve", ConditionsJson(quest.Goals)},
                            {"award_actions", AwardsJson(quest.Award)}};
    });
}

Json Achievements(const Balance& balance) {
    return ArrayOf(balance.Achievements, [](const Achievement& achievement) {
        // An achievement has a single goal, wrapped in a list because ConditionsJson takes
        // several.
        return Json::Object{{"id", achievement.Id},
                            {"unlock_conditions", ConditionsJson({achievement.Goal})},
                            {"award_actions", AwardsJson(achievement.Award)}};
    });
}

Json CoinPackages(const Balance& balance) {
    return ArrayOf(balance.CoinPackages, [](const CoinPackage& package) {
        return Json::Object{{"id", package.Id},
                            {"hard_price", package.Premium},
                            {"count", package.Coins},
                            {"title", package.Name},
                            {"description", ""}};
    });
}

Json SkipPrices(const Balance& balance) {
    // The bands keep the order they have in the balance. Each is sent as its upper time limit and
    // its price.
    const Json bands = ArrayOf(balance.SkipBands, [](const SkipBand& band) {
        return Json::Object{{"time_skip", band.UnderSeconds}, {"price", band.Premium}};
    });
    return Json::Object{{"skip_intervals", bands}};
}

Json DailyBonus(const Balance& balance) {
    int day = 0;
    return ArrayOf(balance.DailyBonus, [&](const Goods& gift) {
        // Days are numbered by position from 1, so the third gift in the balance is the one for
        // day 3.
        return Json::Object{{"day", ++day}, {"title", ""}, {"description", ""}, {"award-actions", AwardsJson(gift)}};
    });
}

Json Config(const Balance& balance) {
    Json::Array meals;
    for (const Product& product : balance.Products) {
        // A feeding time of 0 marks a product that is no meal, and it is left out.
        if (product.FeedSeconds == 0) continue;
        meals.emplace_back(Json::Object{{"id", product.Id}, {"duration", product.FeedSeconds}});
    }
    const int shuffleSeconds = balance.Metro.ShuffleSeconds;
    // The skip price is worked out for the full shuffle time, and the trains themselves report no
    // price while shuffling.
    const Json::Object metro{{"shuffle_time", shuffleSeconds},
                             {"shuffle_skip_price", balance.SkipPrice(shuffleSeconds)}};
    // The unlock level is taken from the food supply building itself, so the two cannot drift
    // apart.
    const int foodLevel = balance.TypeOfKind(BuildingKind::FoodSupply).FromLevel();
    return Json::Object{{"tutorial_time", balance.TutorialConstructionSeconds},
                        {"tutorial_time_produce", balance.TutorialProductionSeconds},
                        {"taxes_city_hall_icon_appear", balance.TaxBubbleShare},
                        {"metro", metro},
                        {"food_supply", Json::Object{{"unlock_level", foodLevel}, {"products", meals}}},
                        {"ads_limit", balance.VideosPerDay},
                        {"souk", balance.Attractions["souk"]}};
}

Json Areas(const Balance& balance) {
    Json::Array areas;
    for (const SectorMap& map : balance.Maps) {
        for (const Area& area : map.Areas) {
            areas.push_back(GroundJson(area.Id, map.Id, area.Cells));
            // Extends the entry pushed just before with the area's building types; back() is that
            // entry, so the two lines belong together.
            areas.back().Add({{"buildings_id", ArrayOf(area.OnlyTypes)}});
        }
    }
    return Json::Object{{"areas", areas}};
}

Json Copies(const Balance& balance) {
    return ArrayOf(balance.Buildings, [](const BuildingType& type) {
        // The copies stay in the order of the balance, each with the player level it needs, its
        // price and its factors for time and experience.
        const Json copies = ArrayOf(type.Copies, [](const BuildingCopy& copy) {
            return Json::Object{{"player_level", copy.FromLevel},
                                {"price", PriceJson(copy.Price)},
                                {"time_multiplier", copy.TimeFactor},
                                {"exp_multiplier", copy.ExperienceFactor}};
        });
        return Json::Object{{"building_id", type.Id}, {"unlock_instances_conditions", copies}};
    });
}

Json LevelGates(const Balance& balance) {
    Json::Array types;
    for (const BuildingType& type : balance.Buildings) {
        // Types without a level numbered 1 are left out. A level found here also means that Levels
        // is not empty, which subspan(1) requires.
        if (!type.FindLevel(1)) continue;
        // The first level is dropped from the gates, so a type with three levels lists the last
        // two.
        const Json gates = ArrayOf(std::span(type.Levels).subspan(1), [](const BuildingLevel& level) {
            return Json::Object{{"building_level", level.Number}, {"player_level", level.FromLevel}};
        });
        types.emplace_back(Json::Object{{"building_id", type.Id}, {"building_data", gates}});
    }
    return types;
}

Json StatusEffects(const Balance& balance) {
    return ArrayOf(balance.Effects, [](const StatusEffect& effect) {
        return Json::Object{{"id", effect.Id},
                            {"effect_type", effect.Target},
                            {"influence_type", effect.Influence},
                            {"value", effect.Value}};
    });
}

void Serve(Router& router, const std::string& path, const Json& table) {
    // The response is built once and held by the handler, which returns a copy for each request
    // without writing the table again.
    router.Get(path, [response = Response(table)](Game&, const Request&) { return response; });
}

/// Returns the tag, which changes with the table's content.
std::string ServeTagged(Router& router, const std::string& path, const Json& table) {
    Response whole(table);
    // The tag is a digest of the finished body, so equal content gives the same tag even after a
    // restart. It must be set before the handler below copies the response.
    whole.Etag = Md5Hex(whole.Body);
    // Carries the status and the tag but is given no table, which is what spares the client the
    // download.
    Response unchanged;
    unchanged.Code = Status::NotModified;
    unchanged.Etag = whole.Etag;
    router.Get(path, [whole, unchanged](Game&, const Request& request) {
        // Searches for the tag anywhere in the header, so it is also found between quotes or in a
        // list of several tags. A header without it gets the whole table.
        return request.Header("if-none-match").find(whole.Etag) == std::string::npos ? whole : unchanged;
    });
    return whole.Etag;
}

}  // namespace

void AddTableRoutes(Router& router, const Balance& balance) {
    // Each path has two uses: it is the route of the table and also the key of its tag in the
    // cache answer.
    constexpr std::pair<const char*, Json (*)(const Balance&)> Cached[] = {
        {"v1/game/level", Levels},    {"v1/game/product", Products},       {"v1/game/building", Buildings},
        {"v1/game/quest", Quests},    {"v1/game/achieve", Achievements},   {"v1/game/coin-package", CoinPackages},
        {"v1/game/skip", SkipPrices}, {"v1/game/daily-bonus", DailyBonus}, {"v1/game/config", Config},
        {"v1/game/area", Areas},
    };
    Json::Object tags;
    for (const auto& [path, table] : Cached) tags.emplace_back(path, ServeTagged(router, path, table(balance)));
    // Must follow the loop, since Serve builds its response at once and would miss tags added
    // later.
    Serve(router, "/v1/game/cache", Json::Object{{"etags", tags}});

    // These tables carry no tag and do not appear in the cache answer.
    Serve(router, "/v1/game/building-instances-unlock", Copies(balance));
    Serve(router, "/v1/game/building-unlock", LevelGates(balance));
    Serve(router, "/v1/game/status-effect", StatusEffects(balance));
    // The attractions are passed on just as the balance holds them, without a builder.
    Serve(router, "/v1/challenge/restaurant", balance.Attractions["restaurant"]);
    Serve(router, "/v1/user/casino", balance.Attractions["casino"]);
}

}  // namespace tarvello::server
