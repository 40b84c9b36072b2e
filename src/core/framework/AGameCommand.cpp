/*
 * Logs a command's steps under its class name; for Retain and Release, the base class does its
 * work first and the log line follows.
 */
#include "core/framework/AGameCommand.h"

#include "core/logging/Logging.h"

namespace tarvello {

void AGameCommand::Retain() {
    Command::Retain();
    LogStep("retained");
}

void AGameCommand::Release() {
    Command::Release();
    LogStep("released");
}

void AGameCommand::BeforeExecute() {
    LogStep("execute");
}

void AGameCommand::LogStep(std::string_view step) const {
    Logging::Log(LoggingChannel::Core,
                 fmt::format("<color=green>Command:</color><b>{}</b> {}.", ClassId().Name(), step));
}

}  // namespace tarvello
