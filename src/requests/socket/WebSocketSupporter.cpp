/*
 * Keeps the socket alive from a repeating timer and looks at it again when the application
 * resumes. A connection found lost, or a resume, goes to Recover, which asks for a reconnection or
 * for a keep-alive. The reply to that keep-alive either restarts the timer or leads to a new
 * authorization.
 */
#include "requests/socket/WebSocketSupporter.h"

#include "core/game/ApplicationSignals.h"
#include "core/time/ITimerManager.h"
#include "platform/log/Log.h"

namespace tarvello {

void WebSocketSupporter::PostConstruct() {
    jSignalOnApplicationPause->AddListener(this, &WebSocketSupporter::OnApplicationPause);
}

void WebSocketSupporter::Start() {
    if (jWebSocketConnector->Connected()) RestartTimer();
}

void WebSocketSupporter::RestartTimer() {
    // The old timer goes first, or two timers would advance the same counter.
    CancelAndReset(_timer);
    _timer = jTimerManager->StartServerTimer(ITimer::Forever, {}, {this, &WebSocketSupporter::OnTickAction});
}

void WebSocketSupporter::OnTickAction() {
    // With limits of 20 and 60, ticks 1 to 20 pass unchecked, ticks 21 to 60 check the connection,
    // and the 60th sends a keep-alive and starts the count over.
    if (++_ticksCounter <= TicksWithoutChecking) return;

    if (!jWebSocketConnector->Connected()) {
        Log::Info("Reconnect Socket");
        // Starting over leaves the reconnection 20 quiet ticks before the next check.
        _ticksCounter = 0;
        Recover();
    } else if (_ticksCounter >= TicksPerSupportingCommand) {
        _ticksCounter = 0;
        jSendSupportConnectionSignal->Dispatch();
    }
}

void WebSocketSupporter::OnApplicationPause(bool paused) {
    if (!paused) Recover();
}

void WebSocketSupporter::Recover() {
    if (!jWebSocketConnector->Connected()) return jReconnectSocketSignal->Dispatch();
    jSendSupportConnectionSignal->Dispatch();
    WebSocketCallbackSignals::SupportConnection.AddOnce(this, &WebSocketSupporter::OnSupportConnection);
}

void WebSocketSupporter::OnSupportConnection(const SocketReply& reply) {
    reply.Error ? jReauthorizeSocketSignal->Dispatch() : RestartTimer();
}

}  // namespace tarvello
