/*
 * Runs the life of an object on a map: it takes balance data from a prototype, counts its
 * construction down and announces the changes through injected signals and its own events.
 * StartConstruction and UpgradeObject both enter StartBuildTimer, whose timer ends in
 * FinishBuildingLocal and then FinishBuilding. The server's answer comes separately, through
 * BuildFinishVerified, which may start the timer again. An empty _construction means that nothing
 * is being built, while _isConstructFinished also waits for the server.
 */
#include "model/objects/MMapObject.h"

#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/time/ITimerManager.h"
#include "model/buildings/BuildingAnswers.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"

namespace tarvello {

void MMapObject::Describe(Fields& fields) {
    fields("id", ObjectLevelId)("building_id", ObjectTypeID)("building_level", Level)("building_logic_type", _kind);
    fields("building_map_id", MapID)("building_name", BalanceName)("sector_ids", SectorIds);
    fields("categories", Categories)("building_subcategory_id", SubCategory);
    fields("building_position", MapPosition)("dimensions", Dimensions)("offset", ConstructionOffset);
    fields("max_construction_time", BuildMaxTime);
    // Kept as seconds left, not as an end time, so reading it in starts a new countdown from the
    // current clock.
    fields.Property<int>(
        "building_build_time", [this] { return CurrentConstructTime(); },
        [this](int seconds) { SetConstructTime(seconds); });
    fields("open_popup_sound", OpenPopupSound)("exit_to_main_road", _isConnectedToGeneralRoad);
    // A loaded tree replaces the pointer and not the contents, since other objects may share the
    // old tree.
    fields.Property<Json>(
        "rules", [this] { return Rules ? *Rules : Json(); },
        [this](Json rules) { Rules = std::make_shared<const Json>(std::move(rules)); });
}

std::string MMapObject::Name() const {
    return LocalizationUtils::GetBuildingText(ObjectTypeID);
}

std::string MMapObject::Description() const {
    return LocalizationMLS::GetText(fmt::format("OBJECT_BUILDING_DSCR_{}", ObjectTypeID));
}

int MMapObject::CurrentConstructTime() const {
    // Rounded up, so 0.2 seconds left still reads as 1 and not as due.
    return _construction ? CeilToInt(_construction->Left(jTimerManager->CurrentUTC())) : NotBuilding;
}

void MMapObject::SetConstructTime(int seconds) {
    _construction.reset();
    // Zero still makes a countdown, which reads as due (0); a negative value leaves none, which
    // reads as -1.
    if (seconds >= 0) _construction.emplace().Start(seconds, jTimerManager->CurrentUTC());
}

void MMapObject::SetConnectedToGeneralRoad(bool connected) {
    // The exchange stores the new value and yields the old one: true after true stops here, but
    // false after false is announced again.
    if (std::exchange(_isConnectedToGeneralRoad, connected) && connected) return;
    jSignalOnBuildingRoadConnectionChanged->Dispatch(shared_from_this());
    EventOnBuildingRoadConnectionChanged.Dispatch(shared_from_this());
}

void MMapObject::OnInitOnMap(const IMapObject& prototype) {
    InitFromPrototype(prototype);
    // Needs the construction time to be loaded already. A countdown that stands at 0 still counts
    // as unfinished, until BuildFinishVerified.
    _isConstructFinished = IsConstructed();
}

void MMapObject::InitFromPrototype(const IMapObject& prototype) {
    CopyLevelFrom(prototype);
}

// Leaves the id, position, kind and countdown of the target alone, so FinishBuilding can apply it
// to a building that already stands.
void MMapObject::CopyLevelFrom(const IMapObject& source) {
    ObjectLevelId = source.ObjectLevelId;
    Level = source.Level;
    BalanceName = source.BalanceName;
    Dimensions = source.Dimensions;
    ConstructionOffset = source.ConstructionOffset;
    SectorIds = source.SectorIds;
    Categories = source.Categories;
    BuildMaxTime = source.BuildMaxTime;
    OpenPopupSound = source.OpenPopupSound;
    Rules = source.Rules;
}

Pulled MMapObject::Clone(Scene&) {
    const auto copy = jBinder->GetInstanceAs<MMapObject>(ClassId());
    CopyMembersTo(*copy);
    return copy;
}

// The countdown and the finished flag are not carried over; the copy keeps those of a new object.
void MMapObject::CopyMembersTo(MMapObject& copy) const {
    copy.CopyLevelFrom(*this);
    copy.ObjectTypeID = ObjectTypeID;
    copy.MapID = MapID;
    copy.MapPosition = MapPosition;
    // Asks the virtual method, because a class made by OfKind reports a constant that _kind need
    // not hold.
    copy._kind = MapObjectType();
    copy._isConnectedToGeneralRoad = _isConnectedToGeneralRoad;
}

void MMapObject::FreeObject() {
    if (IObjectsPull* pool = PullSource()) pool->PushInstance(shared_from_this());
}

// With 90 seconds left it starts a timer and announces the start again; with 0 it finishes at
// once; with -1 it does nothing.
void MMapObject::InitializeBuildingTimers() {
    const int seconds = CurrentConstructTime();
    if (seconds > 0) {
        StartBuildTimer(seconds);
    } else if (seconds == 0) {
        FinishBuildingLocal();
    }
}

void MMapObject::StartConstruction(int seconds) {
    // Comes first because with 0 seconds the whole construction ends inside StartBuildTimer.
    OnPostInitObject();
    StartBuildTimer(seconds);
    if (MapObjectType() != MapObjectintTypes::Road) {
        jSoundManager->Play(SfxSoundTypes::BuildingChosenPlace);
    }
}

bool MMapObject::UpgradeObject(int seconds) {
    jSoundManager->Play(SfxSoundTypes::BuildingUpgrade);
    StartBuildTimer(seconds);
    return true;
}

void MMapObject::StartBuildTimer(int seconds) {
    // Without this, a timer still running from an earlier start would also call
    // FinishBuildingLocal.
    CancelAndReset(_buildTimer);
    SetConstructTime(std::max(seconds, 0));
    if (seconds > 0) {
        _buildTimer =
            jTimerManager->StartServerTimer(static_cast<float>(seconds), {this, &MMapObject::FinishBuildingLocal});
    }
    // Precedes the finish even when no time is needed, so listeners get both events in order.
    EventOnMapObjectBuildStarted.Dispatch(shared_from_this());
    if (seconds <= 0) FinishBuildingLocal();
}

void MMapObject::FinishBuildingLocal() {
    CancelAndReset(_buildTimer);
    // Cleared before FinishBuilding, so that its listeners already find IsConstructed() true.
    _construction.reset();
    FinishBuilding();
}

void MMapObject::FinishBuilding() {
    // Without a prototype for this level the old data stays, and the finish is still announced.
    if (const MapBuildingPtr prototype = jMapObjectsData->GetMapObjectData(*this, Level)) InitFromPrototype(*prototype);
    jSignalOnMapObjectBuildFinished->Dispatch(shared_from_this());
    EventOnMapObjectBuildFinished.Dispatch(shared_from_this());
}

void MMapObject::BuildFinishVerified(const SyncBuildingResponse& response) {
    IsVerificated = true;
    // The server's clock counts: the work goes on, and is confirmed again when it ends.
    if (response.IsStillBuilding()) return StartBuildTimer(response.Building->CurrentConstructTime());
    // Set before the dispatches below, so their handlers already read it as true.
    _isConstructFinished = true;
    if (response.Building) SetConnectedToGeneralRoad(response.Building->IsConnectedToGeneralRoad());
    jSignalBuildFinishVerificated->Dispatch(shared_from_this());
}

void MMapObject::CommitBuilding(Id_IMapObject mapId) {
    // The new id is in place before the dispatch: handlers get the old one as an argument and read
    // the new one from the object.
    EventOnCommitBuilding.Dispatch(std::exchange(MapID, mapId), shared_from_this());
}

void MMapObject::RemoveMapObject() {
    jSignalOnMapObjectRemoved->Dispatch(shared_from_this());
}

// MapPosition is not written here; the new cell travels only with the signal.
void MMapObject::MoveMapObject(Vec2i, Vec2i newCell) {
    jSignalMoveMapObjectView->Dispatch(newCell, shared_from_this());
    jSoundManager->Play(SfxSoundTypes::MoveBuildings);
    EventOnMapObjectBuildMoved.Dispatch(shared_from_this());
}

}  // namespace tarvello
