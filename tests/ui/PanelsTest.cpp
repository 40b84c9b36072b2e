/*
 * Runs the panel and popup managers on a small screen with two panel templates. A signal asks for
 * a window, its mediator receives the number sent along, and each showing and hiding is noted in a
 * shared journal. The tests run the clock past the half-second effects of the shop panel and
 * compare the journal, which also proves the order of events. Bindings have to be in place before
 * the context starts.
 */
#include "core/logging/Debug.h"
#include "platform/context/Context.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"
#include "ui/framework/UIManager.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIMediatorContainer.h"
#include "ui/popups/PopupView.h"
#include "ui/popups/PopupsManager.h"

namespace tarvello {

namespace {

// A type of its own, so that the injector can tell the journal from any other string.
struct Journal : std::string {};

/// Takes half a second, either way.
struct SlowEffect : BaseSpecialEffect {
    void OnUpdate() override {
        // At 60 frames a second, 30 updates make half a second. The count falls back to zero on an
        // update while the effect is not playing.
        Elapsed = IsPlaying() ? Elapsed + 1 : 0;
        if (Elapsed >= 30) Stop();
    }
    int Elapsed = 0;
};

struct ShopView : UIPanelView {};
struct NoteView : UIPanelView {};
// Has a mediator below but is neither registered as a component nor given a template, so a request
// for it has to fail.
struct LostView : UIPanelView {};
REGISTER_COMPONENTS(SlowEffect, ShopView, NoteView);

template <class T>
struct NotingMediator : UIMediator<T> {
    void Show(const WindowParameter& parameter) override {
        // Stored before the base class shows the view, so that a note made during that call
        // carries the new number. The parameter must hold an int.
        Number = *parameter.Get<int>();
        UIMediator<T>::Show(parameter);
    }
    // Writes a sign, the first letter of the view's type and the number: ShopView shown with 2
    // gives "+S2 ".
    void OnShown() override { *jJournal += fmt::format("+{}{} ", TypeId::Of<T>().Name()[0], Number); }
    void OnHidden() override { *jJournal += fmt::format("-{}{} ", TypeId::Of<T>().Name()[0], Number); }

    Inject<Journal> jJournal{this};
    int Number = 0;
};

class Panels : public DriverTest {
protected:
    Panels() {
        Logging::Initialize(LoggingChannel::Debug, {});
        // The inactive box holds the two panel templates and also serves as the parent of cached
        // panels; shown panels go into the box named open. Only the shop has show and hide
        // effects, and both use the same slow one.
        Root().Instantiate(*Service<TemplateLibrary>().Build(R"(
            <Canvas id="screen">
              <UIManager PrefabLinks="#closed" OverlayCanvasTransform="#screen" HudPanelParent="#open"
                         BalancePanelParent="#open" ActiveUIParent="#open" CachedUIParent="#closed" FlyingPanel="#open"/>
              <UIMediatorContainer/>
              <Box id="closed" active="false">
                <UIPrefabLinks PrefabLinks="#shop #note"/>
                <Box id="shop">
                  <ShopView IsAutoClosing="true"/>
                  <SlowEffect id="slow"/>
                  <UIPanelShowEffect SubEffects="#slow"/>
                  <UIPanelHideEffect SubEffects="#slow"/>
                </Box>
                <Box id="note"><NoteView OpenMode="Simple"/></Box>
              </Box>
              <Box id="open"/>
              <Box anchor="Fill"><PopupsManager PopupList="@popups/Message"/></Box>
            </Canvas>)",
                                                             "screen.xml"));

        Injector& binder = _context.Binder();
        binder.BindValue<Journal>(&_journal);
        binder.BindShared<IDebug, Debug>();
        binder.BindShared<UIFilter>();
        binder.BindFilledValue<IUIManager>(&Manager());
        binder.BindValue<IPopupManager>(&Find<PopupsManager>());
        binder.BindSignals<ShowWindowSignal, HideWindowSignal, WindowOpenedSignal, WindowClosedSignal,
                           WindowFailedSignal, SignalOnShownPanel, SignalOnHidePanel, SetWindowLastSiblingSignal,
                           PopupOpenedSignal, PopupClosedSignal>();
        _context.BindMediators<UIMediatorContainer, NotingMediator<ShopView>, NotingMediator<NoteView>,
                               NotingMediator<LostView>>();
        _context.Start();
    }

    // The body of a destructor runs before the members are destroyed, so the journal still exists
    // while the screen is replaced by an empty scene.
    ~Panels() override { Load({}); }

    template <class T>
    void Show(int number) {
        _context.Binder().Get<ShowWindowSignal>().Show<T>(number);
    }

    IUIManager& Manager() { return Find<UIManager>(); }
    // Empties the journal as it is read, so each check sees only what happened since the last one.
    std::string TakeJournal() { return std::exchange(_journal, {}); }

    Journal _journal;
    Context& _context = Context::AddTo(GetScene());
};

TEST_F(Panels, ASoloPanelClosesTheOthersAndAClosedOneIsReused) {
    Show<NoteView>(1);
    const UIView* note = Manager().GetActiveView<NoteView>();
    Show<ShopView>(2);
    Show<NoteView>(3);
    // No frame has been run yet, so "+S2" is noted at the start of the shop's show effect, before
    // the panel counts as visible. The note opens in Simple mode and closes nothing, hence no
    // "-S2".
    EXPECT_EQ(TakeJournal(), "+N1 -N1 +S2 +N3 ");
    // The same address as before the note was closed: the old view was shown again and no second
    // one made.
    EXPECT_EQ(Manager().GetActiveView<NoteView>(), note);
    EXPECT_FALSE(Manager().GetActiveView<ShopView>()->Visible());

    RunFor(1);
    Manager().HideLastActivePanel();
    // The hide effect has only begun, so the shop still counts as visible, and "-S2" comes within
    // the second that follows. The note remains the one active panel.
    EXPECT_TRUE(Manager().IsViewVisible<ShopView>());
    RunFor(1);
    EXPECT_EQ(TakeJournal(), "-S2 ");
    EXPECT_EQ(Manager().ActiveUi().size(), 1u);
}

TEST_F(Panels, HidingWhileShowingClosesAndShowingWhileHidingReopens) {
    Show<ShopView>(1);
    // The show effect is still playing, yet the panel closes and its hiding is noted once.
    Manager().HideAll();
    RunFor(1);
    EXPECT_EQ(TakeJournal(), "+S1 -S1 ");

    Show<ShopView>(2);
    RunFor(1);
    Manager().HideAll();
    Show<ShopView>(3);
    // Long enough for the rest of the hide effect and a full show effect, half a second each.
    RunFor(2);
    EXPECT_EQ(TakeJournal(), "+S2 -S2 +S3 ");
    EXPECT_TRUE(Manager().GetActiveView<ShopView>()->Visible());
}

TEST_F(Panels, OneWithoutATemplateOrAMediatorIsLoggedAndTheGameGoesOn) {
    Show<LostView>(1);
    // This type has no mediator at all, while LostView has one but no template. The note opened
    // next shows that neither failure stops later requests.
    Show<UIView>(1);
    Show<NoteView>(2);

    EXPECT_EQ(TakeJournal(), "+N2 ");
    EXPECT_TRUE(Logged().TakeError("LostView"));
    EXPECT_TRUE(Logged().TakeError("There is no such type of panel tarvello::UIView"));
}

TEST_F(Panels, APopupAnswersOnceWhenClosedAndMayBeOpenedAgainFromItsCallback) {
    IPopupManager& popups = Find<PopupsManager>();
    const Scope owner;
    BasePopupSettings question;
    question.ConfirmButtonText = "Sure";
    question.CancelButtonText = "Never";
    // Makes a callback that appends its word to the journal and is bound to the owner's scope.
    const auto note = [&](const char* what) { return Callback<>{owner, [this, what] { _journal += what; }}; };
    popups.AllPopupsClosed.AddListener(note("none "));

    popups.Show(question, note("replaced "), {});
    // Takes the place of the first question, whose "replaced " never reaches the journal. Its own
    // confirm callback opens the third popup, so one has to be active right after the click on
    // Sure.
    popups.Show(question, {owner, [&] { popups.Show(question, note("yes "), note("no ")); }}, {});
    RunFor(1);
    ClickText("Sure");
    EXPECT_TRUE(popups.IsPopupActive<PopupView>());
    RunFor(1);
    ClickText("Never");

    // The last "none " stands before "no ", so the signal that all popups are closed precedes the
    // callback of the answer.
    EXPECT_EQ(TakeJournal(), "none none no ");
    EXPECT_TRUE(popups.HasNoActivePopup());
}

}  // namespace

}  // namespace tarvello
