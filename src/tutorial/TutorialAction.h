#pragma once

#include <functional>
#include <optional>

#include "client/input/InputState.h"
#include "core/values/Vector2F.h"
#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"
#include "tutorial/dialog/DialogData.h"
#include "tutorial/veil/VeilParams.h"

namespace tarvello {

class Button;
class IGameCamera;
class IGameManager;
class IPopupManager;
class IUIManager;
class MapObjectView;
class TutorialControls;
class TutorialMapObjects;
class TutorialPanelsProvider;
struct ConstructConfirmPanelModel;
struct HideWindowSignal;
struct ICityMapSettings;
struct PopupOpenedSignal;
struct ShowWindowSignal;
struct TutorialActionCompleteSignal;

/// Finds an object that may not exist yet.
using ObjectFinder = std::function<Node*()>;

/// One thing that a lesson waits for. Meanwhile it may show a dialog, move the camera, lay the veil over all but one
/// object, and narrow the map's input. It runs once, and belongs to its step.
///
/// A subclass overrides `IsAlreadyDone` and `Begin`, and names `WhileWaiting` as the owner of all that it starts.
class TutorialAction : public Injectable {
public:
    static constexpr float DefaultZoom = 9;
    static constexpr float DefaultSpeed = 3;

    // Setting it up. With `block` and no target, the veil covers the whole screen.

    /// Also forgets the camera and the dialog.
    TutorialAction& Init(Node* target, bool block, const tarvello::VeilParams& veil = {});
    TutorialAction& Init(ObjectFinder finder, bool block, const tarvello::VeilParams& veil = {});
    TutorialAction& SetHighlight(Node* target, bool block, const tarvello::VeilParams& veil = {},
                                 ObjectFinder finder = {});

    /// The action is passed over if the test holds when its turn comes.
    TutorialAction& SetDependencyWithAction(std::function<bool()> test);

    /// Without this, the map takes no input at all.
    TutorialAction& SetInputState(InputActionType kinds);

    /// No building but that one, if any, answers a touch.
    TutorialAction& LockBuildings(tarvello::MapObjectView* except = nullptr);

    TutorialAction& SetCamera(Vector2F groundPoint, float zoom = DefaultZoom, float speed = DefaultSpeed);
    TutorialAction& SetCamera(const IMapObject& object, float zoom = DefaultZoom, float speed = DefaultSpeed);
    TutorialAction& SetCameraInSector(Vector2F cell, BusinessSectorsTypes sector, float zoom = DefaultZoom,
                                      float speed = DefaultSpeed);

    // Their texts are terms.
    TutorialAction& SetDialog(const Tutorial::DialogData& dialog);
    TutorialAction& SetDialogButton(bool enabled, std::string_view text, bool isRewardType);
    TutorialAction& SetDialogAcceptButtons(bool enabled, std::string_view acceptText, std::string_view declineText,
                                           Callback<bool> result, bool useMessageBox);

    // The listeners end with the action.
    TutorialAction& AddActivateListener(std::function<void()> listener);
    TutorialAction& AddCompleteListener(std::function<void()> listener);

    // Running it

    bool PreActivateIsCompletedCheck();
    void Activate();
    void DoCompleteAction(bool isCancel = false);
    void Deactivate();

    void SwitchHighlight(Node* target, bool block = true, const tarvello::VeilParams& veil = {});
    void HideLookers();

    /// While it is paused, it lays no veil.
    void SetPaused(bool paused);

    /// The player cannot reach what the veil is around, and so cannot go on.
    virtual bool HasLostItsTarget() const;

    virtual std::string ToString() const;

    Signal<> OnActivate;           ///< Before anything is shown.
    Signal<> OnActivateCompleted;  ///< Once the veil and the input are set.
    Signal<> OnComplete;
    Signal<> OnDeactivate;  ///< At its end, also when that comes before the completion.

    bool IsCompleted = false;
    Ref<Node> ObjectToHighlight;
    ObjectFinder GetObjectToHighlight;
    tarvello::VeilParams VeilParams;
    bool IsLookerCollidersActive = true;  ///< The veil around the hole catches touches.
    tarvello::InputState InputState;
    std::function<bool()> ParentFunc;

    bool IsBuildingsNotInteractable = false;
    Ref<tarvello::MapObjectView> InteractableBuilding;
    bool IsAttentionsInteractable = false;

    // What it is about.
    Ref<tarvello::MapObjectView> MapObjectView;
    BusinessSectorsTypes SectorID = BusinessSectorsTypes::Global;

    bool IsDialogEnabled = false;
    Replics::DialogData Dialog;

    bool IsCameraSet = false;
    Vector2F TargetCameraPos;
    float TargetCameraZoom = 0;
    float TargetCameraSpeed = -1;

protected:
    virtual bool IsAlreadyDone() { return false; }

    /// Starts waiting, once the veil and the input are set. It does not run for an action that is complete by then.
    virtual void Begin() {}

    /// Undoes what `Begin` did, for an action that has begun, however it ends.
    virtual void End() {}
    virtual void OnFoundObjectToHighlight(Node&) {}

    /// Ends at the completion or the deactivation, whichever is first.
    const Scope& WhileWaiting() const { return _whileWaiting; }

    /// Listens while the action waits.
    template <class SignalClass, class Handler>
    Subscription Listen(SignalClass& signal, Handler handler) {
        return signal.AddListener(_whileWaiting, std::move(handler));
    }

    /// The next dispatch of the signal completes the action.
    template <class SignalClass>
    void CompleteOn(SignalClass& signal) {
        Listen(signal, [this] { DoCompleteAction(); });
    }

    void MoveCamera();
    void HideDialog();
    void HideLookersAndDialog();

    bool IsPaused() const { return _isPaused; }

    /// Points at the button that pays, whenever a popup offers to buy what is missing. The player may decline.
    void LeadThroughPurchases();

    Inject<IGameManager> jGameManager{this};
    Inject<IUIManager> jUIManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<TutorialControls> jControls{this};
    Inject<TutorialMapObjects> jTutorialMapObjects{this};
    Inject<ConstructConfirmPanelModel> jConstructConfirmPanelModel{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<HideWindowSignal> jHideWindowSignal{this};
    Inject<PopupOpenedSignal> jPopupOpenedSignal{this};

private:
    friend class TutorialViewBase;

    void TryFindObject();
    void LayVeil();

    Inject<IGameCamera> jGameCamera{this};
    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<TutorialPanelsProvider> jTutorialPanelProvider{this};
    Inject<TutorialActionCompleteSignal> jTutorialActionComleteSignal{this};

    bool _blockOtherElements = false;
    bool _hasBegun = false;
    bool _isPaused = false;
    Scope _whileWaiting;
};

}  // namespace tarvello
