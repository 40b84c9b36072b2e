/*
 * Maps the logging settings to their stored fields and hands them to the global log.
 */
#include "core/logging/LoggingSettings.h"

#include "platform/json/Fields.h"

namespace tarvello {

void LoggerUnit::Describe(Fields& fields) {
    fields("HtmlColor", HtmlColor)("Name", Name);
}

void LoggingSettings::Describe(Fields& fields) {
    fields("Channels", Channels)("LoggerMasks", Masks.LoggerChannels);
}

void LoggingSettings::Apply() const {
    std::map<LoggingChannel, std::string> colors;
    // Only the colour is passed on; `Name` plays no part in the output.
    for (const auto& [channel, unit] : Channels) colors[channel] = unit.HtmlColor;
    Logging::Initialize(Masks.LoggerChannels, std::move(colors));
    // Must follow `Initialize`, and shows only if the new masks include `Debug`.
    Logging::Log(LoggingChannel::Debug, fmt::format("Initialized logs channels: {}", Masks.LoggerChannels));
}

}  // namespace tarvello
