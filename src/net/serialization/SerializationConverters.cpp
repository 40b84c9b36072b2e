/*
 * Builds the rules by which JSON is read into objects that are known by an interface. Map objects,
 * conditions and awards are created by a kind number found in the JSON, and the other interfaces
 * are fetched from the injector without one. The rules hold the injector by reference, so it must
 * outlive the returned context.
 */
#include "net/serialization/SerializationConverters.h"

#include "core/logging/Logging.h"
#include "net/IServerCommunicator.h"
#include "net/serialization/Kinds.h"
#include "platform/json/Json.h"
#include "platform/log/Log.h"
#include "quests/awards/IAwardAction.h"
#include "quests/conditions/ICondition.h"

namespace tarvello {

class IAchievementsData;
class IQuestBalanceData;
class ISkipIntervalsData;
class IUserAchievement;

namespace {

// Registers one rule per interface by a fold over the comma operator. A value that is no object is
// rejected before the injector is asked for an instance.
template <class... Interfaces>
void TakeFromContext(ReadContext& settings, Injector& binder) {
    (settings.Choose<Interfaces>([&binder](const Json& object) {
        if (!object.IsObject()) object.Reject("an object");
        return binder.GetInstance<Interfaces>();
    }),
     ...);
}

// Accepts whatever number the member holds, so the result may lie outside the enum and callers
// must cope with that. `whatIsAbsent` serves the error text alone.
template <class Kind>
Kind KindOf(const Json& object, std::string_view member, std::string_view whatIsAbsent) {
    const Json* kind = object.Find(member);
    if (!kind) throw JsonError(fmt::format("{} is absent in {}", whatIsAbsent, object.ToString()));
    return static_cast<Kind>(kind->AsInt());
}

MapObjectPtr CreateMapObject(Injector& binder, const Json& object) {
    const auto kind = KindOf<MapObjectintTypes>(object, "building_logic_type", "MapObjectType");
    // Null here means that no class is bound to the kind. That is logged and null is returned,
    // whereas a missing member has already thrown in `KindOf`.
    if (MapObjectPtr created = CreateKind<IMapObject>(binder, kind)) return created;

    kind == MapObjectintTypes::ServiceBuilding ? Log::Error("Service Building not implemented.")
                                               : Log::Error("Can't parse building type: {}", kind);
    return nullptr;
}

/// An unknown kind does not fail the quests around it.
ConditionPtr CreateCondition(Injector& binder, const Json& object) {
    const auto kind = KindOf<ConditionTypes>(object, "condition_type", "Condition type");
    if (ConditionPtr created = CreateKind<ICondition>(binder, kind)) return created;

    Log::Warning("Неизвестный кондишн! Возможно в SerializationConverters::ConditionConverter не хватает кейса для "
                 "типа кондишна {}",
                 kind);
    // Asked for without a kind name, so the quest gets what is bound to the bare interface instead
    // of null.
    return binder.GetInstance<ICondition>();
}

AwardPtr CreateAward(Injector& binder, const Json& object) {
    const auto kind = KindOf<AwardActionTypes>(object, "action_type", "Award type");
    if (!IsDefined(kind)) Logging::Log(LoggingChannel::Debug, fmt::format("Not valid AwardActionType [{}]", kind));
    // A number outside the enum is logged above and still gets here, where it gives null unless a
    // class is bound to it. A defined kind without a class gives null too, but without a log line.
    return CreateKind<IAwardAction>(binder, kind);
}

}  // namespace

ReadContext CreateReadingSettings(Injector& binder) {
    ReadContext settings;
    settings.Choose<IMapObject>([&binder](const Json& object) { return CreateMapObject(binder, object); });
    settings.Choose<ICondition>([&binder](const Json& object) { return CreateCondition(binder, object); });
    settings.Choose<IAwardAction>([&binder](const Json& object) { return CreateAward(binder, object); });

    TakeFromContext<IPlayerProfile, IUserCity, ICityMap, IGlobalCityMap, IProduceSlot>(settings, binder);
    TakeFromContext<IQuest, IUserQuestData, IUserAchievement, IUserAchievementsData>(settings, binder);
    TakeFromContext<IMapObjectsData, IProductsData, IQuestBalanceData, IAchievementsData, IDailyBonusBalanceData,
                    ISoftCurrencyBundlesModel, ISkipIntervalsData, IGameConfigData, ICityAreaData>(settings, binder);
    return settings;
}

}  // namespace tarvello
