/*
 * Drives the server operations of the real communicator against a scripted server, from both
 * sides: the request that a call puts on the wire, and what its callback or the failure list gets
 * for a given answer. A call only queues its request; `Settle`, `LastRequest` or `Answer` must
 * follow before anything can be checked. Answers are noted in `_heard` and failed requests in
 * `_failures`, which the tests share with the fixture, so loops over many cases reset them and
 * restart the request queue between two cases. The last tests follow several queued calls in a row
 * and the access token across logins.
 */
#include "core/game/IGamePrefs.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "features/casino/CasinoData.h"
#include "features/restaurant/RestaurantData.h"
#include "model/quests/IAwardAction.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/ICityTaxesService.h"
#include "net/NetTest.h"
#include "net/transport/IServerRequest.h"
#include "platform/values/Hashes.h"
#include "social/networks/ShortCityData.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Operations = NetTest;

// Differs from city 4, in which the fixture plays, so an expected text shows which one an
// operation uses: `RenameCity` sends the 5 that it is given, `ConstructMapObject` takes no city
// and sends 4.
constexpr Id_IUserCity City{5};
// The ids differ from one another, so two that were swapped in a request would change its text.
constexpr Id_IMapObject Building{17};
constexpr Id_IBusinessSector Sector{3};
constexpr Id_IMapObjectType House{101};

// Compares whole request lines, so the order of the fields counts as well as their names and
// values. A new operation needs a row with its method, path, fields and any header beyond the
// common ones.
TEST_F(Operations, SendTheirMethodPathFieldsAndHeaders) {
    ServerCommunicator& s = Server();
    // An id given as a function that returns text. The rows that pass it expect the 9 in the path,
    // the query or the body.
    const LazyId id = [] { return "9"; };
    // Comes back as `device_id=d1` in `Authorize` and `BindDeviceIdToSocialNetwork`.
    Get<IGamePrefs>().SetDeviceId("d1");
    // Three hours in seconds, 3 * 3600. `StartQuest` and `VerifyQuestFinished` must send it as
    // `offset=10800`.
    _clock.SetUtcOffset(10800);
    // Two awards whose ids, 5 and 8, are what `CollectTutorialRewards` has to list; their action
    // types do not show up in its request.
    const auto awards = *Get<IStringSerializer>().Deserialize<AwardList>(
        Json::Parse(R"([{"id":5,"action_type":2},{"id":8,"action_type":4}])"));

    // clang-format off
#define SENDS(call, request) s.call; EXPECT_EQ(LastRequest(), request); _http.Waiting.clear(); Get<IServerRequest>().Restart()
    // Each row is pasted after `s.`, so it must start with a method of the communicator. After the
    // comparison the macro drops the unanswered callback and restarts the queue, so that the next
    // row does not wait for an answer to this one. It expands to several statements and therefore
    // cannot be the body of an `if` or a loop without braces. Commas in braced arguments do no
    // harm, as they stand inside the parentheses of the call.
    SENDS(Authorize({}), "POST /v1/auth/login device_id=d1&type=android");
    SENDS(Logout({}), "POST /v1/auth/logout");
    // With `SelectWorld::None` the `method` field is left out altogether, not sent empty;
    // `Current` in the next row adds it.
    SENDS(BindSocialNetwork("fb", "7", SelectWorld::None, {}), "POST /v1/user/social-networking device_type=android&type=fb&social_id=7");
    SENDS(BindSocialNetwork("fb", "7", SelectWorld::Current, {}), "POST /v1/user/social-networking device_type=android&type=fb&social_id=7&method=current");
    // Here the social id is part of the path and not a field, and the verb is PUT, unlike the two
    // rows above.
    SENDS(BindDeviceIdToSocialNetwork("fb", "7", {}), "PUT /v1/user/social-networking/7 type=fb&device_id=d1");
    SENDS(LoadUserProfile({}), "GET /v1/user");
    SENDS(GetServerTime({}), "GET /v1/user/0");
    SENDS(CheatAddValue("exp", 5, {}), "POST /v1/user/cheating action=exp&value=5");
    // The name is put into the path in lower case: "Gold" becomes `gold`.
    SENDS(CheatAddAmount("Gold", 5, {}), "POST /v1/user/cheating/gold/5");
    // `IronOre` has the id 157, which the product rows further down expect too.
    SENDS(CheatAddProduct(IronOre, 3, {}), "POST /v1/user/cheating/product/157 count=3");

    // The hashes travel as one JSON object in the query. `LastRequest` undoes the escaping, so the
    // quotes and braces are readable here.
    SENDS(LoadGameBalanceHashes({{{"v1/game/level", "a"}}}, {}), R"(GET /v1/game/cache?etags={"v1/game/level":"a"})");
    // From here to the asset bundles the tables are fetched by a bare GET, without fields or extra
    // headers.
    SENDS(LoadUserLevels({}), "GET /v1/game/level");
    SENDS(LoadProducts({}), "GET /v1/game/product");
    SENDS(LoadMapObjects({}), "GET /v1/game/building");
    SENDS(LoadQuestBalanceData({}), "GET /v1/game/quest");
    SENDS(LoadAchievementsData({}), "GET /v1/game/achieve");
    SENDS(LoadSoftCurrencyBundles({}), "GET /v1/game/coin-package");
    SENDS(LoadSkipIntervalsBalanceData({}), "GET /v1/game/skip");
    SENDS(LoadDailyBonusBalanceData({}), "GET /v1/game/daily-bonus");
    SENDS(LoadGameConfigData({}), "GET /v1/game/config");
    SENDS(LoadCityAreaData({}), "GET /v1/game/area");
    SENDS(LoadBuildingInstancesUnlockData({}), "GET /v1/game/building-instances-unlock");
    SENDS(LoadBuildingUnlockLevelsData({}), "GET /v1/game/building-unlock");
    SENDS(GetStatusEffectsBalanceData({}), "GET /v1/game/status-effect");
    SENDS(LoadAssetBundleHashes({}), "GET /v1/game/asset-bundles");

    // The global map and the map of a sector share one path, so `type` has to tell them apart.
    SENDS(LoadGlobalCityMap(Id_IPlayerProfile{77}, {}, {}), "GET /v1/user/map?type=0&player_id=77");
    SENDS(LoadBusinessSectorMap({City, Id_IPlayerProfile{77}, BusinessSectorsTypes::Farm}), "GET /v1/user/map?type=5&player_id=77");
    SENDS(LoadSubSectors(City, {}), "GET /v1/user/locked-sector/5");
    // The sector goes into both the path and the body, while the city goes into a header.
    SENDS(UnlockSubSector(City, Id_ILockedSector{12}, {}), "PUT /v1/user/locked-sector/12 sectorID=12 [city-id=5]");
    // The space is sent as a plus, which `LastRequest` leaves as it is.
    SENDS(RenameCity("Port Ash", City, {}), "PUT /v1/user/city/5 name=Port+Ash");
    SENDS(GetCityStatusEffects({}), "GET /v1/user/status-effects");
    // The two loaders differ in nothing but the trailing `/1`.
    SENDS(LoadAoeData({}), "GET /v1/user/service");
    SENDS(LoadAoeDataNew({}), "GET /v1/user/service/1");
    SENDS(GetHappinessInfo({}), "GET /v1/user/building/option/0");
    SENDS(GetTaxesInfo({}), "GET /v1/user/taxes");
    SENDS(CollectTaxes({}), "PUT /v1/user/taxes/1");

    // The position {12, 7} is split into `x` and `y`. The city is the fixture's 4, since the call
    // names none.
    SENDS(ConstructMapObject(Sector, House, {12, 7}, {}), "POST /v1/user/building building_id=101&business_sector_id=3&city_id=4&x=12&y=7");
    // A road sends its tiles as a JSON array of points, in the order given, and names the city
    // twice: as a field and as a header.
    SENDS(ConstructRoad(Sector, House, {{1, 2}, {1, 3}}, {}), R"(POST /v1/user/road city_id=4&business_sector_id=3&coordinates=[{"x":1,"y":2},{"x":1,"y":3}]&building_id=101 [city-id=4])");
    // Deleting is a GET with the ids in the query; the 4 in the path is the current city and not a
    // road.
    SENDS(DeleteRoad({Id_IMapObject{40}, Id_IMapObject{41}}, {}), "GET /v1/user/road/extra/4?ids=[40,41] [city-id=4]");
    SENDS(SyncBuilding(Building, {}), "GET /v1/user/building/17");
    // The next five rows share verb and path, so `action` alone says what happens to the building.
    // Skip and upgrade repeat the id in the body; the other three do not.
    SENDS(BuildingSkip(id, {}), "PUT /v1/user/building/9 action=skip&id=9");
    SENDS(UpgradeMapObject(id, {}), "PUT /v1/user/building/9 action=upgrade&id=9");
    SENDS(PushUpgradeProduct(id, IronOre, {}), "PUT /v1/user/building/9 action=upgrade_products&product_id=157");
    SENDS(RefreshUpgradeProducts(id, {}), "PUT /v1/user/building/9 action=refresh");
    // Coordinates lose their fraction instead of being rounded: 10.9 becomes 10, where rounding
    // would give 11.
    SENDS(MoveMapObject(id, {10.9f, 3.2f}, {}), "PUT /v1/user/building/9 action=moving&x=10&y=3");
    // The flag picks the verb: false asks by GET with the layout in the query, true sends it by
    // PUT in the body. `TopRight` is 2 and `TopLeft` is 4.
    SENDS(SwitchAoeLayoutType(id, AoeLayout::TopRight, false, {}), "GET /v1/user/player-building/9?type=2");
    SENDS(SwitchAoeLayoutType(id, AoeLayout::TopLeft, true, {}), "PUT /v1/user/player-building/9 type=4");
    SENDS(RepairBuilding(Building, {}), "POST /v1/user/building-repair id=17");
    // Starting and skipping post to the same path. A skip is marked by `action=skip` and carries
    // an amount of 0.
    SENDS(StartTeaching(id, 3, {}), "POST /v1/user/education id=9&amount=3");
    SENDS(VerifyTeaching(id, {}), "GET /v1/user/education/9");
    SENDS(FinishTeaching(id, {}), "PUT /v1/user/education/9");
    SENDS(SkipTeaching(id, {}), "POST /v1/user/education id=9&amount=0&action=skip");

    // A single product is a PUT with its id in the path; several are a POST with a JSON object of
    // counts by product id. Both name the given city in the header.
    SENDS(PurchaseProduct(City, IronOre, 3, {}), "PUT /v1/purchase/product/157 id=157&amount=3 [city-id=5]");
    SENDS(PurchaseProducts(City, {{Id_Product{40}, 1}, {IronOre, 3}}, {}), R"(POST /v1/purchase/product products={"40":1,"157":3} [city-id=5])");
    SENDS(GetProductionSlots({}), "GET /v1/user/status-effects/production");
    SENDS(StartProduceGood(id, Id_IProduceSlot{2}, IronOre, {}), "POST /v1/factory/production building_id=9&slot_id=2&product_id=157");
    SENDS(VerifyProduceGood(id, {}), "GET /v1/factory/production?id=9");
    // Takes no city, so the header has the current one, 4. The agricultural calls below are given
    // `City` and send 5.
    SENDS(SkipFactoryProduction(id, "2", {}), "GET /v1/factory/production-skip/extra/9?slot=2&id=9 [city-id=4]");
    SENDS(ShipProductFromFactory(id, {}), "PUT /v1/factory/warehouse/9");
    SENDS(UnlockFactorySlot(id, {}), "PUT /v1/user/product/9");
    SENDS(StartGrowing(id, IronOre, {}), "POST /v1/factory/agricultural-field building_id=9&product_id=157");
    SENDS(VerifyGrowing(id, {}), "GET /v1/factory/agricultural-field/9");
    SENDS(Harvesting(id, City, {}), "PUT /v1/factory/agricultural-field/9 id=9 [city-id=5]");
    SENDS(SkipAgriculturalGrowing(City, id, {}), "GET /v1/factory/agricultural-skip/extra/9 [city-id=5]");
    // `free=1` is all that distinguishes this request from the one above.
    SENDS(FreeSkipAgriculturalGrowing(City, id, {}), "GET /v1/factory/agricultural-skip/extra/9?free=1 [city-id=5]");
    SENDS(FertilizeAgriculturalGrowing(City, id, {}), "PUT /v1/factory/agricultural-skip/9 id=9 [city-id=5]");

    SENDS(LoadUserQuestsData({}), "GET /v1/quest/player-quest");
    SENDS(VerifyQuestUnlocked(17, {}), "GET /v1/quest/player-quest/17");
    SENDS(StartQuest(17, {}), "POST /v1/quest/player-quest quest_id=17&offset=10800");
    SENDS(VerifyQuestFinished(17, {}), "PUT /v1/quest/player-quest/17 offset=10800");
    // One quest is a PUT with the city in a header; `CollectQuestsAwards` posts a list of ids and
    // names no city.
    SENDS(CollectQuest(17, City, {}), "PUT /v1/quest/player-award/17 id=17 [city-id=5]");
    SENDS(CollectQuestsAwards({3, 4, 9}, {}), "POST /v1/quest/player-award quests=[3,4,9]");
    SENDS(LoadUserAchievementsData({}), "GET /v1/quest/player-achieve");
    // Shares its path with `CollectQuest`, so `type=achieve` is needed to say that 6 is an
    // achievement and not a quest.
    SENDS(TakeAchievementAward(6, {}), "PUT /v1/quest/player-award/6 id=6&type=achieve");

    SENDS(HardTutorialStepCompleted({}), "POST /v1/user/tutorial id=1");
    // Steps and hints are sent by number: `BuildCityRoad` is 2 and `SendMetroHint` is 11.
    SENDS(JumpHardTutorialStep(StepType::BuildCityRoad, {}), "PUT /v1/user/tutorial/2 id=2");
    SENDS(GetHintTutorialStatus({}), "GET /v1/tutorial/player-hints");
    SENDS(HintTutorialStepCompleted(HintType::SendMetroHint, {}), "PUT /v1/tutorial/player-hints/11");
    SENDS(SoftTutorialStepCompleted(SoftTutorialType{1}), "GET /v1/user/tutorial/1");
    SENDS(CollectTutorialRewards(awards, {}), "GET /v1/user/tutorial/option/0?ids=[5,8]");

    SENDS(PurchaseSoftCurrencyBundle("2", {}), "PUT /v1/user/coin-package/2 id=2&type=1");
    SENDS(GetRewardInfoForVideo({}), "GET /v1/gift/reward-video");
    SENDS(GetRewardItemForVideo({}), "PUT /v1/gift/reward-video/1 param=1");
    SENDS(ClaimProductForVideo(IronOre, {}), "GET /v1/gift/reward-video/extra/0?product_id=157");
    SENDS(CollectDailyBonus(3, {}), "PUT /v1/quest/daily-bonus/3 day=3");
    SENDS(LoadAvailableCitizensGifts({}), "GET /v1/user/gift");
    SENDS(ClaimCitizenGift(Building, {}), "PUT /v1/user/gift/17");

    SENDS(LoadSeaportOrders({}), "GET /v1/user/seaport");
    SENDS(ShuffleSeaportOrder(4, {}), "GET /v1/user/seaport/extra/4");
    SENDS(SendSeaportOrder(4, {}), "PUT /v1/user/seaport/4");
    // Flags are sent as numbers: true gives `type=1`, and false gives `type=0` in
    // `SkipShuffleMetroOrder`.
    SENDS(ConfirmSkipShuffleOrder(4, true, {}), "POST /v1/user/seaport/skip-wait/4 id=4&type=1");
    SENDS(LoadMetroOrderDesk({}), "GET /v1/user/metro");
    // The tutorial variants of the metro calls go to `/v1/tutorial` instead of `/v1/user`, with
    // the rest of the path alike.
    SENDS(LoadMetroTutorialOrderDesk(true, {}), "GET /v1/tutorial/metro?reward=1");
    SENDS(LoadMetroProductsToSlot(7, {}), "GET /v1/user/metro-crate/extra/7");
    SENDS(LoadMetroTutorialProductsToSlot(7, {}), "GET /v1/tutorial/metro-crate/extra/7");
    SENDS(ShippingMetroOrder(7, {}), "PUT /v1/user/metro/send/7");
    SENDS(ShippingMetroTutorialOrder(7, {}), "PUT /v1/tutorial/metro/send/7");
    // The train stands in the path and again in a header; the shuffle below sends it in the path
    // alone.
    SENDS(SkipMetroOrderWaitingTime(7, {}), "POST /v1/user/metro/skip-wait/7 [train-id=7]");
    SENDS(ShuffleMetroOrder(7, {}), "POST /v1/user/metro/shuffle/7");
    SENDS(SkipShuffleMetroOrder(12, false, {}), "POST /v1/user/metro/skip-shuffle train_id=12&type=0");

    SENDS(GetFoodSupply({}), "GET /v1/user/food-supply/status");
    SENDS(CookFoodSupplyProducts(2, {}), "POST /v1/user/food-supply/cooking recipe_id=2");
    // The meals become a JSON object keyed by the first number of each pair. Key 1 was not given
    // and is left out, not sent as null.
    SENDS(FoodSupplyFeedingProducts(Building, {{0, 31}, {2, 44}}, {}), R"(POST /v1/user/food-supply/feeding building_id=17&meals={"0":31,"2":44})");
    SENDS(UnlockFoodSupplySlot(Building, 2, {}), "POST /v1/user/food-supply/feeding/unlock-slot building_id=17&slot_id=2");
    // This path has an underscore where the next one has a hyphen. Both are compared literally, so
    // they must not be unified here alone.
    SENDS(LoadFoodSupplyOrder(2, {}), "POST /v1/game/food_supply recipe_id=2");
    SENDS(UpdateFoodSupplyBuilding(Building, {}), "GET /v1/game/food-supply/17");

    SENDS(LoadSouk({}), "GET /v1/user/souk");
    SENDS(ShuffleSouk({}), "POST /v1/user/souk/shuffle");
    SENDS(SkipSoukShuffleTime({}), "POST /v1/user/souk/skip");
    SENDS(UnlockTopSoukSlot(2, {}), "POST /v1/user/souk/unlock-top-slot/2");
    SENDS(UnlockBottomSoukSlot(2, {}), "POST /v1/user/souk/unlock-bottom-slot/2");
    SENDS(BuyTopSoukSlot(2, {}), "PUT /v1/user/souk/buy-top-slot/2");
    SENDS(BuyBottomSoukSlot(2, {}), "PUT /v1/user/souk/buy-bottom-slot/2");
    SENDS(BuySoukLootbox(2, {}), "PUT /v1/user/souk/buy-lootbox/2");
    SENDS(LoadUserCasino({}), "GET /v1/user/casino");
    // The casino calls share one path stem, and verb and suffix make the difference: PUT with `/0`
    // spins, a bare POST claims, GET with `/extra/0` resets the time.
    SENDS(SpinCasinoRoulette({}), "PUT /v1/user/casino/0");
    SENDS(ClaimCasinoReward({}), "POST /v1/user/casino");
    SENDS(ResetCasinoFreeSpinTime({}), "GET /v1/user/casino/extra/0");
    SENDS(LoadRestaurantConfig({}), "GET /v1/challenge/restaurant");
    SENDS(GetRestaurantGame(3, {}), "GET /v1/challenge/restaurant/3");
    SENDS(StartRestaurantGame(3, {}), "PUT /v1/challenge/restaurant/3");
    // Each event is written as `id_i`, `id_b` and `time`, so {Meat, 6, 14} gives 2, 6 and 14. This
    // call takes no callback.
    SENDS(FinishRestaurantGame(3, {{IngredientType::Meat, 6, 14}}), R"(POST /v1/challenge/restaurant events=[{"id_i":2,"id_b":6,"time":14}]&game-type=3)");
    SENDS(SkipRestaurantCooldown({}), "GET /v1/challenge/restaurant/option/1");
    SENDS(AddEnergyByVideo({}), "GET /v1/challenge/restaurant/extra/1");
#undef SENDS
    // clang-format on
}

// A slash in an id would open a new path segment and a question mark would begin the query. Both
// must be escaped, while the dots may stay, as `..%2fa%3fb` is still one segment.
TEST_F(Operations, TextsCannotLeaveTheirPathSegment) {
    Server().PurchaseSoftCurrencyBundle("../a?b", {});
    Settle();
    // Reads the raw URL, because `LastRequest` unescapes and would hide what is checked here.
    EXPECT_EQ(_http.Sent.back().Url, "/v1/user/coin-package/..%2fa%3fb");
}

// Rebuilds the hash from the request itself, since the time is chosen inside the call. The token
// goes into the hash but is not sent as a field.
TEST_F(Operations, AVideoRewardIsSignedWithTheTimeThatItSends) {
    Server().AccessToken = "t1";
    Server().ClimeRewardForVideo("key", {});
    const std::string request = LastRequest();
    // Cuts out the text between the first `=` and the first `&`, which works as long as `time` is
    // the first field. It stays text, so that the hash below is made over exactly the digits that
    // were sent.
    const std::string time = request.substr(request.find('=') + 1, request.find('&') - request.find('=') - 1);
    // The inner hash covers the JSON with the token and the time, in this order and without
    // spaces; the outer one covers its hex digits followed by the key.
    const std::string hash = Md5Hex(Md5Hex(R"({"access-token":"t1","time":)" + time + "}") + "key");
    EXPECT_EQ(request, "POST /v1/gift/reward-video time=" + time + "&hash=" + hash);
    // 6.2e10 seconds are about 1965 years. A Unix time such as `LoginTime`, 1.7e9, would be far
    // below.
    EXPECT_GT(std::stod(time), 6.2e10) << "seconds since the year 1";
}

// The operations do not agree on what a bad answer means, and this table pins down each choice.
// Making them uniform would change what their callers get.
TEST_F(Operations, EachAnswerIsReadWithItsOwnStrictness) {
    ServerCommunicator& s = Server();
    // Takes any pointer, so one lambda serves answers of different types. The leading space
    // matches what `Note` writes when it has no name.
    const auto whetherAny = [this](const void* answer) { _heard.push_back(answer ? " some" : " none"); };
    const auto count = [this](const AwardList& awards) { _heard.push_back(fmt::format(" {}", awards.size())); };
    const auto coins = [this](int collected, const CityTaxes&) { Note<int>()(collected); };

    // An outcome is the noted text, "fails" when a failure was recorded, or "silent" when neither
    // the callback nor a failure came.
    struct Case {
        std::function<void()> Call;
        std::vector<std::pair<std::string, std::string>> OutcomeByAnswer;
    };
    // The first row reads a whole number strictly: "5x" has a tail and 99999999999 is beyond 32
    // bits, so both fail. `UnlockFactorySlot` is lenient and turns "abc" into 0, and
    // `SkipFactoryProduction` takes "False" for true, as only the exact "false" is false there.
    const Case cases[] = {
        {[&] { s.ConstructMapObject(Sector, House, {}, Note<Id_IMapObject>()); },
         {{"553", " 553"}, {"5x", "fails"}, {"99999999999", "fails"}}},
        {[&] { s.GetHappinessInfo(Note<int>()); }, {{"35", " 35"}, {"null", "fails"}, {"<html>", "fails"}}},
        {[&] {
             // Null is passed over without a callback, but a bare number fails, as it is not an
             // object.
             s.CollectTaxes({_scope, coins});
         },
         {{R"({"coins":120})", " 120"}, {"null", "silent"}, {"7", "fails"}}},
        {[&] { s.UnlockSubSector(City, {}, Note<bool>()); }, {{" True", " true"}, {"1", " false"}}},
        {[&] { s.StartProduceGood("1", {}, IronOre, Note<int, int>()); },
         {{R"({"id":"55","time_left":120})", " 55 120"}, {"null", "fails"}, {R"({"id":1,"time_left":{}})", "fails"}}},
        {[&] { s.SkipFactoryProduction("1", "1", Note<bool>()); }, {{"false", " false"}, {"False", " true"}}},
        {[&] { s.UnlockFactorySlot("1", Note<int>()); }, {{"3", " 3"}, {"abc", " 0"}}},
        {[&] { s.VerifyGrowing("1", Note<int>()); }, {{"300", " 300"}, {"done", "silent"}}},
        {[&] { s.VerifyTeaching("1", Note<float>()); }, {{"1.5", " 1.5"}, {"1,5", "silent"}}},
        {[&] { s.Harvesting("1", City, Note<int>()); },
         {{R"({"kivo_gems":"2"})", " 2"}, {"true", " 0"}, {R"({"kivo_gems":"x"})", "fails"}}},
        {[&] { s.HardTutorialStepCompleted(Note<StepType>()); },
         {{"LevelUp", " LevelUp"}, {" 14 ", " LevelUp"}, {"500", " 500"}, {"levelup", "fails"}}},
        {[&] {
             // An empty array and null both arrive as a null pointer, while an empty object
             // arrives as data. Broken text and a member of the wrong type fail.
             s.LoadUserCasino({_scope, whetherAny});
         },
         {{"{}", " some"}, {"[]", " none"}, {"null", " none"}, {"{", "fails"}, {R"({"cost":"x"})", "fails"}}},
        {[&] {
             // An empty object counts as an empty list here. `GetRewardInfoForVideo` stays silent
             // on the same text, and `CollectDailyBonus` fails on it.
             s.CollectQuest(1, City, {_scope, count});
         },
         {{R"([{"action_type":7}])", " 1"},
          {"{}", " 0"},
          {"[null]", "fails"},
          {"[{}]", "fails"},
          {R"([{"action_type":8}])", "fails"}}},
        {[&] {
             s.GetRewardInfoForVideo({_scope, count});
         },
         {{"[]", " 0"}, {"{}", "silent"}}},
        {[&] {
             s.CollectDailyBonus(1, {_scope, count});
         },
         {{"[]", " 0"}, {"{}", "fails"}}},
        {[&] {
             s.LoadUserProfile({_scope, [this] { _heard.push_back("loaded"); }});
         },
         {{"{}", "loaded"}, {"[]", "fails"}, {R"({"id":1,"lev)", "fails"}}},
        {[&] {
             // Unreadable text still reaches the callback, as a null pointer, and is no failure.
             s.LoadAssetBundleHashes({_scope, whetherAny});
         },
         {{R"({"Android":7})", " some"}, {"oops", " none"}}},
        {[&] {
             // The callback does nothing because the one answer tried must fail.
             s.LoadCityAreaData({_scope, [] {}});
         },
         {{"null", "fails"}}},
        {[&] { s.Authorize({}); }, {{"null", "fails"}, {R"({"id":1})", "fails"}}},
    };

    // Calls the operation anew for every answer, as one request takes one answer.
    for (const auto& [call, outcomes] : cases) {
        for (const auto& [answer, expected] : outcomes) {
            // Without this the outcome of the previous answer would be read again.
            _heard.clear();
            _failures.clear();
            call();
            Answer(answer);
            // A failure outranks anything that was heard, so a callback that ran before the
            // failure does not hide it.
            const std::string outcome = !_failures.empty() ? "fails" : _heard.empty() ? "silent" : _heard.front();
            EXPECT_EQ(outcome, expected) << LastRequest() << " answered " << answer;
            // Silence must still release the queue. After a failure the request may remain
            // pending, so that case is exempt.
            EXPECT_TRUE(!_failures.empty() || !Get<IServerRequest>().IsWaitingRequest()) << "stalled on " << answer;
            // Drops whatever a failure left pending, so the next answer meets its own request.
            Get<IServerRequest>().Restart();
        }
    }
    EXPECT_TRUE(_log.TakeError(""));
}

// Queues four calls and answers them in order, so an answer reaches its call only if the one
// before has let the queue go on.
TEST_F(Operations, AFailureWithoutAPopupDoesNotHoldUpTheQueue) {
    Server().RenameCity("x", City, Note<bool>("renamed"));
    Server().ShipProductFromFactory("1", Note("shipped"));
    Server().UnlockFactorySlot("1", Note<int>("unlocked"));
    Server().ShipProductFromFactory("2", Note("shipped"));
    // Fails the renaming, whose callback is told so with false.
    Answer("", 500);
    // The two 609 belong to the first shipping and the unlocking; neither calls back.
    Answer("", 609);
    Answer("", 609);
    // Must come before the next answer: it shows that neither the 500 nor the 609s were reported
    // as failures.
    EXPECT_THAT(_failures, IsEmpty());
    // The second shipping gets a status that is reported, which also proves that the three before
    // did not stall the queue.
    Answer("", 602);
    EXPECT_THAT(_heard, ElementsAre("renamed false"));
    EXPECT_THAT(_failures, ElementsAre(602));
}

// Every confidential value here contains "secret", so a single count at the end finds any of them
// in the log.
TEST_F(Operations, TheTokenFollowsTheAccountAndStaysOutOfTheLog) {
    _buildSettings.CustomUdid = "secret-device";
    // The answer has no such entry; the map given to the callback is expected to hold the device
    // id under it.
    Server().Authorize({_scope, [this](const TextMap& answer) { _heard.push_back(answer.At("isNewUser")); }});
    Answer(R"({"access_token":"secret-1","device_id":"secret-device"})");
    EXPECT_THAT(_heard, ElementsAre("secret-device"));
    EXPECT_TRUE(Server().IsAuthorized);

    Server().BindSocialNetwork("fb", "7", SelectWorld::None, {});
    // A token nested in `object` must not replace the current one, whereas the next binding has it
    // at the top level and does replace it.
    Answer(R"({"object":{"access_token":"secret-other","second_access_token":"secret-more"}})");
    EXPECT_EQ(Server().AccessToken, "secret-1") << "the account owns another city";

    Server().BindSocialNetwork("fb", "7", SelectWorld::None, {});
    Answer(R"({"access_token":"secret-2"})");
    Server().BindDeviceIdToSocialNetwork("fb", "7", {});
    // An answer without a token leaves the last one in force.
    Answer("{}");
    EXPECT_EQ(Server().AccessToken, "secret-2");
    // Proves that the answers are logged at all; otherwise the zero on the next line would mean
    // nothing.
    EXPECT_GT(_log.Count("access_token"), 0);
    EXPECT_EQ(_log.Count("secret"), 0);
}

}  // namespace

}  // namespace tarvello
