/*
 * Runs the tutorial steps about farm fields, from sowing through ripening to harvest. The steps
 * about one field listen to its signals: an early one clears the pointers or windows, and a
 * verified one completes the step. The sweep steps look again on every frame instead: they take
 * the first unworked field, lead to it on the map, and then to the tool in its panel. A subclass
 * decides what counts as worked and which tool to show. SetBuildingModel has to come first,
 * because the fields are read as soon as a step is asked whether it is done.
 */
#include "tutorial/actions/FarmActions.h"

#include <algorithm>

#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/production/ProductionSignals.h"
#include "panels/farm/AgroFieldPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/actions/ProductionActions.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

bool IsBare(const IAgroFieldBuilding& field) {
    return field.CurrentState() == AgriculturalFieldState::Empty;
}

bool IsRipe(const IAgroFieldBuilding& field) {
    return field.CurrentState() == AgriculturalFieldState::Completed;
}

void MarkField(TutorialMapObjects& markers, const IAgroFieldBuilding& field) {
    markers.ShowBuildPlace(BusinessSectorsTypes::Farm, field.MapPosition, field.Dimensions);
}

// The harvest tool and the seeds are both looked at, so the same check serves the sowing sweep and
// the harvest sweep.
bool IsAnyToolHeld(const AgroFieldPanelView& panel) {
    return panel.CropItem().IsDragNow() ||
           std::ranges::any_of(panel.DraggableProductItems(), [](const auto& seed) { return seed->IsDragNow(); });
}

}  // namespace

TutorialAction& FieldTutorialAction::SetBuildingModel(AgroFieldPtr field) {
    _building = std::move(field);
    return *this;
}

// Any state but Empty passes, so a field that is already growing or ripe skips the step.
bool TutorialActionPlantCrops::IsAlreadyDone() {
    return !IsBare(*_building);
}

void TutorialActionPlantCrops::Begin() {
    MarkField(*jTutorialMapObjects, *_building);
    // The start of growth clears the marks at once, while completion waits for the verified signal
    // below.
    Listen(_building->OnGrowingStart, [this] {
        jTutorialMapObjects->Hide();
        HideLookers();
    });
    CompleteOn(_building->OnGrowingStartVerified);
}

bool TutorialActionCropsReadyToHarvest::IsAlreadyDone() {
    return IsRipe(*_building);
}

void TutorialActionCropsReadyToHarvest::Begin() {
    // The skip button belongs to the panel, so it is highlighted once that panel is shown. Other
    // panels fail the cast and are ignored.
    Listen(*jSignalOnShownPanel, [this](UIPanelView& shown) {
        if (const auto* panel = dynamic_cast<AgroFieldPanelView*>(&shown))
            SwitchHighlight(&panel->SkipButton().GetNode(), true, tarvello::VeilParams{PointerMode::TapRight});
    });
    // The button goes as soon as it is clicked; the panel stays until the clock's next tick.
    Listen(*jOnChangeGrowingState, [this] {
        if (IsRipe(*_building)) SwitchHighlight(nullptr);
    });
    // Closing the windows and completing the step hang on two different signals, so the windows
    // can go before the confirmation is in.
    Listen(_building->OnFinishGrowing, [this] { jUIManager->HideAll(); });
    CompleteOn(_building->OnFinishGrowingVerified);
}

bool TutorialActionCropsHarvested::IsAlreadyDone() {
    return IsBare(*_building);
}

void TutorialActionCropsHarvested::Begin() {
    Listen(_building->OnHarvestStarted, [this] { HideLookers(); });
    // A refused harvest leaves the step waiting.
    Listen(_building->OnHarvestEndedVerified, [this](bool isAccepted) {
        if (isAccepted) DoCompleteAction();
    });
}

// The field, its panel and the tool in the player's hand each change in their own ways, so it simply looks.
void FieldSweepTutorialAction::Begin() {
    // The callback is bound to WhileWaiting(). The direct call below sets the first highlight
    // without relying on the next frame.
    EveryFrame({WhileWaiting(), this, &FieldSweepTutorialAction::Guide});
    Guide();
}

// List order decides. With the first field worked and two left, the second is returned; if one
// drag then works both, the result is null and the step completes.
AgroFieldPtr FieldSweepTutorialAction::NextField() const {
    const auto next = std::ranges::find_if(_targetAgrofields, [this](const auto& field) { return !IsWorked(*field); });
    return next == _targetAgrofields.end() ? nullptr : *next;
}

// Each call starts from scratch and stops at the first case that applies: nothing left, no open
// panel, tool in hand, wrong panel, and finally the tool itself.
void FieldSweepTutorialAction::Guide() {
    if (IsPaused()) return;
    const AgroFieldPtr next = NextField();
    if (!next) return DoCompleteAction();

    auto* panel = jUIManager->GetActiveView<AgroFieldPanelView>();
    if (!panel || panel->IsHiding()) {
        tarvello::MapObjectView* view = jGameManager->GetMapObjectView(next);
        // A field without a view cannot be pointed at, so the step completes rather than holding
        // the player up.
        if (!view) return DoCompleteAction();
        // This runs every frame; once the field is highlighted, the marks and the interactable
        // flags need no second pass.
        if (ObjectToHighlight == &view->GetNode()) return;
        jTutorialMapObjects->Hide();
        // The general switch-off goes before the single switch-on, so that the chosen field ends
        // up responding.
        jControls->SetBuildingsInteractable(false);
        view->Interactable = true;
        return PointAt(&view->GetNode());
    }

    MarkField(*jTutorialMapObjects, *next);
    // This has to precede the check of the panel's field. When a drag works that field, the next
    // one no longer matches the panel, and hiding it would disturb the drag that is still going
    // on.
    if (IsAnyToolHeld(*panel)) return PointAt(nullptr);
    // On later frames the panel is hiding or gone, and the branch above leads to the right field
    // on the map.
    if (panel->FieldModel() != next) return panel->Hide();

    Node* tool = ToolIn(*panel);
    if (!tool) return DoCompleteAction();
    PointAt(tool, tarvello::VeilParams::DragTo(jTutorialMapObjects->PulsingBorder()));
}

// A repeated target is ignored, so Guide can call this every frame without restarting the
// highlight. A new veil on the same target is ignored too.
void FieldSweepTutorialAction::PointAt(Node* target, const tarvello::VeilParams& veil) {
    if (ObjectToHighlight.Get() != target) SwitchHighlight(target, target != nullptr, veil);
}

TutorialAction& StartFarmProductionTutorialAction::SetBuildingModel(std::vector<AgroFieldPtr> fields, Id_Product crop) {
    _targetAgrofields = std::move(fields);
    _targetProductId = crop;
    return *this;
}

bool StartFarmProductionTutorialAction::IsWorked(const IAgroFieldBuilding& field) const {
    return !IsBare(field);
}

Node* StartFarmProductionTutorialAction::ToolIn(const AgroFieldPanelView& panel) const {
    // Null means that the panel offers no item for this product, and Guide then completes the
    // step.
    const DraggableProductItem* seed = FindRecipeItem(panel.DraggableProductItems(), _targetProductId);
    return seed ? &seed->ItemTransform() : nullptr;
}

TutorialAction& TutorialActionStartHarvestCrops::SetBuildingModel(std::vector<AgroFieldPtr> fields) {
    _targetAgrofields = std::move(fields);
    return *this;
}

bool TutorialActionStartHarvestCrops::IsWorked(const IAgroFieldBuilding& field) const {
    // A growing field is not ripe and counts as worked, as does a ripe one whose harvest is
    // running. What remains is ripe and untouched.
    return !IsRipe(field) || field.IsHarvesting();
}

Node* TutorialActionStartHarvestCrops::ToolIn(const AgroFieldPanelView& panel) const {
    return &panel.CropItem().ItemTransform();
}

}  // namespace tarvello
