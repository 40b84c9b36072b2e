/*
 * Decides when the socket needs a keep-alive, a new connection or a new authorization, and leaves
 * the work itself to signals. One timer advances one counter, and both limits below are measured
 * on it. Start sets the timer going only if the socket is already connected.
 */
#pragma once

#include "core/time/ITimer.h"
#include "platform/inject/Inject.h"
#include "requests/socket/IWebSocket.h"
#include "requests/socket/WebSocketSignals.h"

namespace tarvello {

class ITimerManager;
struct SignalOnApplicationPause;

class WebSocketSupporter final : public IWebSocketSupporter, public Injectable {
public:
    void Start() override;

private:
    static constexpr int TicksWithoutChecking = 20;
    // Reached only by ticks past the quiet ones: a limit of 20 or less would send on tick 21.
    static constexpr int TicksPerSupportingCommand = 60;

    void PostConstruct() override;
    void RestartTimer();
    void OnTickAction();
    void OnApplicationPause(bool paused);

    /// Asks for a keep-alive and awaits its reply, or else for a new connection.
    void Recover();
    void OnSupportConnection(const SocketReply& reply);

    Inject<IWebSocketConnector> jWebSocketConnector{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<WebSocketSendSignals::SendSupportConnectionSignal> jSendSupportConnectionSignal{this};
    Inject<WebSocketSendSignals::ReauthorizeSocketSignal> jReauthorizeSocketSignal{this};
    Inject<WebSocketSendSignals::ReconnectSocketSignal> jReconnectSocketSignal{this};
    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};

    TimerRef _timer;
    // A timer restart does not clear it; a lost connection seen by a tick, or the timer's own
    // keep-alive, does.
    int _ticksCounter = 0;
};

}  // namespace tarvello
