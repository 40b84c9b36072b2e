#pragma once

#include "platform/context/Command.h"

namespace tarvello {

/// The base of a command's arguments.
struct CommandArgs {};

/// A command that leaves a trace of its steps on the `Core` channel. An override of `Execute` calls this one first.
class AGameCommand : public Command {
public:
    void Execute() override;
    void Retain() override;
    void Release() override;

private:
    void LogStep(std::string_view step) const;
};

}  // namespace tarvello
