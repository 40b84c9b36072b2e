/*
 * Declares the conversation with the game server as one abstract class, grouped by area of play.
 * The methods return nothing: a result arrives through the callback, whose type tells the caller
 * what to expect, be it a constant reference, a pointer that may be null, a value, or a plain
 * reference to an object that the context owns. Ids that may still be on their way are passed as
 * LazyId, so that requests which depend on one another can be queued back to back. Failures go to
 * OnRequestError and from there to the listeners of ErrorReceived, unless a request deals with
 * them itself.
 */
#pragma once

#include <map>
#include <string>

#include "core/values/ModelIds.h"
#include "net/transport/RequestData.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IAwardAction;
class ICityAreaData;
class ICityMap;
class IDailyBonusBalanceData;
class IGameConfigData;
class IGlobalCityMap;
class IMapBuildingsSkipData;
class IMapObjectsData;
class IProductsData;
class IQuest;
class ISoftCurrencyBundlesModel;
class IUserAchievementsData;
class IUserQuestData;
struct Achievement;
struct BuildingInstanceUnlockInfo;
struct BuildingLevelsUnlockInfo;
struct BuildingProductionInfo;
struct CasinoData;
struct CitizenGift;
struct CityAoeData;
struct CityStatusEffect;
struct CityStatusEffectSettings;
struct CitySubLockedMap;
struct CityTaxes;
struct CreateRoadResponse;
struct DeleteRoadResponse;
struct FoodSupplyCityInfo;
struct FoodSupplyData;
struct HintStepStatus;
struct IngredientData;
struct MoveMapObjectResponce;
struct NetworkMetroOrderDesk;
struct NetworkSeaportOrderDesk;
struct ProductForUpgrade;
struct RestaurantConfig;
struct RestaurantGame;
struct ShortCityData;
struct SkipIntervalsResponse;
struct SoukData;
struct SyncBuildingResponse;
struct UserLevelsTable;
struct Vector2F;
// An enum class declared without a base has int beneath it, so a definition that chose another
// underlying type would clash with these lines.
enum class AoeLayout;
enum class HintType;
enum class RuntimePlatform;
enum class SelectWorld;
enum class SoftTutorialType;
enum class StepType;

using AwardList = std::vector<std::shared_ptr<IAwardAction>>;
using TextMap = OrderedMap<std::string, std::string>;

/// An id that is read only when its request is sent, by when an earlier answer may have delivered it.
using LazyId = LazyParameter;

/// By the path of a balance table, without its leading slash.
struct UrlEtags {
    void Describe(auto& fields) { fields("etags", Etags); }

    TextMap Etags;
};

/// One sector's map to load, and who gets it.
struct LoadCityMapResponseModel {
    Id_IUserCity UserCityId;
    Id_IPlayerProfile UserId;
    BusinessSectorsTypes BusinessSectorId = BusinessSectorsTypes::Town;
    // The arguments come in another order than the fields above: city, map, user, sector. The map
    // is a shared pointer, so the receiver may keep it after the call.
    Callback<Id_IUserCity, std::shared_ptr<ICityMap>, Id_IPlayerProfile, BusinessSectorsTypes> SuccessCallback;
};

/// The game server's operations. Each reports only success; a failure ends in an error popup and a reload.
///
/// An answer that comes by reference is always there, and one that comes by pointer may be none. Both last only for the
/// call, except the context's own objects (the profile, the tables, the Global map), which are filled in place.
class IServerCommunicator {
public:
    // To keep an answer, copy it inside the callback; a stored reference would dangle.
    template <class T>
    using Answer = Callback<const T&>;
    template <class T>
    using ListAnswer = Answer<std::vector<T>>;
    // Test the pointer before reading through it, and copy the object rather than the pointer to
    // keep it.
    template <class T>
    using AnswerOrNone = Callback<const T*>;

    virtual ~IServerCommunicator() = default;

    /// What a request does about a failure, unless it has a way of its own.
    void OnRequestError(const ErrorData& error) const { ErrorReceived.Dispatch(error); }
    virtual void StopAndClearServerQueue() = 0;

    // The account.
    virtual void Authorize(Answer<TextMap> callback) = 0;
    virtual void Logout(Callback<> callback) = 0;
    virtual void BindSocialNetwork(const std::string& network, const std::string& socialId, SelectWorld world,
                                   AnswerOrNone<ShortCityData> callback) = 0;
    // The plain reference matters: ServerCall takes it as the sign of an object held by a shared
    // pointer, while a constant reference means a value read for the one answer.
    virtual void LoadUserProfile(Callback<IPlayerProfile&> callback) = 0;
    // The second callback may be left out. Default arguments of a virtual method go by the static
    // type of the object, so an override with another default would act differently depending on
    // the type the caller holds.
    virtual void GetServerTime(Callback<int64_t> callback, Callback<> unreadable = {}) = 0;
    virtual void CheatAddValue(const std::string& actionType, int amount, Callback<> callback) = 0;
    virtual void CheatAddAmount(const std::string& valueType, int amount, Callback<> callback) = 0;
    virtual void CheatAddProduct(Id_Product product, int amount, Callback<> callback) = 0;

    // The balance.
    virtual void LoadGameBalanceHashes(const UrlEtags& clientEtags, Answer<UrlEtags> callback) = 0;
    virtual void LoadUserLevels(Answer<UserLevelsTable> callback) = 0;
    virtual void LoadProducts(Callback<IProductsData&> callback) = 0;
    virtual void LoadMapObjects(Callback<IMapObjectsData&> callback) = 0;
    // The vector goes after the call, but its elements are shared pointers: copying them is enough
    // to keep the quests.
    virtual void LoadQuestBalanceData(ListAnswer<std::shared_ptr<IQuest>> callback) = 0;
    virtual void LoadAchievementsData(ListAnswer<Achievement> callback) = 0;
    virtual void LoadSoftCurrencyBundles(Callback<ISoftCurrencyBundlesModel&> callback) = 0;
    virtual void LoadSkipIntervalsBalanceData(Answer<SkipIntervalsResponse> callback) = 0;
    virtual void LoadDailyBonusBalanceData(Callback<IDailyBonusBalanceData&> callback) = 0;
    virtual void LoadGameConfigData(Callback<IGameConfigData&> callback) = 0;
    virtual void LoadCityAreaData(Callback<ICityAreaData&> callback) = 0;
    // The caller brings the object and passes it by reference, so it has to outlive the request
    // and not just this call.
    virtual void LoadMapBuildingsPremiumSkipData(IMapBuildingsSkipData& data,
                                                 Callback<IMapBuildingsSkipData&> callback) = 0;
    virtual void LoadBuildingInstancesUnlockData(ListAnswer<BuildingInstanceUnlockInfo> callback) = 0;
    virtual void LoadBuildingUnlockLevelsData(ListAnswer<BuildingLevelsUnlockInfo> callback) = 0;
    virtual void GetStatusEffectsBalanceData(ListAnswer<CityStatusEffectSettings> callback) = 0;
    // Two cases need handling here: no answer at all, and a map without an entry for the platform
    // in question.
    virtual void LoadAssetBundleHashes(AnswerOrNone<std::map<RuntimePlatform, uint32_t>> callback) = 0;

    // The city.
    virtual void LoadGlobalCityMap(Id_IPlayerProfile user, Id_IBusinessSector sector,
                                   Callback<std::shared_ptr<IGlobalCityMap>> callback) = 0;
    // The model is taken by value and carries its own callback, so the caller may build it as a
    // temporary.
    virtual void LoadBusinessSectorMap(LoadCityMapResponseModel model) = 0;
    virtual void LoadSubSectors(Id_IUserCity city, Answer<CitySubLockedMap> callback) = 0;
    // False is an answer too: a failed request does not reach this callback, in contrast to
    // RenameCity below.
    virtual void UnlockSubSector(Id_IUserCity city, Id_ILockedSector subSector, Callback<bool> callback) = 0;
    /// A failure shows nothing: it calls back with false.
    virtual void RenameCity(const std::string& cityName, Id_IUserCity city, Callback<bool> callback) = 0;
    // This method and the five after it take no city id, so a caller cannot pick a city through
    // them.
    virtual void GetCityStatusEffects(ListAnswer<CityStatusEffect> callback) = 0;
    virtual void LoadAoeData(Answer<CityAoeData> callback) = 0;
    virtual void LoadAoeDataNew(Answer<CityAoeData> callback) = 0;
    virtual void GetHappinessInfo(Callback<int> callback) = 0;
    virtual void GetTaxesInfo(Answer<CityTaxes> callback) = 0;
    virtual void CollectTaxes(Callback<int /*coins*/, const CityTaxes&> callback) = 0;

    // Buildings and roads.
    virtual void ConstructMapObject(Id_IBusinessSector sector, Id_IMapObjectType type, Vec2i cell,
                                    Callback<Id_IMapObject> callback) = 0;
    virtual void ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type, const std::vector<Vec2i>& cells,
                               Answer<CreateRoadResponse> callback) = 0;
    virtual void DeleteRoad(const std::vector<Id_IMapObject>& roads, Answer<DeleteRoadResponse> callback) = 0;
    // Takes a plain id, which is read at the call: the building's id must be known by then, unlike
    // with the LazyId methods below.
    virtual void SyncBuilding(Id_IMapObject mapId, Answer<SyncBuildingResponse> callback) = 0;
    // Because the id is read when the request goes out, this can be called for a building whose
    // ConstructMapObject is still unanswered.
    virtual void BuildingSkip(LazyId mapId, Callback<> callback) = 0;
    virtual void UpgradeMapObject(LazyId mapId, Callback<> callback) = 0;
    virtual void PushUpgradeProduct(LazyId mapId, Id_Product product, Callback<> callback) = 0;
    // Takes a Vector2F position, not the Vec2i cell that ConstructMapObject takes. The answer may
    // be null here, though SwitchAoeLayoutType delivers the same type by reference.
    virtual void MoveMapObject(LazyId mapId, Vector2F position, AnswerOrNone<MoveMapObjectResponce> callback) = 0;
    virtual void SwitchAoeLayoutType(LazyId mapId, AoeLayout layout, bool isEnergy,
                                     Answer<MoveMapObjectResponce> callback) = 0;
    virtual void RepairBuilding(Id_IMapObject mapId, Callback<> callback) = 0;

    // Products and factories.
    virtual void PurchaseProduct(Id_IUserCity city, Id_Product product, int count, Callback<> callback) = 0;
    virtual void PurchaseProducts(Id_IUserCity city, const ProductCounts& products, Callback<> callback) = 0;
    virtual void GetProductionSlots(ListAnswer<BuildingProductionInfo> callback) = 0;
    // Keep the job number: VerifyProduceGood and ShipProductFromFactory ask for the job, not for
    // the building or slot. Only the building's id is lazy here; the slot must already be known.
    virtual void StartProduceGood(LazyId mapId, Id_IProduceSlot slot, Id_Product product,
                                  Callback<int /*job*/, int /*seconds*/> callback) = 0;
    virtual void VerifyProduceGood(LazyId jobId, Callback<int /*seconds*/> callback) = 0;
    // Addressed by building and slot rather than by job, and both are lazy, so it can be queued
    // while either id is still awaited.
    virtual void SkipFactoryProduction(LazyId mapId, LazyId slotId, Callback<bool> callback) = 0;
    // Refused for a full warehouse, these two show nothing and do not call back.
    virtual void ShipProductFromFactory(LazyId jobId, Callback<> callback) = 0;
    // A screen that waits for the callback needs another way out of its waiting state, since a
    // refusal for a full warehouse never calls back.
    virtual void UnlockFactorySlot(LazyId mapId, Callback<int> callback) = 0;

    // Fields.
    virtual void StartGrowing(LazyId mapId, Id_Product product, Callback<> callback) = 0;
    // A field's crop has no job number; the building's id alone identifies it, in contrast to a
    // factory's product.
    virtual void VerifyGrowing(LazyId mapId, Callback<int /*seconds*/> callback) = 0;
    virtual void Harvesting(LazyId mapId, Id_IUserCity city, Callback<int /*gems*/> callback) = 0;
    virtual void SkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) = 0;

    // Quests and achievements. Their awards have yet to be given `InitServerData`; no list counts as an empty one.
    virtual void LoadUserQuestsData(Callback<IUserQuestData&> callback) = 0;
    virtual void VerifyQuestUnlocked(int questId, Callback<> callback) = 0;
    virtual void StartQuest(int questId, Callback<> callback) = 0;
    virtual void VerifyQuestFinished(int questId, Callback<> callback) = 0;
    // Give each award its InitServerData before executing it; the lists under Rewards need no such
    // step.
    virtual void CollectQuest(int questId, Id_IUserCity city, Answer<AwardList> callback) = 0;
    // Takes several quests at once and no city, unlike CollectQuest. Null in place of the map
    // means that there are no awards to give.
    virtual void CollectQuestsAwards(const std::vector<int>& questIds,
                                     AnswerOrNone<OrderedMap<int, AwardList>> callback) = 0;
    virtual void LoadUserAchievementsData(Callback<IUserAchievementsData&> callback) = 0;
    virtual void VerifyAchievementUnlocked(int achievementId, Callback<> callback) = 0;
    // The list ends with the call; copy it, and with it the shared pointers, to execute the awards
    // later.
    virtual void TakeAchievementAward(int achievementId, Answer<AwardList> callback) = 0;

    // The tutorials.
    virtual void HardTutorialStepCompleted(Callback<StepType> callback) = 0;
    virtual void JumpHardTutorialStep(StepType step, Callback<> callback) = 0;
    virtual void GetHintTutorialStatus(ListAnswer<HintStepStatus> callback) = 0;
    virtual void HintTutorialStepCompleted(HintType step, ListAnswer<HintStepStatus> callback) = 0;

    // Rewards. Their awards are ready to be executed.
    virtual void PurchaseSoftCurrencyBundle(const std::string& bundleId, Callback<> callback) = 0;
    virtual void GetRewardInfoForVideo(Answer<AwardList> callback) = 0;
    virtual void GetRewardItemForVideo(Answer<AwardList> callback) = 0;
    virtual void ClimeRewardForVideo(const std::string& secretKey, Answer<AwardList> callback) = 0;
    virtual void CollectDailyBonus(int day, Answer<AwardList> callback) = 0;
    virtual void LoadAvailableCitizensGifts(ListAnswer<CitizenGift> callback) = 0;
    virtual void ClaimCitizenGift(Id_IMapObject building, Callback<> callback) = 0;

    // The seaport and the metro.
    virtual void ConfirmSkipShuffleOrder(int orderId, bool adsSkip, Callback<> callback) = 0;
    // The nine metro methods all answer with a desk of the same type, so one handler can take in
    // every one of them.
    virtual void LoadMetroOrderDesk(Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void LoadMetroTutorialOrderDesk(bool isReward, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void LoadMetroProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void LoadMetroTutorialProductsToSlot(int slotId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void ShippingMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void ShippingMetroTutorialOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void SkipMetroOrderWaitingTime(int trainId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void ShuffleMetroOrder(int trainId, Answer<NetworkMetroOrderDesk> callback) = 0;
    virtual void SkipShuffleMetroOrder(int trainId, bool isPaid, Answer<NetworkMetroOrderDesk> callback) = 0;

    // The food supply.
    virtual void GetFoodSupply(Answer<FoodSupplyCityInfo> callback) = 0;
    virtual void CookFoodSupplyProducts(int recipeId, Answer<FoodSupplyData> callback) = 0;
    // The slot is the key and the meal the value; both are ints, so a map built the other way
    // round compiles.
    virtual void FoodSupplyFeedingProducts(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot,
                                           Answer<FoodSupplyCityInfo> callback) = 0;
    virtual void UnlockFoodSupplySlot(Id_IMapObject building, int slotId, Answer<FoodSupplyData> callback) = 0;
    virtual void UpdateFoodSupplyBuilding(Id_IMapObject building, Answer<FoodSupplyData> callback) = 0;

    // The bazaar.
    virtual void LoadSouk(AnswerOrNone<SoukData> callback) = 0;
    virtual void ShuffleSouk(AnswerOrNone<SoukData> callback) = 0;
    virtual void UnlockTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) = 0;
    virtual void UnlockBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) = 0;
    virtual void BuyTopSoukSlot(int slotId, AnswerOrNone<SoukData> callback) = 0;
    virtual void BuyBottomSoukSlot(int slotId, AnswerOrNone<SoukData> callback) = 0;
    virtual void BuySoukLootbox(int lootboxIndex, AnswerOrNone<SoukData> callback) = 0;

    // The casino and the restaurant.
    virtual void LoadUserCasino(AnswerOrNone<CasinoData> callback) = 0;
    // ClaimCasinoReward brings nothing back, so a caller that needs this number later has to keep
    // it.
    virtual void SpinCasinoRoulette(Callback<int> callback) = 0;
    virtual void ClaimCasinoReward(Callback<> callback) = 0;
    virtual void ResetCasinoFreeSpinTime(Callback<> callback) = 0;
    virtual void LoadRestaurantConfig(AnswerOrNone<RestaurantConfig> callback) = 0;
    virtual void GetRestaurantGame(int level, AnswerOrNone<RestaurantGame> callback) = 0;
    virtual void StartRestaurantGame(int level, Callback<> callback) = 0;
    // Has no callback, so the caller is not told when the result has arrived; only a failure shows
    // itself.
    virtual void FinishRestaurantGame(int level, const std::vector<IngredientData>& moves) = 0;
    virtual void SkipRestaurantCooldown(Callback<> callback) = 0;
    virtual void AddEnergyByVideo(Callback<> callback) = 0;

    // The game does not use these. The seaport's orders have commands of their own.
    virtual void BindDeviceIdToSocialNetwork(const std::string& network, const std::string& socialId,
                                             Callback<> callback) = 0;
    virtual void RefreshUpgradeProducts(LazyId mapId, AnswerOrNone<std::vector<ProductForUpgrade>> callback) = 0;
    virtual void FreeSkipAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<bool> callback) = 0;
    virtual void FertilizeAgriculturalGrowing(Id_IUserCity city, LazyId mapId, Callback<int> callback) = 0;
    virtual void SoftTutorialStepCompleted(SoftTutorialType step) = 0;
    virtual void LoadSeaportOrders(Answer<NetworkSeaportOrderDesk> callback) = 0;
    virtual void ShuffleSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) = 0;
    virtual void SendSeaportOrder(int orderId, Answer<NetworkSeaportOrderDesk> callback) = 0;
    virtual void LoadFoodSupplyOrder(int recipeId, Answer<FoodSupplyData> callback) = 0;
    virtual void SkipSoukShuffleTime(AnswerOrNone<SoukData> callback) = 0;

    std::string AccessToken;  ///< Empty before the login.
    // Nothing in this class ties the flag to AccessToken, so code that changes one has to look
    // after the other.
    bool IsAuthorized = false;
    // Fed by OnRequestError, which is not virtual, so an implementation cannot put other behaviour
    // in its place.
    Signal<const ErrorData&> ErrorReceived;
};

}  // namespace tarvello
