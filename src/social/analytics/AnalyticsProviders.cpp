/*
 * Adapts events to two analytics services with different needs. One is told the user when its
 * session starts; the other has no session, so the user is stored here and added to its events.
 */
#include "social/analytics/AnalyticsProviders.h"

#include "core/logging/Logging.h"
#include "platform/engine/Application.h"

namespace tarvello {

void IAnalyticsProvider::Initialize(const std::string& userId) {
    if (_initialized)
        return Logging::LogError(LoggingChannel::Analytics,
                                 fmt::format("{} is already initialized.", ClassId().Name()));
    Start(userId);
    // Set after `Start`, so a start that throws can be tried again.
    _initialized = true;
}

void DeltaDnaAnalyticsProvider::Start(const std::string& userId) {
    // The handlers and the version are in place before the session starts, so it can use them from
    // its beginning.
    jSdk->ImageMessageHandler = {this, [](IImageMessage& message) { message.Show(); }};
    jSdk->GameParameterHandler = nullptr;  // The service has no say in the game's balance.
    jSdk->ClientVersion = jApplication->Version();
    jSdk->Start(userId);
}

void DeltaDnaAnalyticsProvider::LogEvent(const CustomEventData& event) {
    // This service gets an empty list when the event has none.
    jSdk->RecordEvent(event.EventName, event.Params.value_or(EventParameters{}));
}

void VanticAnalyticsProvider::LogEvent(const CustomEventData& event) {
    if (!event.Params) return jSdk->CustomEvent(event.EventName, {});

    EventParameters data{{"userId", _userId}};
    for (const auto& [key, value] : *event.Params) data.Set(key, value);
    jSdk->CustomEvent(event.EventName, data);
}

}  // namespace tarvello
