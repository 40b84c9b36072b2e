#pragma once

#include "platform/inject/Injector.h"
#include "social/analytics/AnalyticsManager.h"

namespace tarvello {

/// Turns the signals of one side of the game into analytics events. Nothing that it listens to knows of it, so it may
/// inject whatever its events describe.
class AnalyticsReporter : public Injectable {
public:
    virtual void Subscribe() = 0;

protected:
    template <class SignalClass>
    SignalClass& SignalOf() {
        return jInjectionBinder->Get<SignalClass>();
    }

    template <class SignalClass, class Handler>
    void On(Handler handler) {
        SignalOf<SignalClass>().AddListener(this, std::move(handler));
    }

    void Report(std::string name) { jAnalyticsManager->LogEvent(CustomEventData{std::move(name)}); }
    /// With the common parameters after these.
    void Report(std::string name, EventParameters parameters) {
        jAnalyticsManager->LogEvent(CustomEventData{std::move(name), std::move(parameters)});
    }
    /// With this parameter alone.
    void Report(const std::string& name, const std::string& parameter, const EventValue& value) {
        jAnalyticsManager->LogEvent(name, parameter, value);
    }

private:
    Inject<Injector> jInjectionBinder{this};
    Inject<AnalyticsManager> jAnalyticsManager{this};
};

}  // namespace tarvello
