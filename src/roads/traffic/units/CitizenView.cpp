/*
 * Gives a citizen a pace of their own and a walking picture, and decides when a red light holds
 * them.
 */
#include "roads/traffic/units/CitizenView.h"

#include "platform/json/Fields.h"
#include "roads/traffic/units/UnitSprites.h"

namespace tarvello {

REGISTER_COMPONENTS(CitizenView);

void CitizenView::Describe(Fields& fields) {
    fields("ModelView", _modelView)("SpeedRange", _speedRange);
}

void CitizenView::Init(const TrafficConfig& config, TrafficLayer<SidewalkGraph>& layer, int id) {
    _baseSpeed = Random::Range(_speedRange.x, _speedRange.y);
    GraphMovePersonBase::Init(config, layer, id);
    GetNode().SetLocalScale(config.CitizenScaleFactor);
}

Node& CitizenView::Picture() const {
    return _modelView->GetNode();
}

void CitizenView::OnPush() {
    _modelView->StopWalking();
    GraphMovePersonBase::OnPush();
}

// One who has started across goes on.
bool CitizenView::CanMoveToVertex(const Vertex&) const {
    // On a blocked crossing of length 1, a citizen within 0.1 of its start waits, while one at 0.2
    // walks on. Other edges never count as blocked.
    return !_currentEdge->IsBlocked() || GetDistanceToVertex(*_currentVertex) > 0.1f * _currentEdge->Length;
}

void CitizenView::UpdateSprite(const Vertex& next) {
    // Measured between the two corners, not from where the citizen stands, so the heading stays
    // the same along an edge.
    _modelView->PlayWalking(GetDirection(_currentVertex->WorldPosition, next.WorldPosition), _currentSpeed);
}

void CitizenView::StoppingLogicUpdate() {
    _modelView->StopWalking();
}

}  // namespace tarvello
