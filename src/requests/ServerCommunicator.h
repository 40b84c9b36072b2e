/*
 * Gathers the game's requests to the server behind one injectable class. A typical operation
 * formats a path with Get, Post or Put, which hand it to Call; the ServerCall that comes back
 * takes the body fields and is finished with Async, Scalar or Ignore, which receive the caller's
 * callback. Call lends every request the same transport, serializer and log from the injected
 * members, so these must be bound before the first operation. The public operations return
 * nothing: a result reaches the caller through a callback.
 */
#pragma once

#include "net/IServerCommunicator.h"
#include "net/ServerCall.h"
#include "platform/inject/Inject.h"

namespace tarvello {

// These three are known here by name alone, so a source file that works through jClientTime,
// jGamePrefs or jBuildSettings has to include the full type itself.
class IClientTime;
class IGamePrefs;
struct IBuildSettings;

/// Its operations are written in one file for each area of the game.
class ServerCommunicator final : public IServerCommunicator, public Injectable {
public:
    // Acts on the transport that all areas of the game share, not on one call, so a caller in one
    // area also affects the requests of the others.
    void StopAndClearServerQueue() override;

    void Authorize(Answer<TextMap> callback) override;
    void Logout(Callback<> callback) override;
    // `network` and `socialId` are both plain text, so the compiler does not notice when they are
    // swapped.
    void BindSocialNetwork(const std::string& network, const std::string& socialId, SelectWorld world,
                           AnswerOrNone<ShortCityData> callback) override;
    // The callback gets a reference and no ownership, so a listener must not delete the profile.
    void LoadUserProfile(Callback<IPlayerProfile&> callback) override;
    // A default argument is chosen by the static type of the call: through IServerCommunicator the
    // interface's own default counts, so the two declarations have to agree.
    void GetServerTime(Callback<int64_t> callback, Callback<> unreadable = {}) override;
    // Has the same parameter types as CheatAddAmount. A wrong choice between the two still
    // compiles, and the text in the first argument is what tells the kinds apart.
    void CheatAddValue(const std::string& actionType, int amount, Callback<> callback) override;
    void CheatAddAmount(const std::string& valueType, int amount, Callback<> callback) override;
    void CheatAddProduct(Id_Product product, int amount, Callback<> callback) override;

    // The client's etags and the answer are of the same type, so a caller can compare the two maps
    // directly.
    void LoadGameBalanceHashes(const UrlEtags& clientEtags, Answer<UrlEtags> callback) override;
    void LoadUserLevels(Answer<UserLevelsTable> callback) override;
    void LoadProducts(Callback<IProductsData&> callback) override;
    void LoadMapObjects(Callback<IMapObjectsData&> callback) override;
    void LoadQuestBalanceData(ListAnswer<std::shared_ptr<IQuest>> callback) override;
    void LoadAchievementsData(ListAnswer<Achievement> callback) override;
    void LoadSoftCurrencyBundles(Callback<ISoftCurrencyBundlesModel&> callback) override;
    void LoadSkipIntervalsBalanceData(Answer<SkipIntervalsResponse> callback) override;
    void LoadDailyBonusBalanceData(Callback<IDailyBonusBalanceData&> callback) override;
    void LoadGameConfigData(Callback<IGameConfigData&> callback) override;
    void LoadCityAreaData(Callback<ICityAreaData&> callback) override;
    void LoadMapBuildingsPremiumSkipData(IMapBuildingsSkipData& data,
                                         Callback<IMapBuildingsSkipData&> callback) override;
    void LoadBuildingInstancesUnlockData(ListAnswer<BuildingInstanceUnlockInfo> callback) override;
    void LoadBuildingUnlockLevelsData(ListAnswer<BuildingLevelsUnlockInfo> callback) override;
    void GetStatusEffectsBalanceData(ListAnswer<CityStatusEffectSettings> callback) override;
    void LoadAssetBundleHashes(AnswerOrNone<std::map<RuntimePlatform, uint32_t>> callback) override;

    // Hands over a shared pointer, unlike the loads that pass a reference, so the receiver can
    // keep the map alive after the callback has returned.
    void LoadGlobalCityMap(Id_IPlayerProfile user, Id_IBusinessSector sector,
                           Callback<std::shared_ptr<IGlobalCityMap>> callback) override;
    // There is no callback parameter, so `model` is the one thing through which a caller can pass
    // in what should happen with the result.
    void LoadBusinessSectorMap(LoadCityMapResponseModel model) override;
    void LoadSubSectors(Id_IUserCity city, Answer<CitySubLockedMap> callback) override;
    void UnlockSubSector(Id_IUserCity city, Id_ILockedSector subSector, Callback<bool> callback) override;
    void RenameCity(const std::string& cityName, Id_IUserCity city, Callback<bool> callback) override;
    void GetCityStatusEffects(ListAnswer<CityStatusEffect> callback) override;
    // Shares its signature with LoadAoeDataNew, so a caller can change from one to the other
    // without touching its callback.
    void LoadAoeData(Answer<CityAoeData> callback) override;
    void LoadAoeDataNew(Answer<CityAoeData> callback) override;
    void GetHappinessInfo(Callback<int> callback) override;
    void GetTaxesInfo(Answer<CityTaxes> callback) override;
    // The callback takes two values, the number first. The taxes come by reference, so copy what
    // has to outlast the callback.
    void CollectTaxes(Callback<int, const CityTaxes&> callback) override;

    // Places one object on one cell and reports a single id, where ConstructRoad takes many cells
    // and reports one response for them all.
    void ConstructMapObject(Id_IBusinessSector sector, Id_IMapObjectType type, Vec2i cell,
                            Callback<Id_IMapObject> callback) override;
    void ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type, const std::vector<Vec2i>& cells,
                       Answer<CreateRoadResponse> callback) override;
    // Roads are built by cell but deleted by object id, so a caller has to keep or look up the ids
    // of the pieces.
    void DeleteRoad(const std::vector<Id_IMapObject>& roads, Answer<DeleteRoadResponse> callback) override;
    void SyncBuilding(Id_IMapObject mapId, Answer<SyncBuildingResponse> callback) override;
    void BuildingSkip(LazyId mapId, Callback<> callback) override;
    void UpgradeMapObject(LazyId mapId, Callback<> callback) override;
    void PushUpgradeProduct(LazyId mapId, Id_Product product, Callback<> callback) override;
    // The position is a Vector2F, while the construction calls take whole Vec2i cells. A caller
    // that holds a cell has to convert it first.
    void MoveMapObject(LazyId mapId, Vector2F position, AnswerOrNone<MoveMapObjectResponce> callback) override;
    void SwitchAoeLayoutType(LazyId mapId, AoeLayout layout, bool isEnergy,
                             Answer<MoveMapObjectResponce> callback) override;
    void RepairBuilding(Id_IMapObject mapId, Callback<> callback) override;

    void PurchaseProduct(Id_IUserCity city, Id_Product product, int count, Callback<> callback) override;
    void PurchaseProducts(Id_IUserCity city, const ProductCounts& products, Callback<> callback) override;
    void GetProductionSlots(ListAnswer<BuildingProductionInfo> callback) override;
    void StartProduceGood(LazyId mapId, Id_IProduceSlot slot, Id_Product product, Callback<int, int> callback) override;
    // Wants the id of the job, not that of the building that StartProduceGood takes. Both are
    // LazyId, so the compiler accepts either.
    void VerifyProduceGood(LazyId jobId, Callback<int> callback) override;
    // Building first, slot second. Both are LazyId, so a swap compiles and would name the wrong
    // objects.
    void SkipFactoryProduction(LazyId mapId, LazyId slotId, Callback<bool> callback) override;
    void ShipProductFromFactory(LazyId jobId, Callback<> callback) override;
    void UnlockFactorySlot(LazyId mapId, Callback<int> callback) override;

    void StartGrowing(LazyId mapId, Id_Product product, Callback<> callback) override;
    void VerifyGrowing(LazyId mapId, Callback<int> callback) override;
    void Harvesting(LazyId mapId, Id_IUserCity city, Callback<int> callback) override;
    // The city comes before the map object here, the reverse of Harvesting.
    void SkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) override;

    void LoadUserQuestsData(Callback<IUserQuestData&> callback) override;
    void VerifyQuestUnlocked(int questId, Callback<> callback) override;
    void StartQuest(int questId, Callback<> callback) override;
    void VerifyQuestFinished(int questId, Callback<> callback) override;
    void CollectQuest(int questId, Id_IUserCity city, Answer<AwardList> callback) override;
    // Answers with one award list for each int key, so the awards of several quests stay apart.
    // CollectQuest has a single quest and needs only the list.
    void CollectQuestsAwards(const std::vector<int>& questIds,
                             AnswerOrNone<OrderedMap<int, AwardList>> callback) override;
    void LoadUserAchievementsData(Callback<IUserAchievementsData&> callback) override;
    void VerifyAchievementUnlocked(int achievementId, Callback<> callback) override;
    void TakeAchievementAward(int achievementId, Answer<AwardList> callback) override;

    // Takes no step from the caller. The step that the callback receives is read from the server's
    // answer.
    void HardTutorialStepCompleted(Callback<StepType> callback) override;
    void JumpHardTutorialStep(StepType step, Callback<> callback) override;
    void GetHintTutorialStatus(ListAnswer<HintStepStatus> callback) override;
    // Answers with the same kind of list as GetHintTutorialStatus, so one handler can serve both.
    void HintTutorialStepCompleted(HintType step, ListAnswer<HintStepStatus> callback) override;

    void PurchaseSoftCurrencyBundle(const std::string& bundleId, Callback<> callback) override;
    void GetRewardInfoForVideo(Answer<AwardList> callback) override;
    void GetRewardItemForVideo(Answer<AwardList> callback) override;
    void ClimeRewardForVideo(const std::string& secretKey, Answer<AwardList> callback) override;
    void CollectDailyBonus(int day, Answer<AwardList> callback) override;
    void LoadAvailableCitizensGifts(ListAnswer<CitizenGift> callback) override;
    void ClaimCitizenGift(Id_IMapObject building, Callback<> callback) override;

    // An int and a bool convert to each other silently, so swapped arguments compile: (true, 7)
    // would arrive as order 1 with `adsSkip` true.
    void ConfirmSkipShuffleOrder(int orderId, bool adsSkip, Callback<> callback) override;
    // The metro calls from here to SkipShuffleMetroOrder all answer with a NetworkMetroOrderDesk,
    // even those that act on one train or slot, so one handler can apply each result.
    void LoadMetroOrderDesk(Answer<NetworkMetroOrderDesk> callback) override;
    void LoadMetroTutorialOrderDesk(bool isReward, Answer<NetworkMetroOrderDesk> callback) override;
    void LoadMetroProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) override;
    void LoadMetroTutorialProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) override;
    void ShippingMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) override;
    void ShippingMetroTutorialOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) override;
    void SkipMetroOrderWaitingTime(int trainId, Answer<NetworkMetroOrderDesk> callback) override;
    void ShuffleMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) override;
    void SkipShuffleMetroOrder(int trainId, bool isPaid, Answer<NetworkMetroOrderDesk> callback) override;

    void GetFoodSupply(Answer<FoodSupplyCityInfo> callback) override;
    void CookFoodSupplyProducts(int recipeId, Answer<FoodSupplyData> callback) override;
    // Key and value are both int, so a map filled the wrong way round compiles. By the parameter's
    // name the slot is the key.
    void FoodSupplyFeedingProducts(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot,
                                   Answer<FoodSupplyCityInfo> callback) override;
    void UnlockFoodSupplySlot(Id_IMapObject building, int slotId, Answer<FoodSupplyData> callback) override;
    void UpdateFoodSupplyBuilding(Id_IMapObject building, Answer<FoodSupplyData> callback) override;

    void LoadSouk(AnswerOrNone<SoukData> callback) override;
    void ShuffleSouk(AnswerOrNone<SoukData> callback) override;
    void UnlockTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) override;
    void UnlockBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) override;
    void BuyTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) override;
    void BuyBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) override;
    void BuySoukLootbox(int lootboxIndex, AnswerOrNone<SoukData> callback) override;

    void LoadUserCasino(AnswerOrNone<CasinoData> callback) override;
    void SpinCasinoRoulette(Callback<int> callback) override;
    void ClaimCasinoReward(Callback<> callback) override;
    void ResetCasinoFreeSpinTime(Callback<> callback) override;
    void LoadRestaurantConfig(AnswerOrNone<RestaurantConfig> callback) override;
    void GetRestaurantGame(int level, AnswerOrNone<RestaurantGame> callback) override;
    void StartRestaurantGame(int level, Callback<> callback) override;
    // Has no callback, so the caller cannot learn through this call when the request has ended or
    // what came of it.
    void FinishRestaurantGame(int level, const std::vector<IngredientData>& moves) override;
    void SkipRestaurantCooldown(Callback<> callback) override;
    void AddEnergyByVideo(Callback<> callback) override;

    // The game does not use these.
    void BindDeviceIdToSocialNetwork(const std::string& network, const std::string& socialId,
                                     Callback<> callback) override;
    void RefreshUpgradeProducts(LazyId mapId, AnswerOrNone<std::vector<ProductForUpgrade>> callback) override;
    void FreeSkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) override;
    void FertilizeAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<int> callback) override;
    void SoftTutorialStepCompleted(SoftTutorialType step) override;
    void LoadSeaportOrders(Answer<NetworkSeaportOrderDesk> callback) override;
    void ShuffleSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) override;
    void SendSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) override;
    void LoadFoodSupplyOrder(int recipeId, Answer<FoodSupplyData> callback) override;
    void SkipSoukShuffleTime(AnswerOrNone<SoukData> callback) override;
    // From here to SaveSectorStartLayout the operations are not marked as overrides, so the
    // compiler does not check them against IServerCommunicator.
    void StartTeaching(LazyId mapId, int studentsCount, Callback<int> callback);
    void VerifyTeaching(LazyId mapId, Callback<float> callback);
    void FinishTeaching(LazyId mapId, Callback<> callback);
    void SkipTeaching(LazyId mapId, Callback<> callback);
    void CollectTutorialRewards(const AwardList& awards, Callback<> callback);
    void ClaimProductForVideo(Id_Product product, Callback<> callback);
    void SaveSectorStartLayout(Id_IBusinessSector sector, Callback<> callback);

private:
    // The path is a format string that fmt checks against the values while compiling, so it has to
    // be a literal, and a literal brace in it must be doubled. "/v1/user/tutorial/{}" with 4 gives
    // "/v1/user/tutorial/4". A value is written as it stands, so text must already be fit for a
    // URL.
    template <class... Values>
    ServerCall Get(fmt::format_string<Values...> path, Values&&... values) {
        return Call(RequestMethod::GET, fmt::format(path, std::forward<Values>(values)...));
    }

    // Body fields are not given here but added to the returned ServerCall, so the values are for
    // the path alone.
    template <class... Values>
    ServerCall Post(fmt::format_string<Values...> path, Values&&... values) {
        return Call(RequestMethod::POST, fmt::format(path, std::forward<Values>(values)...));
    }

    // An enum has to be cast to its number before it goes into the path, as the tutorial
    // operations do, since fmt does not format a scoped enum by itself.
    template <class... Values>
    ServerCall Put(fmt::format_string<Values...> path, Values&&... values) {
        return Call(RequestMethod::PUT, fmt::format(path, std::forward<Values>(values)...));
    }

    // The one place where a request is put together. What has to hold for every request, such as
    // the error callback, belongs here and not in the three templates.
    ServerCall Call(RequestMethod method, std::string path);
    // Looks the id up at each call and returns it by value, so an operation sends the id as it is
    // at that moment.
    Id_IUserCity CurrentCityId() const;

    /// The token of a flat answer, or else the present one.
    std::string GetAccessTokenFromResponce(const std::string& answer) const;
    void OnSocialNetworkBound(const std::string& answer, const AnswerOrNone<ShortCityData>& callback);
    void Cheat(ServerCall call, const std::string& before, std::string after, Callback<> callback);
    void OnErrorUnlessWarehouseIsFull(const ErrorData& error);

    // Each member registers with `this`, which works because the Injectable base is constructed
    // before the members. This one, the serializer and the log are dereferenced in every Call.
    Inject<IServerRequest> jServerRequest{this};
    Inject<IStringSerializer> jStringSerializer{this};
    // CurrentCityId reads it, so it must be bound before an operation that asks for the present
    // city.
    Inject<IUserCity> jUserCity{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IGamePrefs> jGamePrefs{this};
    Inject<IClientTime> jClientTime{this};
    Inject<IDebug> jDebug{this};
};

}  // namespace tarvello
