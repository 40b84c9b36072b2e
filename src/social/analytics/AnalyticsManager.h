#pragma once

#include "social/analytics/AnalyticsProviders.h"
#include "social/analytics/IAnalyticsManager.h"

namespace tarvello {

class IDebug;
class IPlayerExperience;
class Injector;
struct IBuildSettings;
struct NetworkSettings;

/// The one place where an analytics event leaves the game. Events from before the login are dropped; without live
/// analytics the rest only reach the log.
class AnalyticsManager final : public IAnalyticsManager, public Injectable {
public:
    void Initialize(const std::string& playerId) override;

    /// Adds the server's name and the player's level to the event's parameters, if it has any list of them.
    void LogEvent(CustomEventData event);
    // The short forms add nothing.
    void LogEvent(const std::string& name);
    void LogEvent(const std::string& name, const std::string& parameter, const EventValue& value);

    static void LogEventMessage(std::string_view text);

private:
    void StartProviders(const std::string& playerId);
    void Send(const CustomEventData& event, std::string_view logLine);

    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IDebug> jDebug{this};
    Inject<Injector> jInjectionBinder{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    std::optional<std::vector<std::shared_ptr<IAnalyticsProvider>>> _providers;
};

}  // namespace tarvello
