/*
 * Keeps a service building's area, layout and connected buildings in step with the server. A turn
 * of the layout shows at once but is sent only after a pause, and the answer is followed by a
 * reload of the coverage. `IsVerificated` stays false from the sending until that reload is done.
 * Moving the building marks those it serves as unconfirmed too.
 */
#include "model/services/AoeBuilding.h"

#include "core/logging/IDebug.h"
#include "model/buildings/BuildingAnswers.h"
#include "model/city/IGameManager.h"
#include "model/objects/MapObjectSignals.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

void AoeBuilding::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields("aoe_size", AoeSize)("aoe_type", AoeLayoutType)("aoe_connect", AoeConnected);
    // The same two members go under different field names for energy and for happiness, so
    // `IsEnergy` must give the right answer before the fields are read.
    fields(IsEnergy() ? "electricity_distance_x" : "happiness_distance_x", AoeAreaX);
    fields(IsEnergy() ? "electricity_distance_y" : "happiness_distance_y", AoeAreaY);
}

void AoeBuilding::InitFromPrototype(const IMapObject& prototype) {
    MapBuilding::InitFromPrototype(prototype);
    // A prototype that is no service building leaves `AoeSize` alone; the whole-cell reach is then
    // rounded from the size already held.
    if (const auto* level = dynamic_cast<const IAoeBuilding*>(&prototype)) AoeSize = level->AoeSize;
    AoeAreaX = RoundToInt(AoeSize.X);
    AoeAreaY = RoundToInt(AoeSize.Y);
}

void AoeBuilding::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    // The cast is unchecked, so `copy` has to be an `AoeBuilding`. `AoeConnected` is not copied
    // here.
    auto& building = static_cast<AoeBuilding&>(copy);
    building.CopyAreaFrom(*this);
    building.AoeLayoutType = AoeLayoutType;
}

void AoeBuilding::CopyAreaFrom(const AoeBuilding& source) {
    AoeSize = source.AoeSize;
    AoeAreaX = source.AoeAreaX;
    AoeAreaY = source.AoeAreaY;
}

void AoeBuilding::SyncServerModel(const IMapBuilding& model) {
    MapBuilding::SyncServerModel(model);
    const auto* building = dynamic_cast<const AoeBuilding*>(&model);
    if (!building) return;
    CopyAreaFrom(*building);
    AoeConnected = building->AoeConnected;
    // The player has turned the area but the request is still waiting. Taking the server's layout
    // now would undo that choice, and the delayed request would then send the old one.
    if (_hasUnsentLayout) return;

    // With no choice pending the server's layout wins, and the difference is logged.
    if (building->AoeLayoutType != AoeLayoutType) {
        jDebug->LogWarning(
            fmt::format("SyncServerModel [{}] server AOE type different from client. Current: {}, Server: {}", MapID,
                        AoeLayoutType, building->AoeLayoutType));
        AoeLayoutType = building->AoeLayoutType;
    }
    if (AoeLayoutType == AoeLayout::None) jDebug->LogError("Not valid Aoe Type.");
}

void AoeBuilding::OnBuildingVerified(const SyncBuildingResponse& response) {
    MapBuilding::OnBuildingVerified(response);
    AwaitCoverage();
}

void AoeBuilding::AwaitCoverage() {
    IsVerificated = false;
    // The building counts as confirmed again only when the coverage has been loaded.
    jCityAoeService->LoadAoeData({this, [this] { IsVerificated = true; }});
}

void AoeBuilding::SwitchAoeLayout(AoeLayout layout) {
    AoeLayoutType = layout;
    _hasUnsentLayout = true;
    // Each turn restarts the pause, so several quick turns lead to one request, which carries the
    // last layout.
    _layoutRequestDelay.Cancel();
    _layoutRequestDelay = After(SettleSeconds, {this, &AoeBuilding::SendAoeLayoutRequest});
    AoeLayoutChanged.Dispatch(As<IAoeBuilding>());
}

void AoeBuilding::SendAoeLayoutRequest() {
    // From here on `SyncServerModel` accepts the server's layout again.
    _hasUnsentLayout = false;
    IsVerificated = false;
    jServerCommunicator->SwitchAoeLayoutType(LazyMapId(*this), AoeLayoutType, IsEnergy(),
                                             {this, &AoeBuilding::OnLayoutSwitched});
}

void AoeBuilding::OnLayoutSwitched(const MoveMapObjectResponce& response) {
    // Power is switched off for the buildings in the connections held before the server's copy is
    // applied. Served buildings that use no electricity are skipped.
    for (const MapObjectPtr& served : ServedBuildings()) {
        if (const auto consumer = served->As<IBuildingWithElectricity>()) consumer->SetEnabledEnergy(false);
    }
    jSignalOnMovedMapObject->Dispatch(shared_from_this());
    ApplyServerCopy(response.MapObject);
    AwaitCoverage();
}

void AoeBuilding::MoveMapObject(Vec2i oldCell, Vec2i newCell) {
    MapBuilding::MoveMapObject(oldCell, newCell);
    for (const MapObjectPtr& served : ServedBuildings()) {
        if (IsEnergy() && !served->Is<IBuildingWithElectricity>()) {
            jDebug->LogError(
                fmt::format("Type of building is not electricity [{}] [{}]", served->ClassId().Name(), served->MapID));
        }
        // Done even for a building of the wrong type, for which the error is only logged.
        served->IsVerificated = false;
    }
}

MapObjectList AoeBuilding::ServedBuildings() const {
    MapObjectList buildings;
    for (const Id_IMapObject mapId : AoeConnected) {
        // Ids that match no object are skipped, so the result can be shorter than `AoeConnected`.
        if (MapObjectPtr building = jGameManager->FindMapObjectById(mapId)) buildings.push_back(std::move(building));
    }
    return buildings;
}

// Judges by type alone; whether the building lies within the area is not tested here.
bool PowerPlantBuilding::IsCoveringBuilding(const IMapObject& building) const {
    return building.Is<IMineObject>() || building.Is<IFactoryObject>();
}

bool HappinessBuilding::IsCoveringBuilding(const IMapObject& building) const {
    return building.Is<IBuildingNeedHappiness>();
}

}  // namespace tarvello
