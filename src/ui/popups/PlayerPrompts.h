#pragma once

#include <functional>
#include <memory>

#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IPlayerResources;
class IPopupManager;
struct ServerTimeTickSignal;
struct ShowWindowSignal;

/// The questions that come before spending hard currency or filling the warehouse. Paying is left to the caller.
class PlayerPrompts final : public Injectable {
public:
    /// Whether that many units fit. If not, the player is offered a larger warehouse.
    bool CheckRoomFor(int amount);
    /// Whether the player has that much. If not, they are told how much is missing.
    bool CheckHardCurrency(int price, Callback<> onLeftToGetMore = {});

    /// Calls back once the player can pay and has agreed to; for a price of 0, at once. `question` is a term.
    void ConfirmPayment(std::string_view question, int price, Callback<> onConfirmed,
                        std::shared_ptr<Signal<>> notActual = {});
    /// The same for the price of time, which falls while the question is open. `price` is asked only while the
    /// callback's owner lasts.
    void ConfirmSkip(std::function<int()> price, Callback<> onConfirmed, std::shared_ptr<Signal<>> notActual = {});

private:
    Inject<IPopupManager> jPopupManager{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};

    Subscription _repricing;
};

}  // namespace tarvello
