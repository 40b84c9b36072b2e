#pragma once

#include "platform/context/Command.h"

namespace tarvello {

/// The base of a command's arguments.
struct CommandArgs {};

/// A command that leaves a trace of its steps on the `Core` channel.
class AGameCommand : public Command {
public:
    void Retain() override;
    void Release() override;

private:
    void BeforeExecute() override;
    void LogStep(std::string_view step) const;
};

}  // namespace tarvello
