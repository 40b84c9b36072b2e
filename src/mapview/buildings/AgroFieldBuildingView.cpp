/*
 * Draws a field from its growing state. Model changes come in through UpdateFieldView and
 * OnHarvestStarted, and both end in Show, which sets the phases, icon, domes and ripe mark
 * together. The last state shown is remembered so that a ripe crop isn't cleared too early: the
 * model may report an empty field before the harvest has started on screen.
 */
#include "mapview/buildings/AgroFieldBuildingView.h"

#include "mapview/bubbles/ProductFlights.h"
#include "mapview/buildings/FieldSateView.h"
#include "model/production/ProductionSignals.h"
#include "model/products/IProductsData.h"
#include "platform/json/Fields.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

class AgroFieldPanelView;

REGISTER_COMPONENTS(AgroFieldBuildingView);

void AgroFieldBuildingView::Describe(Fields& fields) {
    AMapBuildingView::Describe(fields);
    fields("Phases", _fields)("DomeObjects", _domeObjects)("ProductIcon", _productIconSpriteRenderer);
    fields("RipeMark", _ripeMark);
}

MapObjectView::ComponentNames AgroFieldBuildingView::GetComponentsNames() const {
    ComponentNames names = AMapBuildingView::GetComponentsNames();
    // Taken out of the inherited list, so a field goes without this component; if the name isn't
    // in the list, nothing changes.
    std::erase(names, "VFXComponent");
    return names;
}

void AgroFieldBuildingView::InitializeView(MapObjectPtr model) {
    AMapBuildingView::InitializeView(std::move(model));
    // The argument has been moved away by now, so the model is read back from the view.
    const auto field = ModelAs<IAgroFieldBuilding>();
    jOnChangeGrowingState->AddListener(Lease(), this, &AgroFieldBuildingView::UpdateFieldView);
    field->OnHarvestStarted.AddListener(Lease(), this, &AgroFieldBuildingView::OnHarvestStarted);
    // Calls Show directly, past the filter in UpdateFieldView, so a state left from earlier use of
    // this view can't block the first drawing.
    Show(field->CurrentState());
}

void AgroFieldBuildingView::OnBuildingTap() {
    OpenPanel<AgroFieldPanelView>();
}

void AgroFieldBuildingView::UpdateFieldView(const std::shared_ptr<IAgroFieldBuilding>& field) {
    // The signal is shared by all fields, so those of other fields are dropped here.
    if (field->MapID != MapId()) return;
    const AgriculturalFieldState state = field->CurrentState();
    // Only one change is held back: from Completed to Empty, which waits for OnHarvestStarted.
    // From any other state, Empty shows at once.
    if (state != AgriculturalFieldState::Empty || _currentState != AgriculturalFieldState::Completed) Show(state);
}

void AgroFieldBuildingView::OnHarvestStarted() {
    // The plant may be gone already; then nothing flies, but the field is still cleared.
    if (const RecipePtr crop = ModelAs<IAgroFieldBuilding>()->CurrentGrowingPlant()) {
        jProductFlights->FlyCollected(*crop, WorldPosition());
    }
    Show(AgriculturalFieldState::Empty);
}

void AgroFieldBuildingView::Show(AgriculturalFieldState state) {
    _currentState = state;
    const auto field = ModelAs<IAgroFieldBuilding>();
    std::optional<Id_Product> crop;
    // An empty field shows no crop even if the model still names a plant, as it may while the
    // harvest starts.
    if (state != AgriculturalFieldState::Empty && field->CurrentGrowingPlant()) {
        crop = field->CurrentGrowingPlant()->OutcomingProducts;
    }

    // Every phase is told, not just the matching one: the others get no crop and so switch off
    // what they showed before.
    for (const Ref<FieldSateView>& phase : _fields) phase->Show(phase->State == state ? crop : std::nullopt);
    _productIconSpriteRenderer->SetSprite(crop ? jProductTextureContainer->GetProductSprite(*crop) : nullptr);
    for (const Ref<Node>& dome : _domeObjects) dome->SetActive(crop.has_value());
    // Follows the state alone, while the icon and domes need a crop as well.
    _ripeMark->SetActive(state == AgriculturalFieldState::Completed);
}

}  // namespace tarvello
