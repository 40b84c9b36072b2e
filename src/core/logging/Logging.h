#pragma once

#include <exception>
#include <map>
#include <string>
#include <string_view>

#include "platform/values/Enum.h"

namespace tarvello {

NAMED_FLAGS(LoggingChannel, None = 0, Debug = 1, Network = 2, Ui = 4, Core = 8, Analytics = 16, Camera = 32,
            Facebook = 64, Tutorial = 128, Notification = 256, Ads = 512, Editor = 1024, Quests = 2048,
            Purchases = 4096, Mechanics = 8192, Events = 16384, AssetBundles = 32768);

/// The game's log. A line reaches the device log, tagged with its channel, only while that channel is active; errors
/// are no exception. It outlasts a reload.
namespace Logging {

/// `colors` are "RRGGBB".
void Initialize(LoggingChannel activeChannels, std::map<LoggingChannel, std::string> colors);

LoggingChannel ActiveChannels();
void SetActiveChannels(LoggingChannel channels);

void Log(LoggingChannel channel, std::string_view message);
void LogWarning(LoggingChannel channel, std::string_view message);
void LogError(LoggingChannel channel, std::string_view message);
void LogException(const std::exception& exception, LoggingChannel channel = LoggingChannel::Debug);

}  // namespace Logging
}  // namespace tarvello
