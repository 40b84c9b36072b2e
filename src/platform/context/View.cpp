/*
 * Registers views with the context and takes their mediators down when they retire. `_registered`
 * is cleared before `OnRemove`, so removing a mediator and then destroying it calls that once.
 */
#include "platform/context/View.h"

#include "platform/context/Context.h"
#include "platform/log/Log.h"

namespace tarvello {

void Mediator::Remove() {
    if (std::exchange(_registered, false)) Log::Guarded([this] { OnRemove(); });
}

void View::RegisterWithContext() {
    if (_registered) return;
    if (Context* context = GetScene().FindSystem<Context>()) context->Register(*this);
}

void View::OnRetire() {
    for (const Ref<Mediator>& mediator : _ownMediators) {
        if (!mediator) continue;
        mediator->Remove();
        mediator->Destroy();
    }
}

}  // namespace tarvello
