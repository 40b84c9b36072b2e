#pragma once

#include "platform/inject/Inject.h"
#include "social/analytics/CustomEventData.h"

namespace tarvello {

class Application;

/// Passes events on to one analytics service.
class IAnalyticsProvider : public Injectable {
public:
    bool Initialized() const { return _initialized; }

    /// A second call is an error, and changes nothing.
    void Initialize(const std::string& userId);
    virtual void LogEvent(const CustomEventData& event) = 0;

private:
    virtual void Start(const std::string& userId) = 0;

    bool _initialized = false;
};

class DeltaDnaAnalyticsProvider final : public IAnalyticsProvider {
public:
    void LogEvent(const CustomEventData& event) override;

private:
    void Start(const std::string& userId) override;

    Inject<IGameEventSdk> jSdk{this};
    Inject<Application> jApplication{this};
};

/// Names the user in every event that has parameters.
class VanticAnalyticsProvider final : public IAnalyticsProvider {
public:
    void LogEvent(const CustomEventData& event) override;

private:
    void Start(const std::string& userId) override { _userId = userId; }

    Inject<ICustomEventSdk> jSdk{this};
    std::string _userId;
};

}  // namespace tarvello
