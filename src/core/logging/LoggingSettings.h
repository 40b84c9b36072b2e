#pragma once

#include "core/logging/Logging.h"

namespace tarvello {

class Fields;

struct LoggerUnit {
    void Describe(Fields& fields);

    std::string HtmlColor;
    std::string Name;
};

struct LoggerMasks {
    void AddChannels(LoggingChannel channels) { LoggerChannels |= channels; }
    void RemoveChannels(LoggingChannel channels) { LoggerChannels &= ~channels; }

    LoggingChannel LoggerChannels = LoggingChannel::None;
};

/// Which channels are logged, and in which colours.
struct LoggingSettings {
    void Describe(Fields& fields);

    /// Initialises `Logging` with these, and logs that it did.
    void Apply() const;

    std::map<LoggingChannel, LoggerUnit> Channels;
    LoggerMasks Masks;
};

}  // namespace tarvello
