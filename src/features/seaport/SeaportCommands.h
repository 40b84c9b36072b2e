#pragma once

#include "core/framework/AGameCommand.h"
#include "core/game/IHintTutorial.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "net/transport/RequestData.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IDebug;
class IGameManager;
class ISeaportOrderDeskService;
class IServerCommunicator;
class IServerRequest;
class IStringSerializer;

/// Gets null when the answer holds no desk.
using SeaportAnswer = Callback<const NetworkSeaportOrderDesk*>;

struct LoadSeaportOrderCommandArgs : CommandArgs {
    SeaportAnswer CompleteCallback;
};

struct SendSeaportOrderCommandArgs : CommandArgs {
    Id<SeaportOrderSlot> OrderId;
    SeaportAnswer CompleteCallback;
};

using ShuffleSeaportOrderCommandArgs = SendSeaportOrderCommandArgs;

/// One request that is answered with the whole desk. While its lesson runs, it goes to the lesson's own address.
class SeaportCommand : public AGameCommand {
protected:
    /// The material that the lesson's apartments need; none once the hint is done, or without such apartments.
    std::optional<int> LessonProduct(HintType hint, std::string_view verb) const;

    /// Holds the command until the answer has been handed over.
    void Send(RequestMethod method, std::string path, RequestFields fields, SeaportAnswer onAnswer);

    Inject<IHintTutorial> jHintTutorial{this};

private:
    Inject<IServerRequest> jServerRequest{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IStringSerializer> jStringSerializer{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IDebug> jDebug{this};
};

class LoadSeaportOrdersCommand final : public SeaportCommand {
public:
    struct ExecuteCommandSignal : Signal<const LoadSeaportOrderCommandArgs&> {};

    void Execute() override;

private:
    Inject<LoadSeaportOrderCommandArgs> jCommandArgs{this};
};

class SendSeaportOrderCommand final : public SeaportCommand {
public:
    struct ExecuteCommandSignal : Signal<const SendSeaportOrderCommandArgs&> {};

    void Execute() override;
    Id<SeaportOrderSlot> OrderId() const { return jCommandArgs->OrderId; }

private:
    Inject<SendSeaportOrderCommandArgs> jCommandArgs{this};
};

class ShuffleSeaportCommand final : public SeaportCommand {
public:
    struct ExecuteCommandSignal : Signal<const ShuffleSeaportOrderCommandArgs&> {};

    void Execute() override;

private:
    Inject<ShuffleSeaportOrderCommandArgs> jCommandArgs{this};
    Inject<ISeaportOrderDeskService> jSeaportService{this};
};

}  // namespace tarvello
