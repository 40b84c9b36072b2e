#pragma once

#include "mapview/floating/MapFollower.h"
#include "model/attentions/AttentionData.h"
#include "platform/math/Color.h"

namespace tarvello {

class IGameManager;
class Label;
class Renderer;
struct ICityMapSettings;

// What is shown around a building while it is being placed.

/// How many citizens a new dwelling will bring.
class PopulationInfoView final : public MapFollower<> {
public:
    void Describe(Fields& fields) override;
    void ShowIcon(MapObjectView& target, int populationCount);

private:
    Ref<Label> _counterLabel;
};

/// What a held building would lack where it lies.
class PlotLacksView final : public MapFollower<> {
public:
    void Describe(Fields& fields) override;
    void ShowLacks(MapObjectView& target, AttentionsTypes lacks);

private:
    Ref<Node> _road;
    Ref<Node> _power;
};

class IMapObjectConstructingIndicatorComponent {
public:
    virtual ~IMapObjectConstructingIndicatorComponent() = default;

    virtual void SetBuildingView(MapObjectView& view) = 0;
    virtual void Show(bool isAreaFree) = 0;
    virtual void Hide() = 0;
    virtual void UpdateComponent(bool isAreaFree) = 0;
};

/// The footprint under it, in one colour where it may stand and in another where not. The scene has one.
class ConstructingCellsIndicatorComponent final : public View, public IMapObjectConstructingIndicatorComponent {
public:
    static ConstructingCellsIndicatorComponent* Instance();

    void Describe(Fields& fields) override;

    void SetBuildingView(MapObjectView& view) override;
    void Show(bool isAreaFree) override;
    void Hide() override;
    void UpdateComponent(bool isAreaFree) override;

private:
    void OnCreate() override;
    void OnLateUpdate() override { Place(); }
    void Place();

    Inject<ICityMapSettings> jCityMapSettings{this};

    Ref<Node> _quadTransform;
    Ref<Renderer> _quadRenderer;
    Color _areaFreeColor;
    Color _areNotFreeColor;
    Vec2 _cellsOffset{0};
    Ref<MapObjectView> _mapObjectView;
};

/// An arrow at the side or corner of the footprint that its pivot names.
class ConstructMapObjectArrow final : public MapObjectLooker {
public:
    void Describe(Fields& fields) override;

    void SetMapData(float cameraDegrees) { _cameraDegrees = cameraDegrees; }
    void Show();
    void Hide();
    void UpdateLookerPosition() override;

private:
    Inject<IGameManager> jGameManager{this};

    Ref<Renderer> _arrowRenderer;
    Ref<Node> _currentCityMapView;
    float _cameraDegrees = 0;
};

/// The scene's one set of arrows.
class ArrowsComponent final : public Component {
public:
    static ArrowsComponent* Instance();

    void Describe(Fields& fields) override;

    void SetArrows(MapObjectView& target, float cameraAngleDereees);
    void RemoveArrows();

private:
    void OnCreate() override;

    std::vector<Ref<ConstructMapObjectArrow>> _arrows;
};

}  // namespace tarvello
