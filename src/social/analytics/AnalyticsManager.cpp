/*
 * Writes an event to the log and then gives it to the providers. `_providers` tells three states
 * apart: no list before `Initialize`, when events are dropped with a message; an empty list, when
 * they reach the log alone; and a filled one. The `LogEvent` forms build the event and its log
 * line, and `Send` does the rest.
 */
#include "social/analytics/AnalyticsManager.h"

#include "core/game/IBuildSettings.h"
#include "core/logging/IDebug.h"
#include "core/logging/Logging.h"
#include "model/player/IPlayerExperience.h"
#include "net/NetworkSettings.h"
#include "platform/inject/Injector.h"

namespace tarvello {

namespace {

constexpr std::string_view NotInitialized = "Error AnalyticsManager.LogEvent : AnalyticsProviders is null";

}  // namespace

void AnalyticsManager::Initialize(const std::string& playerId) {
    _providers.emplace();
    jDebug->Log("AnalyticsManager start initializing...");
    try {
        StartProviders(playerId);
    } catch (const std::exception& error) {
        Logging::LogException(error);
        // Throws out a provider that did start, so it does not work on alone. The list itself
        // stays, so later events are still logged.
        _providers->clear();
        jDebug->LogError("Analytics not started.");
        throw;
    }
    jDebug->Log("AnalyticsManager initialized");
}

void AnalyticsManager::StartProviders(const std::string& playerId) {
    if (!jBuildSettings->EnableLiveAnalitics)
        return jDebug->Log("<b>AnalyticsManager spotted TESTING DEVICE that is EXCLUDED from ALL ANALYTICS</b>");

    // A provider is in the list before it starts, which is why a failed start has to clear the
    // list.
    _providers->emplace_back(jInjectionBinder->Create<DeltaDnaAnalyticsProvider>())->Initialize(playerId);
    _providers->emplace_back(jInjectionBinder->Create<VanticAnalyticsProvider>())->Initialize(playerId);
}

void AnalyticsManager::LogEvent(CustomEventData event) {
    if (!_providers) return jDebug->LogWarning(NotInitialized);
    // An event without a parameter list gets no server name or level, but one with an empty list
    // does.
    if (!event.Params) return LogEvent(event.EventName);

    // The event was passed by value, so the caller's parameters stay as they were.
    event.Params->Set("current_server_name", jNetworkSettings->CurrentServerName);
    event.Params->Set("userLevel", jPlayerExperience->CurrentLevel);

    std::string listed;
    for (const auto& [key, value] : *event.Params) listed += fmt::format("{}: {}, ", key, ValueText(value));
    // The last pair keeps its comma, so a line reads `name: [a: 1, b: 2, ]`.
    Send(event, fmt::format("{}: [{}]", event.EventName, listed));
}

void AnalyticsManager::LogEvent(const std::string& name) {
    Send({name}, name);
}

void AnalyticsManager::LogEvent(const std::string& name, const std::string& parameter, const EventValue& value) {
    Send({name, EventParameters{{parameter, value}}}, fmt::format("{}: [{}: {}]", name, parameter, ValueText(value)));
}

void AnalyticsManager::LogEventMessage(std::string_view text) {
    Logging::Log(LoggingChannel::Analytics, text);
}

void AnalyticsManager::Send(const CustomEventData& event, std::string_view logLine) {
    if (!_providers) return jDebug->LogError(NotInitialized);

    LogEventMessage(logLine);
    for (const auto& provider : *_providers) provider->LogEvent(event);
}

}  // namespace tarvello
