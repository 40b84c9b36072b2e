#pragma once

#include <deque>

#include <gmock/gmock.h>

#include "core/game/IBuildSettings.h"
#include "core/values/KnownIds.h"
#include "platform/http/IHttpClient.h"
#include "platform/inject/Injector.h"
#include "requests/ServerCommunicator.h"
#include "support/StageTest.h"

namespace tarvello {

/// A server that answers only when the test says what.
class ScriptedHttp final : public IHttpClient {
public:
    Subscription Send(HttpRequest request, Callback<const HttpResponse&> done) override;

    std::vector<HttpRequest> Sent;
    std::deque<Callback<const HttpResponse&>> Waiting;
};

/// The real transport, operations, serializer, clock, player and awards, in city 4, against a scripted server.
class NetTest : public StageTest, protected Known {
protected:
    static constexpr int64_t LoginTime = 1'700'000'000;

    NetTest();
    ~NetTest() override { _binder.Shutdown(); }

    template <class T>
    T& Get() {
        return _binder.Get<T>();
    }

    ServerCommunicator& Server() { return static_cast<ServerCommunicator&>(Get<IServerCommunicator>()); }

    /// Lets the next request go out and every parsed answer be handed over.
    void Settle();
    void Answer(std::string body, int status = 200, HttpFields headers = {});

    /// The last one, as "METHOD path body [header=value]", unescaped and without the headers that all have.
    std::string LastRequest();

    /// Notes its arguments in `_heard`, after the name.
    template <class... Args>
    Callback<Args...> Note(std::string name = {}) {
        return {_scope, [this, name](Args... args) { _heard.push_back((name + ... + fmt::format(" {}", args))); }};
    }

    ScriptedHttp _http;
    IBuildSettings _buildSettings;
    Injector _binder{&_services};
    Scope _scope;
    std::vector<std::string> _heard;
    std::vector<int> _failures;  ///< The statuses; an asynchronous callback that threw is -1.
};

}  // namespace tarvello
