#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class IHardTutorial;
class IHintTutorial;
class IServerCommunicator;

/// Fetches which hints the player has been through.
class CommandLoadTutorialStatus final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IHintTutorial> jHintTutorial{this};
};

/// The last step of loading: the lessons go on from where the player left them.
class PostLoadingActionBeginTutorial final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IHintTutorial> jHintTutorial{this};
};

}  // namespace tarvello
