#pragma once

#include "platform/context/View.h"
#include "platform/object/TypeId.h"

namespace tarvello {

class IDebug;
class IUIMediator;
struct HideWindowSignal;
struct ShowWindowSignal;
struct WindowFailedSignal;

/// The view to which every panel's mediator is bound. It routes the requests to show and hide, and an error in one
/// panel goes no further than the log and `WindowFailedSignal`.
class UIMediatorContainer final : public View {
public:
    /// Null when no mediator serves that view.
    IUIMediator* Find(TypeId viewType) const;

private:
    void PostConstruct() override;
    void OnDestroy() override;

    /// Also logs an error when there is none.
    IUIMediator* MediatorOf(TypeId viewType) const;

    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<HideWindowSignal> jHideWindowSignal{this};
    Inject<WindowFailedSignal> jWindowFailedSignal{this};
    Inject<IDebug> jDebug{this};

    Scope _routing;
};

}  // namespace tarvello
