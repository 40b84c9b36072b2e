/*
 * Runs the tutorial steps in which the player places, moves or confirms something on the city map,
 * be it a building or a road. The confirmed steps share a base that limits dragging, settles a
 * building on its plot at the end of a swipe, reacts to each release and completes on
 * confirmation. Subclasses extend Begin, calling the base first, and choose after each release
 * between leading back to the plot and leading to the accept button. Marks on the map, the
 * highlight and the buttons of the confirm panel have to change together, so they are driven from
 * the same checks.
 */
#include "tutorial/actions/PlacingActions.h"

#include <algorithm>

#include "client/input/InputSignals.h"
#include "core/values/VectorExtensions.h"
#include "mapview/MapViewSignals.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/PlotFinder.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "model/sectors/ICitySectorService.h"
#include "panels/shop/ConstractConfirmPanelView.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "platform/canvas/controls/Button.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadSignals.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

// A null object matches nothing. Sector and type must agree in any case; the cell counts only when
// the place names one.
bool BuildingPlace::Matches(const IMapObject* object, Vector2F cell) const {
    return object && object->SectorId == GetBusinessSectorId(Sector) && object->ObjectTypeID == BuildingType &&
           (IsAnyCell() || cell == Position);
}

void TutorialActionStartPlaceBuilding::Begin() {
    Listen(*jSignalMoveMapObjectView, [this](Vec2i cell, const MapObjectPtr& object) {
        // Any move clears the pointers, even one that does not match the place.
        HideLookers();
        if (_place.Matches(object.get(), cell)) DoCompleteAction();
    });
}

bool TutorialActionPlaceBuilding::IsAlreadyDone() {
    return jConstructionController->IsConstructionAvailable();
}

void TutorialActionPlaceBuilding::Begin() {
    // Whether building is possible can change with each move, so it is asked again every time.
    Listen(*jSignalMoveMapObjectView, [this] {
        if (IsAlreadyDone()) DoCompleteAction();
    });
}

void ConfirmedPlacingTutorialAction::Begin() {
    // These limits outlive the step unless End takes them back, so a subclass that overrides End
    // has to call the base version.
    jCitySectorService->SetDragLimits(DragLimits);
    Listen(*jSignalOnSwipeEnd, [this] { SettleOnPlot(); });
    Listen(*jSignalOnReleaseTouch, [this] { OnRelease(); });
    Listen(*jSignalOnConfirmConstructSucceed, [this] { OnConfirm(); });
}

void ConfirmedPlacingTutorialAction::End() {
    jCitySectorService->SetDragLimits(std::nullopt);
}

// Whoever lets go over a part of the plot means the plot. This comes before anybody looks where the building lies.
void ConfirmedPlacingTutorialAction::SettleOnPlot() {
    const tarvello::MapObjectView* held = jConstructionController->SelectedObjectView();
    // A building that already lies where PlotFor wants it stays there, even if it overlaps the
    // stored plot.
    if (!held || !_plot || held->GridPosition() == PlotFor(*held)) return;
    // Two footprints of equal size overlap when they are less than one size apart on both axes.
    // With the plot at (10, 10) and a size of (2, 2), a building at (11, 9) is (1, 1) away and is
    // moved onto the plot; one at (12, 10) is 2 away on one axis and stays.
    if (glm::all(glm::lessThan(glm::abs(held->GridPosition() - *_plot), held->GridDimensions())))
        jConstructionController->PlaceMapObject(*_plot);
}

void ConfirmedPlacingTutorialAction::OnConfirm() {
    HideDialog();
    DoCompleteAction();
}

// The marks lie over the building.
void ConfirmedPlacingTutorialAction::MarkPlot(const tarvello::MapObjectView& held) {
    // The plot must be set by now, as it is read below without a check.
    if (held.GridPosition() == _plot) return jTutorialMapObjects->Hide();
    const IMapObject& building = *held.MapObjectModel();
    jTutorialMapObjects->ShowBuildPlace(ToBusinessSectorType(building.SectorId), *_plot, building.Dimensions);
}

void ConfirmedPlacingTutorialAction::HighlightAcceptButton() {
    const auto* panel = jUIManager->GetActiveView<ConstractConfirmPanelView>();
    if (panel) SwitchHighlight(&panel->ConfirmButton().GetNode());
}

void ConfirmedPlacingTutorialAction::HighlightHeldBuilding() {
    const tarvello::MapObjectView* held = jConstructionController->SelectedObjectView();
    // The drag leads to the border of the marks, so MarkPlot has to have shown them first.
    if (held)
        SwitchHighlight(&held->GetNode(), true, tarvello::VeilParams::DragTo(jTutorialMapObjects->PulsingBorder()));
}

PlaceAndConstructBuildingTutorialAction& PlaceAndConstructBuildingTutorialAction::Set(const BuildingPlace& place) {
    _place = place;
    // Without a fixed plot this stays empty, and the first release chooses one.
    if (place.HasPlot()) _plot = ToVector2Int(place.Position);
    IsLookerCollidersActive = !place.IsAnyCell();  // He may confirm it elsewhere.
    IsCancelButtonEnabled = false;
    return *this;
}

void PlaceAndConstructBuildingTutorialAction::Begin() {
    ConfirmedPlacingTutorialAction::Begin();
    jConstructConfirmPanelModel->isCancelButtonEnabled.Set(IsCancelButtonEnabled);
    // Done once before any move, so that a building which already lies right can be confirmed.
    CheckHeldBuilding();
    Listen(*jSignalMoveMapObjectView, [this] {
        HideLookers();
        CheckHeldBuilding();
    });
}

// A building may appear on the right cell, and be confirmed without ever being moved.
void PlaceAndConstructBuildingTutorialAction::CheckHeldBuilding() {
    const tarvello::MapObjectView* held = jConstructionController->SelectedObjectView();
    // Type, sector and cell may be right while something still prevents construction, so all of it
    // is required together. OnRelease and OnConfirm rely on this result.
    _isValidPosition = held && _place.Matches(held->MapObjectModel().get(), held->GridPosition()) &&
                       jConstructionController->IsConstructionAvailable();
    if (held && _plot) MarkPlot(*held);
}

// Losing the held building means losing the target, except after completion, when its
// disappearance is no longer a loss.
bool PlaceAndConstructBuildingTutorialAction::HasLostItsTarget() const {
    return !IsCompleted && (!jConstructionController->SelectedObjectView() || TutorialAction::HasLostItsTarget());
}

void PlaceAndConstructBuildingTutorialAction::OnRelease() {
    const tarvello::MapObjectView* held = jConstructionController->SelectedObjectView();
    if (!held) return;
    // The plot is renewed before the check, since the check marks it. A fixed place gets the same
    // plot again; a free one gets the building's own cell or one near it.
    _plot = PlotFor(*held);
    CheckHeldBuilding();
    if (!_isValidPosition || held->GridPosition() != _plot) return HighlightHeldBuilding();
    // With a free choice of cell the player may still move on, so nothing is highlighted. A fixed
    // place leads straight to the accept button.
    _place.IsAnyCell() ? HideLookers() : HighlightAcceptButton();
}

// A fixed place returns the stored plot, which must exist. For a free one, a building at (5, 5)
// that can be built there and lacks nothing gets (5, 5) back, so its marks vanish; otherwise the
// finder looks for a cell near it.
Vec2i PlaceAndConstructBuildingTutorialAction::PlotFor(const tarvello::MapObjectView& held) const {
    if (!_place.IsAnyCell()) return *_plot;
    const Vec2i cell = held.GridPosition();
    const IMapObject& building = *held.MapObjectModel();
    const bool suits = jConstructionController->IsConstructionAvailable() &&
                       jPlotFinder->FindLacks(cell, building) == AttentionsTypes::None;
    return suits ? cell : jPlotFinder->FindNear(cell, building);
}

void PlaceAndConstructBuildingTutorialAction::OnConfirm() {
    // A confirmation in the wrong position neither hides the dialog nor completes the step.
    if (_isValidPosition) ConfirmedPlacingTutorialAction::OnConfirm();
}

// Has to come before Begin, because the marks, the drag limits and the check of the position all
// use these values.
void ReplaceBuildingTutorialAction::Initialize(Id_IMapObject mapId, Vector2F cell, BusinessSectorsTypes sector,
                                               std::optional<Rect> dragLimits) {
    _buildingId = mapId;
    _plot = ToVector2Int(cell);
    SectorID = sector;
    DragLimits = dragLimits;
}

bool ReplaceBuildingTutorialAction::HasLostItsTarget() const {
    // Before the first lift nothing is selected, and that is no loss. Once the building has been
    // lifted, letting the selection go is one.
    return !IsCompleted && ((_hasLifted && !_isSelectedValidBuilding) || TutorialAction::HasLostItsTarget());
}

void ReplaceBuildingTutorialAction::Begin() {
    ConfirmedPlacingTutorialAction::Begin();
    // At first just a long tap gets through, which is what lifts the building; OnSelect then
    // changes the input to dragging.
    jControls->SetMapInput({InputActionType::LongTap});
    jSignalOnMapObjectChangedSelect->AddListener(WhileWaiting(), this, &ReplaceBuildingTutorialAction::OnSelect);
    Listen(*jSignalOnMapObjectViewMoved, [this](tarvello::MapObjectView& view) {
        // Moves of other buildings, or of this one while it is not selected, must not change the
        // validity.
        if (!_isSelectedValidBuilding || view.MapId() != _buildingId) return;
        _isValidPosition = view.GridPosition() == _plot;
        MarkPlot(view);
        HideLookers();
    });
}

void ReplaceBuildingTutorialAction::OnSelect(tarvello::MapObjectView& view, bool isSelected) {
    // Deselecting the building or selecting another clears the flag, and HasLostItsTarget then
    // reports the loss if it had been lifted before.
    _isSelectedValidBuilding = isSelected && view.MapId() == _buildingId;
    if (!_isSelectedValidBuilding) return;

    _hasLifted = true;
    MoveCamera();
    jControls->SetMapInput({InputActionType::Drag});
    jConstructConfirmPanelModel->isCancelButtonEnabled.Set(false);
    MarkPlot(view);
    HideLookers();
}

void ReplaceBuildingTutorialAction::OnRelease() {
    if (!_isSelectedValidBuilding) return;
    // The validity comes from the last move, where the marks were updated too, so nothing is
    // measured again here.
    _isValidPosition ? HighlightAcceptButton() : HighlightHeldBuilding();
}

bool TutorialActionBuildRoad::IsAlreadyDone() {
    const CityMapView* map = jGameManager->GetMapView(SectorID);
    // A missing map means not done. With a map, an empty list counts as done, which keeps the step
    // from reaching the marks, as they need at least one cell.
    return map && std::ranges::all_of(RequiredPositions, [map](Vector2F cell) { return map->GetRoadElement(cell); });
}

void TutorialActionBuildRoad::Begin() {
    ConfirmedPlacingTutorialAction::Begin();
    // Accepting stays off until a release finds the sketch complete.
    jConstructConfirmPanelModel->isAcceptButtonEnabled.SetAndNotify(false);
    jConstructConfirmPanelModel->isCancelButtonEnabled.SetAndNotify(false);

    Listen(*jSignalTutorialRoadCreate, [this](RoadMapObjectView& tile) {
        const Vector2F cell = tile.GridPosition();
        // Each cell is kept once, because OnRelease compares the number of cells.
        if (std::ranges::count(_currentPositions, cell) == 0) _currentPositions.push_back(cell);
    });
    // Erasing a cell that is not in the list does nothing, so a tile reported by both signals does
    // no harm.
    const auto forget = [this](const MapObjectPtr& tile) { std::erase(_currentPositions, tile->MapPosition); };
    Listen(*jSignalRemoveMapObjectView, forget);
    Listen(*jSignalOnMapObjectRemoved, forget);
}

void TutorialActionBuildRoad::End() {
    ConfirmedPlacingTutorialAction::End();
    // Accepting may still be off if the step ends early, and later placing needs the button.
    jConstructConfirmPanelModel->isAcceptButtonEnabled.Set(true);
}

// A sketch can only be drawn on from one of its ends, so the marks, and with them the hand, start there.
void TutorialActionBuildRoad::MarkWhatIsMissing() {
    const auto isDrawn = [this](Vector2F cell) { return std::ranges::count(_currentPositions, cell) > 0; };
    const auto& cells = RequiredPositions;
    // Take the cells A, B, C, D. With nothing drawn, the marks run from A to D. With C and D
    // drawn, they run from C back to A. With A and B drawn, the first gap is C, the cell before it
    // is B, and they run from B to D. Stepping back from the gap is valid because A is known to be
    // drawn by then.
    const auto firstDrawn = std::ranges::find_if(cells, isDrawn);
    if (firstDrawn == cells.end()) return jTutorialMapObjects->ShowRoadPlace(SectorID, cells.front(), cells.back());
    if (firstDrawn != cells.begin()) return jTutorialMapObjects->ShowRoadPlace(SectorID, *firstDrawn, cells.front());
    jTutorialMapObjects->ShowRoadPlace(SectorID, *std::prev(std::ranges::find_if_not(cells, isDrawn)), cells.back());
}

void TutorialActionBuildRoad::OnRelease() {
    // With four cells required, three drawn tiles bring the marks back, and so do five.
    if (_currentPositions.size() != RequiredPositions.size()) return MarkWhatIsMissing();
    // The flag is set before the highlight moves, so that it already holds when the button is
    // highlighted.
    IsLookerCollidersActive = true;
    jConstructConfirmPanelModel->isAcceptButtonEnabled.SetAndNotify(true);
    jTutorialMapObjects->Hide();
    HighlightAcceptButton();
}

}  // namespace tarvello
