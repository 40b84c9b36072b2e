/*
 * Filters log lines by channel and passes the rest to the platform log. The active channels and
 * their colours are globals of this file, set together at start-up; the channels can be switched
 * later. Plain lines, warnings and errors share one path and differ only in level.
 */
#include "core/logging/Logging.h"

#include "core/values/FlagsHelper.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

LoggingChannel active = LoggingChannel::None;
std::map<LoggingChannel, std::string> channelColors;

void WriteToConsole(LogLevel level, LoggingChannel channel, std::string_view message) {
    if (!FlagsHelper::IsSet(active, channel)) return;

    const auto color = channelColors.find(channel);
    // A channel without a colour is tagged in black: its line starts with `<color=#000000><b>[`.
    Log::Write(level, fmt::format("<color=#{}><b>[{}]</b></color> {}",
                                  color == channelColors.end() ? "000000" : color->second, channel, message));
}

}  // namespace

// Replaces both settings whole; colours from an earlier call are not merged in.
void Logging::Initialize(LoggingChannel activeChannels, std::map<LoggingChannel, std::string> colors) {
    active = activeChannels;
    channelColors = std::move(colors);
}

LoggingChannel Logging::ActiveChannels() {
    return active;
}

void Logging::SetActiveChannels(LoggingChannel channels) {
    active = channels;
}

void Logging::Log(LoggingChannel channel, std::string_view message) {
    WriteToConsole(LogLevel::Info, channel, message);
}

void Logging::LogWarning(LoggingChannel channel, std::string_view message) {
    WriteToConsole(LogLevel::Warning, channel, message);
}

void Logging::LogError(LoggingChannel channel, std::string_view message) {
    WriteToConsole(LogLevel::Error, channel, message);
}

void Logging::LogException(const std::exception& exception, LoggingChannel channel) {
    // Goes round `WriteToConsole`, so the text has no channel tag or colour, but the channel must
    // still be active.
    if (FlagsHelper::IsSet(active, channel)) Log::Write(LogLevel::Exception, exception.what());
}

}  // namespace tarvello
