/*
 * Checks the life cycle of the commands, views and mediators that a context wires up. They write
 * short marks into one injected journal, and the tests compare its text, which fixes both what ran
 * and in which order. A signal starts its bound commands in sequence, and a command that retains
 * itself holds up the next one until it releases. TakeJournal empties the journal between checks.
 */
#include "platform/context/Context.h"

#include "platform/reactive/Timers.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

struct Journal : std::string {};
struct StartSignal : Signal<int> {};

struct Step : Command {
    void Note(std::string_view name) { *jJournal += fmt::format("{}{} ", name, *Argument); }
    Inject<Journal> jJournal{this};
    Inject<int> Argument{this};
};

struct Plain : Step {
    void Execute() override { Note("plain"); }
};

struct ReleasesFirst : Step {
    void Execute() override {
        // Released before it is retained: the late Retain must not hold up the sequence.
        Release();
        Retain();
        Note("hasty");
    }
};

struct ReleasesTwiceLater : Step {
    void Execute() override {
        Retain();
        After(1, {this, [this] {
                      Note("slow");
                      Release();
                      // The second release must not advance the sequence again.
                      Release();
                  }});
    }
};

struct Passing : Step {
    void Execute() override { Note("passing"); }
    void Teardown() override { Note("freed"); }
};

struct Service : Injectable {
    void Teardown() override { *jJournal += "-service "; }
    Inject<Journal> jJournal{this};
};

struct PanelView : View {
    void PostConstruct() override { *jJournal += GetNode().Name() + " "; }
    Inject<Journal> jJournal{this};
};

// The mark makes each instance a distinct type, so two can serve one view. OnRemove still reads
// the view and the service, so both must outlive the mediator.
template <char Mark>
struct PanelMediator : Mediator {
    void OnRegister() override { *jService->jJournal += fmt::format("+{}:{} ", Mark, Panel->GetNode().Name()); }
    void OnRemove() override { *jService->jJournal += fmt::format("-{}:{} ", Mark, Panel->GetNode().Name()); }
    Inject<PanelView> Panel{this};
    Inject<Service> jService{this};
};

class Contexts : public StageTest {
protected:
    Contexts() { _services.BindValue<Journal>(_journal); }
    std::string TakeJournal() { return std::exchange(*_journal, {}); }

    std::shared_ptr<Journal> _journal = std::make_shared<Journal>();
};

TEST_F(Contexts, ASequenceAdvancesOncePerCommandHoweverItReleases) {
    Context& context = Context::AddTo(GetScene());
    context.BindCommands<StartSignal, ReleasesFirst, ReleasesTwiceLater, Plain>(Runs::Once);
    context.Binder().BindSignals<StartSignal>();
    StartSignal& start = context.Binder().Get<StartSignal>();

    start.Dispatch(1);
    EXPECT_EQ(TakeJournal(), "hasty1 ");
    RunFor(2);
    EXPECT_EQ(TakeJournal(), "slow1 plain1 ");
    start.Dispatch(2);
    EXPECT_EQ(TakeJournal(), "");
}

TEST_F(Contexts, ACommandThatEverySignalMakesAnewIsFreedOnceItHasFinished) {
    Context& context = Context::AddTo(GetScene());
    context.BindCommands<StartSignal, Passing, ReleasesTwiceLater>();
    context.Binder().Get<StartSignal>().Dispatch(1);
    EXPECT_EQ(TakeJournal(), "passing1 ");
    RunFor(2);
    // Passing is not freed inside the dispatch, but it does not wait for the slow command either.
    EXPECT_EQ(TakeJournal(), "freed1 slow1 ");
}

TEST_F(Contexts, EarlyAndInactiveViewsAreMediatedAndClonesGetMediatorsOfTheirOwn) {
    Node& panel = Root().CreateChild("panel");
    panel.Add<PanelView>();
    Node& tab = panel.CreateChild("tab");
    tab.SetActive(false);
    tab.Add<PanelView>();
    Context& context = Context::AddTo(GetScene());
    context.Binder().BindShared<Service>();
    context.BindMediators<PanelView, PanelMediator<'a'>, PanelMediator<'b'>>();

    context.Start();
    // The child comes before its parent, and each view is set up before its mediators, which
    // follow in bound order.
    EXPECT_EQ(TakeJournal(), "tab +a:tab +b:tab panel +a:panel +b:panel ");

    tab.Destroy();
    RunFrames();
    EXPECT_EQ(TakeJournal(), "-a:tab -b:tab ");
    // Two and not four: the mediators of the original are not copied on top of the clone's own.
    EXPECT_EQ(Root().Instantiate(panel).GetAll<Mediator>().size(), 2u);
}

TEST_F(Contexts, AReloadAskedForInsideACallbackHappensOnceAfterTheFrameAndViewsGoFirst) {
    _stage.Load([](Scene& scene) {
        Context& context = Context::AddTo(scene);
        context.Binder().BindShared<Service>();
        context.BindMediators<PanelView, PanelMediator<'a'>>();
        context.BindCommands<StartSignal, ReleasesTwiceLater, Plain>();
        context.Start();
        scene.Root().CreateChild("panel").Add<PanelView>();
    });
    Context& context = *GetScene().FindSystem<Context>();
    context.Binder().Get<StartSignal>().Dispatch(1);
    TakeJournal();

    // The slow command is due at 1, so the reload at 0.5 drops it and "slow1" never appears. Two
    // requests make one reload, which starts only after the callback has written "asked".
    After(0.5, {context, [this] {
                    _stage.RequestReload();
                    _stage.RequestReload();
                    *_journal += "asked ";
                }});
    RunFor(2);

    EXPECT_EQ(TakeJournal(), "asked -a:panel -service panel +a:panel ");
}

}  // namespace
}  // namespace tarvello
