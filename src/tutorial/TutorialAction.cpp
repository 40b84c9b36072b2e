/*
 * Runs one action of a tutorial script from set-up to clean-up. Init and the chained setters store
 * what to highlight, where the camera goes and what the dialog says; Activate applies this and
 * calls Begin, DoCompleteAction marks the action as done, and Deactivate releases what it held.
 * Listeners may end the action in the middle of Activate, so _whileWaiting is the shared sign that
 * it's still waiting, and it also bounds the search for late targets. LayVeil derives the veil
 * from the current target, the pause and the blocking flag, so a change to these shows once it
 * runs again.
 */
#include "tutorial/TutorialAction.h"

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationMLS.h"
#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Button.h"
#include "platform/object/ClassName.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/veil/TutorialCanvas.h"
#include "tutorial/veil/TutorialLookAtPanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PaymentPopups.h"

namespace tarvello {

namespace {

// The log line in TryFindObject spells this number out, so the two have to change together.
constexpr double RetrySeconds = 0.5;

std::string Localized(std::string_view key) {
    if (key.empty()) return {};
    std::string text = LocalizationUtils::LocalizeL2(key);
    // An empty result or the key itself counts as untranslated, and then the second source is
    // asked.
    return text.empty() || text == key ? LocalizationMLS::GetText(key) : text;
}

// Picks the veil by where the target lives. A map object has its own kind; no target at all, or
// one on an overlay canvas, gets the overlay; a target on another canvas or on none gets the
// world-space kind.
TypeId VeilPanelFor(const Node* target) {
    if (target && target->Get<MapObjectView>()) return TypeId::Of<TutorialLookAtMapObject>();
    const Canvas* canvas = target ? Canvas::RootOf(*target) : nullptr;
    const bool isOnScreen = !target || (canvas && canvas->Mode() == CanvasMode::Overlay);
    return isOnScreen ? TypeId::Of<TutorialLookAtControllerOverlay>()
                      : TypeId::Of<TutorialLookAtControllerWorldSpace>();
}

}  // namespace

TutorialAction& TutorialAction::Init(Node* target, bool block, const tarvello::VeilParams& veil) {
    IsCompleted = IsCameraSet = IsDialogEnabled = false;
    Dialog.TextKey.clear();
    return SetHighlight(target, block, veil);
}

TutorialAction& TutorialAction::Init(ObjectFinder finder, bool block, const tarvello::VeilParams& veil) {
    // The cast selects the Node overload. The finder is stored after that call, since SetHighlight
    // inside it overwrites GetObjectToHighlight.
    Init(static_cast<Node*>(nullptr), block, veil);
    GetObjectToHighlight = std::move(finder);
    return *this;
}

TutorialAction& TutorialAction::SetHighlight(Node* target, bool block, const tarvello::VeilParams& veil,
                                             ObjectFinder finder) {
    ObjectToHighlight = target;
    GetObjectToHighlight = std::move(finder);
    _blockOtherElements = block;
    VeilParams = veil;
    return *this;
}

TutorialAction& TutorialAction::SetDependencyWithAction(std::function<bool()> test) {
    ParentFunc = std::move(test);
    return *this;
}

TutorialAction& TutorialAction::SetInputState(InputActionType kinds) {
    InputState = {kinds};
    return *this;
}

TutorialAction& TutorialAction::LockBuildings(tarvello::MapObjectView* except) {
    IsBuildingsNotInteractable = true;
    InteractableBuilding = except;
    return *this;
}

TutorialAction& TutorialAction::SetCamera(Vector2F groundPoint, float zoom, float speed) {
    IsCameraSet = true;
    TargetCameraPos = groundPoint;
    TargetCameraZoom = zoom;
    // A negative speed means the default, while 0 is kept. SetCameraInSector differs: there 0 also
    // gives the default.
    TargetCameraSpeed = speed < 0 ? DefaultSpeed : speed;
    return *this;
}

TutorialAction& TutorialAction::SetCamera(const IMapObject& object, float zoom, float speed) {
    return SetCamera(jGameCamera->GetMapObjectPosition(object), zoom, speed);
}

TutorialAction& TutorialAction::SetCameraInSector(Vector2F cell, BusinessSectorsTypes sector, float zoom, float speed) {
    Vector2F point = cell;
    if (const CityMapView* map = jGameManager->GetMapView(sector)) {
        const Vec3 origin = map->GetNode().Position();
        // Takes the cell from the map's origin in the ground plane, x and z. With the origin at x
        // 10 and z 20 and a scale of 2, cell (3, 4) becomes (16, 28). Without a map view the cell
        // is used as the point unchanged.
        point = Vector2F{origin.x, origin.z} + cell * jCityMapSettings->GridCellScale;
    }
    return SetCamera(point, zoom > 0 ? zoom : DefaultZoom, speed > 0 ? speed : DefaultSpeed);
}

TutorialAction& TutorialAction::SetDialog(const Tutorial::DialogData& dialog) {
    IsDialogEnabled = true;
    Dialog.TextKey = dialog.DialogText;
    Dialog.CharacterToShow = dialog.CharacterToShow;
    Dialog.Position = dialog.DialogPosition;
    Dialog.CharacterExpression = dialog.CharacterExpression;
    Dialog.ShowFade = dialog.UseDarkness;
    // DialogData brings no callback and no choice of message box, so the values already set are
    // passed back in and survive.
    return SetDialogAcceptButtons(dialog.ShowAcceptButtons, dialog.AcceptButtonText, dialog.DeclineButtonText,
                                  Dialog.AcceptResult, Dialog.UseMessageBoxPopup);
}

TutorialAction& TutorialAction::SetDialogButton(bool enabled, std::string_view text, bool isRewardType) {
    Dialog.ButtonEnabled = enabled;
    Dialog.ButtonText = Localized(text);
    Dialog.ButtonIsReward = isRewardType;
    return *this;
}

TutorialAction& TutorialAction::SetDialogAcceptButtons(bool enabled, std::string_view acceptText,
                                                       std::string_view declineText, Callback<bool> result,
                                                       bool useMessageBox) {
    Dialog.ShowAcceptButtons = enabled;
    Dialog.AcceptButtonText = Localized(acceptText);
    Dialog.DeclineButtonText = Localized(declineText);
    Dialog.AcceptResult = std::move(result);
    Dialog.UseMessageBoxPopup = useMessageBox;
    return *this;
}

TutorialAction& TutorialAction::AddActivateListener(std::function<void()> listener) {
    OnActivate.AddListener(this, std::move(listener));
    return *this;
}

TutorialAction& TutorialAction::AddCompleteListener(std::function<void()> listener) {
    OnComplete.AddListener(this, std::move(listener));
    return *this;
}

bool TutorialAction::PreActivateIsCompletedCheck() {
    // Tells the script that the action needn't run, either because the test it depends on holds or
    // because its own goal has been reached.
    return (ParentFunc && ParentFunc()) || IsAlreadyDone();
}

void TutorialAction::Activate() {
    Logging::Log(LoggingChannel::Tutorial, fmt::format("TutorialAction is started <b>[{}]</b>", ClassNameOf(*this)));
    if (IsCompleted) return;

    // Any listener may complete the action, or end its step.
    const Lifetime waiting = _whileWaiting.GetLifetime();
    OnActivate.Dispatch();
    if (!waiting.IsAlive()) return;

    // A target is sought just for actions that block the rest of the screen. If it isn't there
    // yet, the action still goes on to Begin and the search repeats by timer.
    if (_blockOtherElements && !ObjectToHighlight && GetObjectToHighlight) TryFindObject();
    MoveCamera();
    LayVeil();
    jControls->SetMapInput(InputState);
    if (IsBuildingsNotInteractable) {
        // The general lock comes first and the one exception after it, so the lock can't take the
        // exception back.
        jControls->SetBuildingsInteractable(false);
        if (InteractableBuilding) InteractableBuilding->Interactable = true;
    }
    jControls->SetAttentionsInteractable(IsAttentionsInteractable);

    OnActivateCompleted.Dispatch();
    // Checked again, since listeners of this second signal may end the action as well. Begin must
    // not run after that.
    if (!waiting.IsAlive()) return;
    // Set before Begin, so that an action deactivated from within Begin still gets its End.
    _hasBegun = true;
    Begin();
}

void TutorialAction::DoCompleteAction(bool isCancel) {
    const std::string name = ClassNameOf(*this);
    if (IsCompleted) {
        return Logging::LogError(LoggingChannel::Tutorial,
                                 fmt::format("TutorialAction {} already complete. Can't complete it twice.", name));
    }
    Logging::Log(LoggingChannel::Tutorial, fmt::format("TutorialAction: <b>{}</b> is completed", name));
    // Marked before the signals go out, so a listener that completes the action again meets the
    // check above instead of a second round.
    IsCompleted = true;
    // Ends the repeated search for a target, and makes an Activate that is still on the stack
    // return after its current signal.
    _whileWaiting.Reset();
    OnComplete.Dispatch();
    // A cancelled action still runs its OnComplete listeners, but the tutorial isn't told that it
    // was completed.
    if (!isCancel) jTutorialActionComleteSignal->Dispatch(*this);
}

void TutorialAction::Deactivate() {
    _whileWaiting.Reset();
    // Pairs End with Begin: an action that never began gets no End, and a second Deactivate
    // doesn't repeat it.
    if (std::exchange(_hasBegun, false)) End();
    OnDeactivate.Dispatch();
    // Removed after the last dispatch, so OnDeactivate listeners still run once. Whoever activates
    // the action again has to add its listeners anew.
    for (Signal<>* event : {&OnActivate, &OnActivateCompleted, &OnComplete, &OnDeactivate}) event->RemoveAllListeners();

    jControls->SetBuildingsInteractable(true);
    HideLookers();
    ObjectToHighlight = nullptr;
    GetObjectToHighlight = nullptr;
    jConstructConfirmPanelModel->isCancelButtonEnabled.Set(true);
}

void TutorialAction::SwitchHighlight(Node* target, bool block, const tarvello::VeilParams& veil) {
    // Unlike SetHighlight alone, this takes effect at once on an action that is already running.
    SetHighlight(target, block, veil);
    LayVeil();
}

void TutorialAction::SetPaused(bool paused) {
    _isPaused = paused;
    // The target is kept during the pause, so the same call brings the veil back afterwards.
    LayVeil();
}

void TutorialAction::HideLookers() {
    jTutorialPanelProvider->Hide();
}

bool TutorialAction::HasLostItsTarget() const {
    const TutorialLookAtPanelView* veil = jTutorialPanelProvider->ActivePanel();
    // An action that is done, was never given a target or shows no veil at the moment has nothing
    // to lose. This covers a pause, in which LayVeil hides the veil.
    if (IsCompleted || !ObjectToHighlight.WasGiven() || !veil) return false;
    // Lost means that the target is gone, is hidden along with a parent, or lies where the veil's
    // hole can't be reached.
    return !ObjectToHighlight || !ObjectToHighlight->IsActiveInHierarchy() || veil->IsHoleOutOfReach();
}

std::string TutorialAction::ToString() const {
    return ClassNameOf(*this);
}

void TutorialAction::MoveCamera() {
    if (IsCameraSet)
        jGameCamera->ZoomTo(TargetCameraPos, CameraSwipeMode::Fly, TargetCameraZoom, TargetCameraSpeed, true);
}

void TutorialAction::HideDialog() {
    if (jUIManager->IsViewVisible<DialogPanelView>()) jHideWindowSignal->Hide<DialogPanelView>();
}

void TutorialAction::HideLookersAndDialog() {
    HideLookers();
    HideDialog();
}

void TutorialAction::LeadThroughPurchases() {
    Listen(*jPopupOpenedSignal, [this](BasePopupView& popup) {
        const auto* shortage = dynamic_cast<NotEnoughResourcesPopupView*>(&popup);
        const auto* payment = dynamic_cast<PurchaseByPremiumPopupView*>(&popup);
        if (!shortage && !payment) return;
        // The popup's own buttons decline it, and no touch beside it.
        if (const Node* backdrop = popup.GetNode().Find("backdrop"))
            backdrop->Require<Button>().LockWhile(WhileWaiting());
        // Has to be set before the switch, because LayVeil passes it on to the new veil.
        IsLookerCollidersActive = false;
        SwitchHighlight(&(shortage ? shortage->BuyButton() : payment->YesButton()).GetNode());
    });
}

void TutorialAction::TryFindObject() {
    if (!GetObjectToHighlight) return;
    if (Node* found = GetObjectToHighlight()) {
        ObjectToHighlight = found;
        // The veil is laid before the hook runs, so OnFoundObjectToHighlight finds the target
        // already highlighted.
        LayVeil();
        return OnFoundObjectToHighlight(*found);
    }
    Logging::Log(LoggingChannel::Tutorial, "Try to get object to focus was failed; Next try after 0.5 seconds");
    // Tied to _whileWaiting, so the retries end as soon as the action is completed or deactivated.
    AfterReal(RetrySeconds, {_whileWaiting, this, &TutorialAction::TryFindObject});
}

void TutorialAction::LayVeil() {
    // An action with neither target nor finder still gets its veil. One whose finder has found
    // nothing yet gets none until TryFindObject succeeds.
    const bool isTargetMissing = !ObjectToHighlight && GetObjectToHighlight;
    if (_isPaused || !_blockOtherElements || isTargetMissing) return HideLookers();
    jTutorialPanelProvider->Show(VeilPanelFor(ObjectToHighlight.Get()),
                                 {ObjectToHighlight, VeilParams, IsLookerCollidersActive});
}

}  // namespace tarvello
