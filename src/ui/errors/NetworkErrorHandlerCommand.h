/*
 * Keeps what the handlers need to judge one event against those before it: the latest request
 * durations and the number of silent resends in a row. `Execute` starts the listening and
 * `Release` ends it, and in between the handlers are reached through the signals they subscribed
 * to.
 */
#pragma once

#include <deque>

#include "core/framework/AGameCommand.h"
#include "net/transport/RequestData.h"

namespace tarvello {

class IKivoAnalytics;
class ILocalDataManager;
class IPopupManager;
class IReloadOffer;
class IServerCommunicator;
class IServerRequest;
class IStringSerializer;
class TermStore;
struct NetworkSettings;
struct SignalOnRequestError;
struct SignalReloadApplication;

/// For as long as the context lasts, turns every failed request, unusable answer and slow connection into a popup that
/// leads to a reload.
class NetworkErrorHandlerCommand final : public AGameCommand {
public:
    void Execute() override;
    void Release() override;

private:
    // Also the least number of samples needed before the connection is judged at all.
    static constexpr size_t MAX_LAST_REQUESTS_STACK_COUNT = 10;
    // One more failure in a row than this brings up the popup.
    static constexpr int MostSilentResends = 5;

    struct Sample {
        float Milliseconds;
        std::string Path;
    };

    // The title is finished text, but the message is a key that is resolved only when shown.
    struct Wording {
        std::string Title;
        std::string MessageTerm;
    };

    void OnErrorReceived(const ErrorData& error);
    void OnResponseReceived(const RequestData& request);
    void OnAnswerUnusable(const std::exception& error);
    void OnTryContinueClicked();

    Wording WordingFor(int status) const;
    void ShowError(Wording wording, Callback<> tryResend = {});

    Inject<IServerRequest> jServerRequest{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IStringSerializer> jStringSerializer{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<ILocalDataManager> jLocalDataManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<IReloadOffer> jReloadOffer{this};
    Inject<TermStore> jTerms{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
    Inject<SignalOnRequestError> jSignalOnRequestError{this};

    // Holds the subscriptions and the delayed resend, so resetting it lets go of both.
    Scope _listening;
    // Oldest first; samples leave at the front and enter at the back.
    std::deque<Sample> _lastReceivedRequests;
    int _silentResends = 0;  // In a row.
};

}  // namespace tarvello
