/*
 * Drives the socket code from three sides: a service talking to a loopback peer, the text handler
 * given frames directly, and the supporter moved along by dispatched ticks. Results are read from
 * the frames the peer received, the signals noted in _heard and the errors in _log. The connection
 * test depends on its order: the service is bound before the commands are created, and it gets its
 * address and connects before the login runs.
 */
#include "core/game/ApplicationSignals.h"
#include "core/time/ITimer.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/services/ICityTaxesService.h"
#include "net/NetTest.h"
#include "requests/socket/SocketCommands.h"
#include "requests/socket/TextMessageHandler.h"
#include "requests/socket/WebSocketService.h"
#include "requests/socket/WebSocketSupporter.h"
#include "support/WebSocketPeer.h"

namespace tarvello {

namespace {

using namespace websocket_peer;
using namespace WebSocketSendSignals;
using testing::ElementsAre;

// Updates is what the connection test waits on, as the sign that the pushed player change has been
// taken in.
struct CountingTaxes final : ICityTaxesService {
    void Init() override {}
    void Dispose() override {}
    const CityTaxes& GetCityTaxes() const override { return Taxes; }
    void Collect(Callback<int>) override {}
    void Update() override { ++Updates; }
    void LoadNewTaxes(Callback<>) override {}

    CityTaxes Taxes;
    int Updates = 0;
};

// The test flips IsUp by hand. Connect does nothing, so a wish to reconnect shows only as a
// signal.
struct SwitchedConnector final : IWebSocketConnector {
    bool Connected() override { return IsUp; }
    void Create(const std::string&) override {}
    void Connect() override {}
    void Ping() override {}

    bool IsUp = true;
};

class Socket : public NetTest {
protected:
    Socket() {
        _binder.BindValue<ICityTaxesService>(&_taxes);
        _binder.BindShared<ITextMessageHandler, TextMessageHandler>();
        _binder.BindShared<IWebSocketSupporter, WebSocketSupporter>();
        _binder.BindSignals<SendSupportConnectionSignal, ReconnectSocketSignal, ReauthorizeSocketSignal>();
    }

    // Sleeps a millisecond between tries because the peer answers in real time. After 5000 tries
    // it returns without failing, so the expectations that follow have to notice what did not
    // arrive.
    void Await(const std::function<bool()>& condition) {
        for (int tries = 0; !condition() && tries < 5000; ++tries) {
            Settle();
            usleep(1000);
        }
    }

    CountingTaxes _taxes;
};

TEST_F(Socket, LogsInKeepsAliveAndAppliesAPushedChange) {
    std::vector<std::string> received;
    LoopbackPeer peer([&](LoopbackPeer& client) {
        AcceptHandshake(client);
        // Each round takes two frames from the client: the first is sent back as a Pong, and the
        // one after it is recorded as the message.
        for (int message = 0; message < 2; ++message) {
            WriteFrame(client, Pong, ReadFrame(client));
            received.push_back(ReadFrame(client));
        }
        WriteFrame(client, Text, R"({"action":"/v1/user/ping","error":"expired","access-token":"t1"})");
        WriteFrame(client, Text, R"({"model":"app\\model\\Player","fullDocument":{"city":{"name":"Ash"}}})");
        client.Read(1);
    });

    auto service = _binder.Create<WebSocketService>();
    _binder.BindValue<IWebSocketConnector>(service.get());
    _binder.BindValue<IWebSocketSender>(service.get());
    // The service is bound by now but has not been given an address through Create, so the command
    // has to throw.
    EXPECT_THROW(_binder.Create<ConnectSocketCommand>()->Execute(), std::invalid_argument) << "it has no address";

    service->OnSocketOpen.AddListener(Note("open"));
    service->Create(peer.Address("ws"));
    service->Connect();
    Await([&] { return !_heard.empty(); });

    // Both values must be set before the commands run: the token is expected in both frames, the
    // player id 42 in the keep-alive.
    Server().AccessToken = "t1";
    Get<IPlayerProfile>().Id = Id_IPlayerProfile{42};
    const auto login = _binder.Create<AuthSocketCommand>();
    const auto keepAlive = _binder.Create<SupportConnectionCommand>();
    // The keep-alive starts from the login's completion callback, which fixes the order of the two
    // recorded messages.
    login->Run({_scope, [&] { keepAlive->Run({}); }});
    Await([&] { return _taxes.Updates > 0; });
    service.reset();
    peer.Finish();

    EXPECT_THAT(received,
                ElementsAre(R"({"data":"{\"type\":\"android\",\"device_id\":\"\"}","uri":"/v1/auth/login",)"
                            R"("method":"POST","access-token":"t1"})",
                            R"({"uri":"/v1/user/ping","player-id":"42","method":"POST","access-token":"t1"})"));
    EXPECT_TRUE(_log.TakeError("Action /v1/user/ping expired"));
    // The expired answer carried the token, so logging that frame as it came would fail here.
    EXPECT_EQ(_log.Count("t1"), 0);
    EXPECT_EQ(Get<IUserCity>().CityName, "Ash");
}

TEST_F(Socket, AFrameOfNoUseIsOnlyLogged) {
    // The third frame has an action, but the handler goes by the first property, which is status.
    // The last one is well-formed JSON with a model the handler does not know.
    for (const auto& [frame, complaint] : {std::pair{"{}", "no properties"},
                                           {"[1", "cant be parsed"},
                                           {R"({"status":true,"action":"/v1/user/ping"})", "firstPropertyName status"},
                                           {R"({"model":"Other","fullDocument":{}})", "cant be parsed"}}) {
        Get<ITextMessageHandler>().Handle(frame);
        EXPECT_TRUE(_log.TakeError(complaint)) << frame;
    }
}

TEST_F(Socket, TheSupporterAsksForWhatTheConnectionNeeds) {
    SwitchedConnector connector;
    _binder.BindValue<IWebSocketConnector>(&connector);
    int64_t tick = 0;
    Get<SendSupportConnectionSignal>().AddListener(_scope, [&] { Note<int64_t>("keep-alive")(tick); });
    Get<ReconnectSocketSignal>().AddListener(_scope, [&] { Note<int64_t>("reconnect")(tick); });
    Get<ReauthorizeSocketSignal>().AddListener(Note("login"));
    // The tick is raised before it is dispatched, so the listeners above note the very second
    // being handled.
    const auto tickTo = [&](int last) {
        while (tick < last) Get<ServerTimeTickSignal>().Dispatch(LoginTime + ++tick);
    };

    // The second Start must change nothing: a doubled subscription would show as two keep-alives
    // at 60.
    Get<IWebSocketSupporter>().Start();
    Get<IWebSocketSupporter>().Start();
    tickTo(120);
    // From here the expected signals are reconnects every 21 ticks: 120 + 21 = 141, then 162. The
    // next would be due at 183, after the last tick.
    connector.IsUp = false;
    tickTo(165);
    connector.IsUp = true;
    // Coming back from a pause asks for a keep-alive at once, at 165, without waiting for a full
    // minute to pass.
    Get<SignalOnApplicationPause>().Dispatch(false);
    Get<ITextMessageHandler>().Handle(R"({"action":"/v1/user/ping","error":"expired"})");

    EXPECT_THAT(_heard, ElementsAre("keep-alive 60", "keep-alive 120", "reconnect 141", "reconnect 162",
                                    "keep-alive 165", "login"));
}

}  // namespace

}  // namespace tarvello
