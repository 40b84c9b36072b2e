#pragma once

#include "roads/traffic/graphs/SidewalkGraph.h"
#include "roads/traffic/units/GraphMovePersonBase.h"

namespace tarvello {

class CitizenModelView;

/// Somebody who strolls about for ever, each at their own pace, and waits at the kerb for a red light.
class CitizenView final : public GraphMovePersonBase<SidewalkGraph> {
public:
    void Describe(Fields& fields) override;
    void Init(const TrafficConfig& config, TrafficLayer<SidewalkGraph>& layer, int id) override;
    void OnPush() override;

private:
    Node& Picture() const override;
    bool CanMoveToVertex(const Vertex& next) const override;
    void UpdateSprite(const Vertex& next) override;
    void DefaultInTargetLogicUpdate() override { SetDestination(&GetRandomReachableVertex()); }
    void StoppingLogicUpdate() override;

    Ref<CitizenModelView> _modelView;
    Vec2 _speedRange{0.1f, 0.2f};
};

}  // namespace tarvello
