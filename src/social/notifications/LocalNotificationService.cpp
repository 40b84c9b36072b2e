/*
 * Turns requests that arrive as signals into entries of the device's schedule. Init subscribes to
 * the signals, loads the configuration of each type and registers the channels. SendNotification
 * finds the configuration by type, composes the localized texts and records the device's
 * identifier under the request's source type and id. Cancel finds the identifier through that
 * record, so it must be given the same pair.
 */
#include "social/notifications/LocalNotificationService.h"

#include "client/localization/LocalizationUtils.h"
#include "core/framework/SettingsLibrary.h"
#include "core/game/IGameSettings.h"
#include "core/logging/Logging.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/values/Find.h"
#include "social/notifications/NotificationSignals.h"

namespace tarvello {

namespace {

// Title and description are given the same params, so a placeholder's index means the same value
// in both.
std::string Compose(const std::string& key, const std::vector<std::string>& params) {
    const std::vector<FormatArgument> arguments(params.begin(), params.end());
    return LocalizationUtils::SafeFormatList(LocalizationUtils::LocalizeL2("Notifications/" + key), arguments);
}

void Warn(const std::string& line) {
    Logging::LogWarning(LoggingChannel::Notification, line);
}

}  // namespace

void RepeatInterval::Describe(Fields& fields) {
    fields("Days", Days)("Hours", Hours)("Minutes", Minutes)("Seconds", Seconds);
}

void AndroidNotificationDataConfig::Describe(Fields& fields) {
    fields("Title", Title)("Descriptions", Descriptions)("Style", Style)("Color", Color);
    fields("SmallIconName", SmallIconName)("LargeIconName", LargeIconName)("RepeatInterval", RepeatInterval);
}

void AndroidNotificationConfig::Describe(Fields& fields) {
    fields("Type", Type)("Notification", Notification)("Channel", Channel);
}

void AndroidNotificationSettings::Describe(Fields& fields) {
    fields("Configs", Configs);
}

void LocalNotificationService::Init() {
    jPushNotificationSignal->AddListener(_untilDisposed, this, &LocalNotificationService::SendNotification);
    jCancelPushNotificationSignal->AddListener(_untilDisposed, this, &LocalNotificationService::Cancel);
    jCancelAllPushNotificationSignal->AddListener(_untilDisposed, [this] { jDevice->CancelAllScheduled(); });
    jNotificationInitSignal->Dispatch(jDevice->WasOpenedFromNotification());

    jDevice->OnReceived.AddListener(_untilDisposed, this, &LocalNotificationService::OnReceived);
    // SendNotification reads _settings, so a listener of the init signal dispatched above must not
    // request a notification from within that dispatch.
    _settings =
        jSettingsLibrary->Load<AndroidNotificationSettings>("Notifications/Android/AndroidNotificationSettings");
    for (const AndroidNotificationConfig& config : _settings->Configs) jDevice->RegisterChannel(config.Channel);
}

void LocalNotificationService::SendNotification(const NotificationData& data) {
    if (!jGameSettings->IsPushNotificationsEnabled()) return;
    const auto* config = FindBy(_settings->Configs, &AndroidNotificationConfig::Type, data.Type);
    if (!config) return Logging::LogError(LoggingChannel::Notification, Format("Type {0} is not set", data.Type));

    const AndroidNotificationDataConfig& look = config->Notification;
    // An empty list makes at throw whatever the index, so each configuration needs at least one
    // description.
    const std::string& description = look.Descriptions.at(Random::Range(0, static_cast<int>(look.Descriptions.size())));
    const int identifier =
        jDevice->Schedule({.Channel = config->Channel.Id,
                           .Title = Compose(look.Title, data.Params),
                           .Text = Compose(description, data.Params),
                           .Style = look.Style,
                           .Tint = look.Color,
                           .DelaySeconds = static_cast<double>(data.FireTime),
                           .RepeatSeconds = static_cast<double>(look.RepeatInterval.TotalSeconds())});
    // A key without a record yields 0, which LocalDeviceNotifications never returns, so nothing is
    // cancelled then. Otherwise the new notification replaces the old: if id 7 held identifier 3
    // and the device has just returned 4, then 4 is stored and 3 is cancelled. The record outlives
    // delivery, so the earlier identifier may already be gone; LocalDeviceNotifications ignores
    // such a cancel.
    if (const int earlier = std::exchange(_identifiers[data.SourceType][data.Id], identifier)) jDevice->Cancel(earlier);
    Logging::Log(LoggingChannel::Notification,
                 fmt::format("Added notification: data.Id {} identifier {} FireTime {} type {}", data.Id, identifier,
                             data.FireTime, data.SourceType.Name()));
}

void LocalNotificationService::Cancel(TypeId sourceType, int id) {
    if (!jGameSettings->IsPushNotificationsEnabled()) return;
    // Tested first, because at throws for a source type that has never had a request.
    if (!_identifiers.contains(sourceType))
        return Warn(fmt::format("There is no scheduled notifications with type {}", sourceType.Name()));
    // Takes the record out and keeps it in one lookup. An empty handle means that the id has none,
    // so cancelling the same key twice ends in the warning below.
    const auto scheduled = _identifiers.at(sourceType).extract(id);
    if (!scheduled) return Warn(fmt::format("There is no scheduled notifications with data id {}", id));

    Warn(fmt::format("data.Id {} identifier {} type {}", id, scheduled.mapped(), sourceType.Name()));
    jDevice->Cancel(scheduled.mapped());
}

void LocalNotificationService::OnReceived(int identifier, const DeviceNotification& notification) {
    Warn(fmt::format("Notification received: Id {} Title {})", identifier, notification.Title));
    // LocalDeviceNotifications re-arms a repeating entry before it dispatches, so this cancel also
    // ends the repetition.
    jDevice->Cancel(identifier);
}

}  // namespace tarvello
