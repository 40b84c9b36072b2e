/*
 * Sets the render queue of the listed child renderers to one above their parent's whenever the
 * signal for a moved map object arrives. It does not look at which object moved, so the parent's
 * queue is read afresh for each of them.
 */
#include "mapview/MapObjectView.h"
#include "mapview/MapViewSignals.h"
#include "platform/context/View.h"
#include "platform/json/Fields.h"
#include "platform/render/Renderer.h"

namespace tarvello {
namespace {

/// Keeps some renderers drawn after their parent's, whose material changes as buildings are moved.
class ParticlesQueueController final : public View {
public:
    void Describe(Fields& fields) override {
        fields("ParentRenderer", _parentRenderer)("ChildrenRenderers", _childrenRenderers);
    }

private:
    void PostConstruct() override {
        jSignalOnMapObjectViewMoved->AddUniqueListener(this, &ParticlesQueueController::OnMapObjectViewMoved);
    }

    // Until the first such signal, the children keep the queues they came with.
    void OnMapObjectViewMoved(MapObjectView&) {
        for (const Ref<Renderer>& child : _childrenRenderers) {
            // With the parent at 3000 each child gets 3001, so the queue does not order the
            // children among themselves.
            child->OwnMaterial().Queue = _parentRenderer->GetMaterial()->Queue + 1;
        }
    }

    Inject<SignalOnMapObjectViewMoved> jSignalOnMapObjectViewMoved{this};
    Ref<Renderer> _parentRenderer;
    std::vector<Ref<Renderer>> _childrenRenderers;
};

REGISTER_COMPONENTS(ParticlesQueueController);

}  // namespace
}  // namespace tarvello
