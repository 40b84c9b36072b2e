/*
 * Forwards an injectable interface to the global log under the `Debug` channel, so that channel's
 * switch decides what is written.
 */
#pragma once

#include "core/logging/IDebug.h"
#include "core/logging/Logging.h"

namespace tarvello {

class Debug final : public IDebug {
public:
    void Log(std::string_view message) override { Logging::Log(LoggingChannel::Debug, message); }
    void LogError(std::string_view message) override { Logging::LogError(LoggingChannel::Debug, message); }
    void LogWarning(std::string_view message) override { Log(message); }
    // Passes no channel, because the default argument is already `Debug`.
    void LogException(const std::exception& exception) override { Logging::LogException(exception); }
};

}  // namespace tarvello
