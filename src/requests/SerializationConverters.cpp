/*
 * Registers how the game's interface types are built from JSON. Each type gets two rules: Choose
 * picks the object to fill, and Resolve checks the JSON and then has ReadJson fill that object.
 * Map objects, conditions and awards are picked by a kind stored in the JSON, the other types come
 * straight from the injector. CollectConverters registers them all, and its rules keep references
 * to the settings and the injector, so both must outlive any reading.
 */
#include "requests/SerializationConverters.h"

#include "core/logging/Logging.h"
#include "features/IGameConfigData.h"
#include "model/city/ICityMap.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerProfile.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/production/IProduceSlot.h"
#include "model/products/IProductsData.h"
#include "model/quests/IAchievementsData.h"
#include "model/quests/IAwardAction.h"
#include "model/quests/ICondition.h"
#include "model/quests/IQuest.h"
#include "model/quests/IQuestBalanceData.h"
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/IUserQuestData.h"
#include "model/sectors/ICitySectorService.h"
#include "net/serialization/Kinds.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "social/bank/ISoftCurrencyBundlesModel.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

namespace {

/// Fills the chosen object. A failure shows the text at fault, once for each converted object around it.
template <class T>
std::shared_ptr<T> ReadJson(const Json& object, const ReadContext& settings) try {
    std::shared_ptr<T> target;
    Codec<std::shared_ptr<T>>::Read(object, target, settings);
    return target;
} catch (const JsonError& error) {
    // Only a JsonError gains the type name and the JSON text; other exceptions pass through
    // unchanged.
    throw JsonError(fmt::format("Can't parse json for object [{} json:[{}].\nException:{}", TypeId::Of<T>().Name(),
                                object.ToString(), error.what()));
}

// Registers a type whose object the injector supplies whatever the JSON holds. Anything but a JSON
// object, null included, is rejected before it is filled.
template <class T>
void ConvertFromContext(ReadContext& settings, Injector& binder) {
    settings.Choose<T>([&binder](const Json&) { return binder.GetInstance<T>(); });
    // The rule is stored in the settings and also refers to them, so the settings must stay at one
    // address: a copy would still read through the original.
    settings.Resolve<std::shared_ptr<T>>([&settings](const Json& object) {
        if (!object.IsObject()) object.Reject("an object");
        return ReadJson<T>(object, settings);
    });
}

template <class... Interfaces>
void TakeFromContext(ReadContext& settings, Injector& binder) {
    (ConvertFromContext<Interfaces>(settings, binder), ...);
}

/// The object's `member` holds its kind, and `create` gives null for a kind that has no class.
template <class T, class Kind>
void ConvertByKind(ReadContext& settings, Injector& binder, std::string_view member, std::string_view whatIsAbsent,
                   std::shared_ptr<T> (*create)(Injector&, Kind)) {
    // The lambda keeps a view of the member name, not a copy, so the name must live as long as the
    // settings; the callers pass literals and a constant.
    settings.Choose<T>([&binder, member, create](const Json& object) {
        // The cast accepts any integer, even one the enum does not list, so each create function
        // has to cope with unknown kinds.
        return create(binder, static_cast<Kind>(object[member].AsInt()));
    });
    settings.Resolve<std::shared_ptr<T>>([&settings, member, whatIsAbsent](const Json& object) {
        // Checked before reading, so that the message says which kind is absent and shows the
        // object around it.
        if (!object.Find(member)) throw JsonError(fmt::format("{} is absent in {}", whatIsAbsent, object.ToString()));
        return ReadJson<T>(object, settings);
    });
}

// Shared by the single object rule and ReadMapObjects, so both look for the kind under the same
// name.
constexpr std::string_view MapObjectKind = "building_logic_type";

/// Logs a kind that this version of the game has no class for.
bool IsKnown(const Injector& binder, MapObjectintTypes kind) {
    if (HasKind<IMapObject>(binder, kind)) return true;
    kind == MapObjectintTypes::ServiceBuilding ? Log::Error("Service Building not implemented.")
                                               : Log::Error("Can't parse building type: {}", kind);
    return false;
}

MapObjectPtr CreateMapObject(Injector& binder, MapObjectintTypes kind) {
    // Asking IsKnown first gets an unknown kind logged before null is returned.
    return IsKnown(binder, kind) ? CreateKind<IMapObject>(binder, kind) : nullptr;
}

/// An unknown kind costs its own record, not the whole map or table.
MapObjectList ReadMapObjects(const Json& records, const ReadContext& settings, Injector& binder) {
    MapObjectList objects;
    for (const Json& record : records.Items()) {
        const Json* kind = record.Find(MapObjectKind);
        // Only a kind that is present but unknown is skipped. A record with no kind goes on to
        // FromJson, whose rule throws for it, and that ends the reading of the whole list. Records
        // of known, unknown and known kind give two objects, in their old order.
        if (kind && !IsKnown(binder, static_cast<MapObjectintTypes>(kind->AsInt()))) continue;
        if (MapObjectPtr object = FromJson<MapObjectPtr>(record, settings)) objects.push_back(std::move(object));
    }
    return objects;
}

/// An unknown kind does not fail the quests around it.
ConditionPtr CreateCondition(Injector& binder, ConditionTypes kind) {
    if (ConditionPtr created = CreateKind<ICondition>(binder, kind)) return created;

    Log::Warning("Неизвестный кондишн! Возможно в SerializationConverters::ConditionConverter не хватает кейса для "
                 "типа кондишна {}",
                 kind);
    // A plain ICondition stands in for the unknown kind, so the quest gets an object to fill and
    // not a null.
    return binder.GetInstance<ICondition>();
}

AwardPtr CreateAward(Injector& binder, AwardActionTypes kind) {
    if (!IsDefined(kind)) Logging::Log(LoggingChannel::Debug, fmt::format("Not valid AwardActionType [{}]", kind));
    return CreateKind<IAwardAction>(binder, kind);
}

}  // namespace

void CollectConverters(ReadContext& settings, Injector& binder) {
    ConvertByKind(settings, binder, MapObjectKind, "MapObjectType", CreateMapObject);
    // Lists need their own rule, because the one above treats a single object and cannot leave a
    // record out. The captures refer to the caller's objects, so the rule still works after this
    // function returns.
    settings.Resolve<MapObjectList>([&](const Json& records) { return ReadMapObjects(records, settings, binder); });
    ConvertByKind(settings, binder, "condition_type", "Condition type", CreateCondition);
    ConvertByKind(settings, binder, "action_type", "Award type", CreateAward);

    TakeFromContext<IPlayerProfile, IUserCity, ICityMap, IGlobalCityMap, IProduceSlot>(settings, binder);
    TakeFromContext<IQuest, IUserQuestData, IUserAchievement, IUserAchievementsData>(settings, binder);
    TakeFromContext<IMapObjectsData, IProductsData, IQuestBalanceData, IAchievementsData, IDailyBonusBalanceData,
                    ISoftCurrencyBundlesModel, ISkipIntervalsData, IGameConfigData, ICityAreaData>(settings, binder);
}

}  // namespace tarvello
