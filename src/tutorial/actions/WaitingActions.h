#pragma once

#include "tutorial/TutorialAction.h"

namespace tarvello {

class IAdsService;
class IPlayerProfile;
class QuestsBuildingPanelView;
struct GameLoadingModel;
struct PopupClosedSignal;
struct PostLoadingActionsCompleteSignal;
struct SignalOnHidePanel;
struct SignalOnShownPanel;
struct UserLevelUpSignal;
struct WindowClosedSignal;

/// Until the player has closed its dialog.
class TutorialActionMessage final : public TutorialAction {
    void Begin() override;

    Inject<WindowClosedSignal> jWindowClosedSignal{this};
};

class TutorialActionWaitForPanelClose final : public TutorialAction {
public:
    TypeId TargetPanelType;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnHidePanel> jSignalOnHidePanel{this};
};

class TutorialActionWaitForPopupClose final : public TutorialAction {
public:
    TypeId TargetPopupType;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<PopupClosedSignal> jPopupClosedSignal{this};
};

/// Until that very panel shows the quests of that sector.
class TutorialActionWaitForQuestsPanelShown final : public TutorialAction {
public:
    void SetTarget(QuestsBuildingPanelView& panel, BusinessSectorsTypes sector);

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};

    Ref<QuestsBuildingPanelView> _panelView;
    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Town;
};

class TutorialActionWaitForLevelUp final : public TutorialAction {
public:
    int MinExpectedLevel = 0;  ///< As the player sees it.

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
};

/// Until `ParentFunc` holds, which is asked at each dispatch of the signal.
class TutorialActionWaitForCondition final : public TutorialAction {
public:
    Signal<>* SignalToReact = nullptr;  ///< It outlasts the step.

private:
    void Begin() override;
};

/// Until the game has loaded.
class TutorialActionWaitForClouds final : public TutorialAction {
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<GameLoadingModel> jGameLoadingModel{this};
    Inject<PostLoadingActionsCompleteSignal> jPostLoadingActionsCompleteSignal{this};
};

class TutorialActionWaitForSecond final : public TutorialAction {
public:
    std::string ToString() const override;

    float Seconds = 0;  ///< Of real time.

private:
    void Begin() override;
};

/// Until its step tells it of a watched video; passed over when there is none to watch.
class TutorialActionVideoWatched final : public TutorialAction {
public:
    void OnVideoWatched() { DoCompleteAction(); }

private:
    bool IsAlreadyDone() override;

    Inject<IAdsService> jAdsService{this};
};

}  // namespace tarvello
