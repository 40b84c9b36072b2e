/*
 * Declares the field's view, whose drawn state can lag behind its model. The scene parts are
 * filled in by Describe and must be set before InitializeView, which draws them at once.
 */
#pragma once

#include "mapview/buildings/AMapBuildingView.h"
#include "model/production/IAgroFieldBuilding.h"

namespace tarvello {

class FieldSateView;
class IProductTextureContainer;
class ProductFlights;
struct OnChangeGrowingState;

/// A field, which shows its crop growing. A ripe crop stays until the harvest flies off it.
class AgroFieldBuildingView final : public AMapBuildingView {
public:
    void Describe(Fields& fields) override;
    void InitializeView(MapObjectPtr model) override;

private:
    ComponentNames GetComponentsNames() const override;
    void OnBuildingTap() override;
    void UpdateFieldView(const std::shared_ptr<IAgroFieldBuilding>& field);
    void OnHarvestStarted();
    // The single place that changes the look; it also records the state in `_currentState`.
    void Show(AgriculturalFieldState state);

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<OnChangeGrowingState> jOnChangeGrowingState{this};
    Inject<ProductFlights> jProductFlights{this};

    // One entry for each phase, matched by its State. A state without an entry shows no plant.
    std::vector<Ref<FieldSateView>> _fields;
    std::vector<Ref<Node>> _domeObjects;
    Ref<SpriteRenderer> _productIconSpriteRenderer;
    Ref<Node> _ripeMark;
    // What is on screen, not what the model says. While it is Completed, an Empty report from the
    // model is not drawn.
    AgriculturalFieldState _currentState = AgriculturalFieldState::Empty;
};

}  // namespace tarvello
