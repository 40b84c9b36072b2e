/*
 * Requests are matched by view type against the mediators on this container's own node. The search
 * is made afresh each time, so there is no table to keep in step. A failed opening is logged and
 * announced, while a failed hiding raises no signal.
 */
#include "ui/framework/UIMediatorContainer.h"

#include "core/logging/IDebug.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

REGISTER_COMPONENTS(UIMediatorContainer);

void UIMediatorContainer::PostConstruct() {
    jShowWindowSignal->AddListener(_routing, [this](TypeId type, const WindowParameter& parameter) {
        try {
            if (IUIMediator* mediator = MediatorOf(type)) mediator->HandleShow(parameter);
        } catch (const std::exception& error) {
            Log::Write(LogLevel::Exception, error.what());
            jWindowFailedSignal->Dispatch(type);
        }
    });
    jHideWindowSignal->AddListener(_routing, [this](TypeId type) {
        if (IUIMediator* mediator = MediatorOf(type)) Log::Guarded([&] { mediator->Hide(); });
    });
}

void UIMediatorContainer::OnDestroy() {
    // Routing ends first, so that a panel that closes below cannot cause another to be opened
    // through the signals.
    _routing.Reset();
    // Guarded one by one, so that an error in one does not keep the rest from hiding.
    for (IUIMediator* mediator : GetNode().GetAll<IUIMediator>()) Log::Guarded([&] { mediator->Hide(); });
}

IUIMediator* UIMediatorContainer::Find(TypeId viewType) const {
    return FindPointerBy(GetNode().GetAll<IUIMediator>(), &IUIMediator::GetViewType, viewType);
}

IUIMediator* UIMediatorContainer::MediatorOf(TypeId viewType) const {
    if (IUIMediator* mediator = Find(viewType)) return mediator;
    jDebug->LogError(fmt::format("There is no such type of panel {} in the dictionary", viewType.FullName()));
    return nullptr;
}

}  // namespace tarvello
