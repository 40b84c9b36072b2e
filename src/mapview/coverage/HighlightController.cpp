/*
 * Shows, while a service building is held in build mode, which buildings of its sector are covered
 * by that kind of service. A change of build mode leads to `EnableAoe`, which records the sender,
 * lights up the buildings of its type and colours the receivers. Moving the sender or changing its
 * layout colours the receivers again. `_selectedAoeSender` is the state that the rest hangs on:
 * the lists of senders and receivers are not stored but worked out from it, so it must stay set
 * until their highlights are removed.
 */
#include "mapview/coverage/HighlightController.h"

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "mapview/MapObjectView.h"
#include "mapview/coverage/HighlightComponents.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/BuildingConstructor.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"

namespace tarvello {

namespace {

using enum MapObjectintTypes;
// The types that open this mode when held in build mode. `EnableAoe` does not consult the list,
// and asks for an `IAoeBuilding` instead.
constexpr std::array AoeTypes{Hospital, Police, School, EntertainmentBuilding, FoodSupply, PowerPlant, PowerStation};

}  // namespace

void HighlightController::PostConstruct() {
    jSignalOnConstructControllerChangeState->AddListener(this, &HighlightController::OnBuildModeChanged);
    jMapObjectMovedSignal->AddListener(this, &HighlightController::OnMapObjectMoved);
}

bool HighlightController::HighlightAllowed(const IMapObject* object) {
    return !object || (object->IsConstructed() && object->IsVerificated);
}

void HighlightController::OnBuildModeChanged(bool isBuilding) {
    MapObjectView* view = jBuildingConstructor->SelectedObjectView();
    if (!isBuilding || !view) return DisableAoeMode();

    const MapObjectPtr& held = view->MapObjectModel();
    if (!HighlightAllowed(held.get()) || std::ranges::count(AoeTypes, held->MapObjectType()) == 0) return;
    SetGrayscale(*view);
    EnableAoe(held);
}

void HighlightController::OnMapObjectMoved(MapObjectView& view) {
    const MapObjectPtr& moved = view.MapObjectModel();
    // Other buildings' moves are ignored here. The sender is tested first, since without one a
    // null model would compare equal to it.
    if (_selectedAoeSender && moved == _selectedAoeSender && HighlightAllowed(moved.get())) HighlightReceivers();
}

void HighlightController::SetGrayscale(MapObjectView& view) {
    jGameCamera->SetGrayscaleActive(true);
    Dress(view, jGlobalMapObjectViewSettings->SelectedBuildingMaterial);
}

void HighlightController::Mark(MapObjectView& view) {
    Dress(view, jGlobalMapObjectViewSettings->MarkedBuildingMaterial);
}

void HighlightController::Dress(MapObjectView& view, const MaterialRef& material) {
    ColorHighlightComponent* highlighter = HighlighterOf(view);
    if (!highlighter) return;

    // The previous view gives up its highlight only if it is another one; the same view just
    // changes material. Its highlighter needs no check, as a view is stored here only after one
    // was found.
    if (_selectedView && _selectedView.Get() != &view) HighlighterOf(*_selectedView.Get())->RemoveHighlighting();
    _selectedView = Ref{&view};
    highlighter->HighlightMaterial = material;
    highlighter->SetHighlighting();
}

void HighlightController::EnableAoe(const MapObjectPtr& object) {
    auto sender = object ? object->As<IAoeBuilding>() : nullptr;
    if (!sender) return;

    // Has to come before the sender is replaced, or the old sender's receivers could no longer be
    // found and would stay lit.
    ClearAoe();
    _selectedAoeSender = std::move(sender);
    _followingLayout = _selectedAoeSender->AoeLayoutChanged.AddListener(this, &HighlightController::HighlightReceivers);
    for (MapObjectView* view : Senders()) {
        auto* highlighter = view->GetCachedComponent<AoeHighlightComponent>();
        if (highlighter && view->MapObjectModel()->IsVerificated) highlighter->SetHighlighting();
    }
    HighlightReceivers();
}

void HighlightController::DisableAoeMode() {
    // As long as build mode is on, the highlights stay, even when `OnBuildModeChanged` calls this
    // for want of a selected view.
    if (jBuildingConstructor->IsBuildModeEnabled()) return;

    jGameCamera->SetGrayscaleActive(false);
    if (const MapObjectView* view = std::exchange(_selectedView, {}).Get()) HighlighterOf(*view)->RemoveHighlighting();
    ClearAoe();
}

void HighlightController::ClearAoe() {
    if (!_selectedAoeSender) return;

    _followingLayout.Cancel();
    for (MapObjectView* view : Senders()) {
        if (auto* highlighter = view->GetCachedComponent<AoeHighlightComponent>()) highlighter->RemoveHighlighting();
    }
    for (MapObjectView* view : Receivers()) {
        // Needs no null check: `SectorViews` keeps only views with a highlighter, and
        // `ServedHighlighterOf` falls back to that one.
        ServedHighlighterOf(*view)->RemoveHighlighting();
        EnableBuildingsAnimation(*view);
    }
    // Comes last, because `Senders` and `Receivers` both read it.
    _selectedAoeSender = nullptr;
}

void HighlightController::HighlightReceivers() {
    const IGlobalMapObjectViewSettings& looks = *jGlobalMapObjectViewSettings;
    // Takes in the areas of every constructed sender of this type in the sector, so a building
    // that the held one moves away from still counts as served if a neighbour covers it.
    const std::vector<AoeInfoData> areas = GetCurrentAoeLayout(Senders());
    for (MapObjectView* view : Receivers()) {
        ColorHighlightComponent* highlighter = ServedHighlighterOf(*view);
        // Set before `SetHighlighting`, which passes it on to the floating sign.
        highlighter->IsServed = AoeUtilities::IsBuildingCovered(areas, *view->MapObjectModel());
        highlighter->HighlightMaterial = highlighter->IsServed
                                             ? looks.AoeMaterials.GetMaterial(_selectedAoeSender->MapObjectType())
                                             : looks.AoeDisabledMaterial;
        highlighter->SetHighlighting();
    }
}

void HighlightController::EnableBuildingsAnimation(const MapObjectView& view) {
    if (auto* animations = view.GetCachedComponent<MapObjectStaticAnimations>())
        animations->SwitchAnimationsRenders(true);
}

std::vector<AoeInfoData> HighlightController::GetCurrentAoeLayout(const std::vector<MapObjectView*>& views) {
    std::vector<AoeInfoData> areas;
    for (const MapObjectView* view : views) {
        const auto service = view->MapObjectModel()->As<IAoeBuilding>();
        // The place comes from the view and not from the model, so the area is reckoned from where
        // the building is shown. Unfinished buildings serve nobody.
        if (service && service->IsConstructed()) areas.push_back(AoeUtilities::AreaOf(*service, view->GridPosition()));
    }
    return areas;
}

// Requires a selected sender, whose sector it searches. A sector without a map gives an empty
// list, and views without a highlighter, such as roads, are left out.
std::vector<MapObjectView*> HighlightController::SectorViews(auto matches) const {
    std::vector<MapObjectView*> views;
    const CityMapView* map = jGameManager->GetMapView(_selectedAoeSender->SectorId);
    if (!map) return views;

    for (const Ref<MapObjectView>& view : map->Objects()) {
        if (matches(*view->MapObjectModel()) && HighlighterOf(*view)) views.push_back(view.Get());
    }
    return views;
}

std::vector<MapObjectView*> HighlightController::Senders() const {
    return SectorViews(
        [&](const IMapObject& object) { return object.MapObjectType() == _selectedAoeSender->MapObjectType(); });
}

std::vector<MapObjectView*> HighlightController::Receivers() const {
    // Picks the candidates by the sender's own test; whether one lies within an area is decided
    // separately in `HighlightReceivers`.
    return SectorViews([&](const IMapObject& object) { return _selectedAoeSender->IsCoveringBuilding(object); });
}

}  // namespace tarvello
