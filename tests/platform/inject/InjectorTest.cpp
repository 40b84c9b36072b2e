/*
 * Binds a few small types to an Injector and checks which instances it hands out, when it fills
 * their `Inject` members and in what order it tears them down. The types write their steps into a
 * shared `Journal`, so one string comparison shows the whole sequence. `ClockService` and
 * `Transport` need each other, which makes a cycle, while `Endless` needs a new copy of itself
 * without end.
 */
#include "platform/inject/Injector.h"

#include <gmock/gmock.h>

#include "platform/object/Signal.h"

namespace tarvello {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// A type of its own, so that the binding is for the journal and not for strings in general.
struct Journal : std::string {};
struct PingSignal : Signal<> {};
struct Transport;

struct IClockService {
    virtual ~IClockService() = default;
};

struct Request : Injectable {
    void Teardown() override { *jJournal += "-request "; }
    Inject<Journal> jJournal{this};
};

struct ClockService : IClockService, Injectable {
    void PostConstruct() override { *jJournal += "+clock "; }
    void Teardown() override { *jJournal += "-clock "; }
    Inject<Journal> jJournal{this};
    Inject<Transport> jTransport{this};
};

struct Transport : Injectable {
    void PostConstruct() override { *jJournal += "+transport "; }
    void Teardown() override { *jJournal += "-transport "; }
    Inject<Journal> jJournal{this};
    Inject<IClockService> jClock{this};
};

struct Endless : Injectable {
    Inject<Endless> jNext{this};
};

TEST(Injector, ServesACycleAndTearsItDownInReverse) {
    Journal journal;
    Injector services;
    services.BindValue<Journal>(&journal);
    std::shared_ptr<Request> survivor;
    {
        // The journal is bound only in the parent, so every `jJournal` here is found through
        // `services`, which outlives this injector.
        Injector injector{&services};
        injector.BindShared<IClockService, ClockService>();
        injector.BindShared<Transport>();

        // Asking for the clock makes the transport on the way, and that gets the clock still under
        // construction. So the transport completes first, and teardown runs backwards: request,
        // clock, transport.
        auto& clock = dynamic_cast<ClockService&>(injector.Get<IClockService>());
        EXPECT_EQ(&*clock.jTransport->jClock, &clock);
        // Still held after the injector is gone, yet torn down with it: holding the pointer keeps
        // the memory, not the services.
        survivor = injector.Create<Request>();
    }
    EXPECT_EQ(journal, "+transport +clock -request -clock -transport ");
    EXPECT_FALSE(survivor->GetLifetime().IsAlive()) << "nothing may call into an object whose services are gone";
}

TEST(Injector, FreshNamedAndValueBindingsGiveWhatTheyPromise) {
    Journal journal;
    Request asIs, filled;
    Injector injector;
    injector.BindValue<Journal>(&journal);
    // Bound by its base class, so callers see an `Injectable` and each request makes a new
    // `Request`.
    injector.BindFresh<Injectable, Request>("fresh");
    injector.BindValue<Request>(&asIs, "as is");
    injector.BindFilledValue<Request>(&filled, "filled");
    injector.BindSignals<PingSignal>();
    const PingSignal* ping = &injector.Get<PingSignal>();
    // Binding the same signal again must keep the existing one, or listeners already added would
    // be cut off.
    injector.BindSignals<PingSignal>();

    EXPECT_EQ(&injector.Get<PingSignal>(), ping);
    EXPECT_FALSE(injector.Get<Request>("as is").jJournal);
    // Binding alone fills nothing; the members are set when the value is first asked for, as the
    // next line shows.
    EXPECT_FALSE(filled.jJournal);
    EXPECT_TRUE(injector.Get<Request>("filled").jJournal);

    auto first = injector.GetInstance<Injectable>("fresh");
    const auto sibling = injector.GetInstanceAs<Request>(first->ClassId());
    // The instance made here is dropped at the end of the statement, which accounts for the single
    // "-request " below.
    EXPECT_NE(first, injector.GetInstance<Injectable>("fresh"));
    EXPECT_NE(first, sibling);
    EXPECT_EQ(journal, "-request ");
}

TEST(Injector, MistakesAreErrorsThatNameTheTypes) {
    Injector injector;
    injector.BindShared<Transport>();
    injector.BindFresh<Request>("named");
    injector.BindFresh<Endless>();
    const auto fails = [](const char* text) { return ThrowsMessage<InjectionError>(HasSubstr(text)); };

    // `jJournal` is declared before `jClock`, so the missing journal is what gets reported,
    // together with the type that wanted it.
    EXPECT_THAT([&] { injector.Get<Transport>(); }, fails("Nothing is bound to Journal, which Transport injects"));
    // `Request` is bound only under a name, and a lookup without one does not fall back on it.
    EXPECT_THAT([&] { injector.GetInstance<Request>(); }, fails("Nothing is bound to Request"));
    EXPECT_THAT([&] { injector.BindFresh<Transport>(); }, fails("Transport is bound twice"));
    EXPECT_THAT([&] { injector.BindValue<Journal>(std::shared_ptr<Journal>{}); }, fails("an empty value"));
    EXPECT_THAT([&] { injector.GetInstance<Endless>(); }, fails("Endless injects itself"));
}

}  // namespace
}  // namespace tarvello
