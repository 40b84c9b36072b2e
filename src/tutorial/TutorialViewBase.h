#pragma once

#include "model/objects/BuildingsCategories.h"
#include "platform/inject/Injector.h"
#include "tutorial/TutorialAction.h"
#include "tutorial/actions/PlacingActions.h"

namespace tarvello {

class HighlightBuildingInShopTutorialAction;
class HudView;
class IDebug;
class IMapObjectsData;
class IPlayerProfile;
class IUserQuestData;
class StartIndustryProductionTutorialAction;
class Toggle;
class TutorialActionBuildingAttention;
class TutorialActionStartBuildBuilding;
struct SignalOnShownPanel;
struct TutorialStepCompleteSignal;

/// A building that a lesson has the player buy: where it is in the shop, and where it goes.
struct BuildingLesson {
    BuildingPlace Place;
    BuildingsCategories Category = BuildingsCategories::None;
    BuildingSubCategories SubCategory = BuildingSubCategories::Common;
    std::optional<Rect> DragLimits;
};

/// A step of the tutorial or a hint: a list of actions that run one after the other. A listener of an action may
/// append more. The step owns its actions for as long as it lives, so a listener may hold on to them.
class TutorialViewBase : public Injectable, public std::enable_shared_from_this<TutorialViewBase> {
public:
    /// Fills the list, and starts its first action. A player who starts it anew is spared its introduction: of the
    /// lines that it begins with, he reads only the last, which says what to do.
    void StartTutorialStep(bool isAnew = false);

    /// Begins the list with the wait for the loading to end.
    virtual void BaseInit();

    /// This one closes every panel.
    virtual void AddTutorialActions();

    /// Any cell will do, unless the script has named some.
    bool IsAllowedBuildPosition(Vector2F cell) const;

    void ProcessNextTutorialAction();

    /// Ends the running action, and the step with it: it never advances again. It lives on until the next frame, so
    /// its runner may drop it at once.
    virtual void Deactivate();
    void HideAllElements();

    /// It cannot go on, since what it points at has left the screen. Its runner then starts it anew.
    bool HasLostItsTarget() const {
        return _state == State::Lost || (!IsPaused() && _currentAction && _currentAction->HasLostItsTarget());
    }

    /// The player is busy with something else, which the step waits for.
    bool IsPaused() const { return _state == State::Paused; }

    /// The further the player gets, the more.
    size_t ActionsBegun() const { return _nextAction; }

    /// Null between two.
    TutorialAction* CurrentAction() const { return _currentAction; }

    /// The first `T` of the list, completed or not.
    template <class T>
    T* GetActiveAction() const {
        for (const auto& action : ActionsToDoList) {
            if (auto* match = dynamic_cast<T*>(action.get())) return match;
        }
        return nullptr;
    }

    std::vector<std::shared_ptr<TutorialAction>> ActionsToDoList;

protected:
    void PostConstruct() override;

    /// From its making until it is deactivated.
    const Scope& WhileRunning() const { return _whileRunning; }

    /// From now on nothing may be built elsewhere.
    void AllowOnly(std::vector<Vector2F> cells) { _allowedCells = std::move(cells); }

    /// Ends the running action, passes over the rest, and reports the step complete.
    void CompleteAtOnce();

    /// For a step that misses a panel which a stray touch has closed: it starts no further action, and counts as lost.
    void StartOver() { Enter(State::Lost); }

    /// Points at nothing, and starts no further action, until it resumes. The running one goes on waiting.
    void Pause();
    void Resume();

    /// Does nothing unless it is open.
    void ClosePanel(TypeId panel);

    template <class T>
    void ClosePanel() {
        ClosePanel(TypeId::Of<T>());
    }

    /// Logs why the step adds no action.
    void Skip(std::string_view reason) const;

    HudView& hudView() const;

    template <class T>
    std::shared_ptr<T> CreateAction() {
        return jInjectionBinder->Create<T>();
    }

    template <class T>
    T& Add(std::shared_ptr<T> action) {
        ActionsToDoList.push_back(action);
        return *action;
    }

    template <class T>
    T& CreateActionAndAdd() {
        return Add(CreateAction<T>());
    }

    // Finders. They also look on the Global map for what serves the sector.

    template <class T = IMapObject>
    std::shared_ptr<T> FindMapObject(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
        const MapObjectList all = ObjectsOfKind(sector, kind);
        return all.empty() ? nullptr : std::dynamic_pointer_cast<T>(all.front());
    }

    template <class T = IMapObject>
    std::vector<std::shared_ptr<T>> FindAllMapObjects(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
        std::vector<std::shared_ptr<T>> found;
        for (const MapObjectPtr& object : ObjectsOfKind(sector, kind)) {
            if (auto match = std::dynamic_pointer_cast<T>(object)) found.push_back(std::move(match));
        }
        return found;
    }

    MapObjectView* FindMapObjectView(BusinessSectorsTypes sector, MapObjectintTypes kind) const;
    MapObjectView* FindMapObjectViewInSector(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                             Id_IMapObjectType type, int level) const;

    // A negative level or coordinate stands for any. When there are objects of the kind but none matches, they give
    // the selected object's view.
    MapObjectView* FindMapObjectViewOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind, int level = -1,
                                                int x = -1, int y = -1) const;
    std::vector<MapObjectView*> FindMapObjectsViewOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                              int level = -1, int x = -1, int y = -1) const;

    bool HasBuildingOnMap(const BuildingPlace& place, int level) const;

    // Builders. `Add...` appends to the list; `Get...` leaves that to the caller.

    TutorialAction& AddOnlyDialogAction(std::string term, DialogCharacter character, DialogPosition position,
                                        CharacterExpression expression, bool darkness = true);

    TutorialAction& AddWaitForSecondsAction(float seconds);
    TutorialAction& AddWaitForPanelShowAction(TypeId panel, bool block);
    TutorialAction& AddWaitForPopupShowAction(TypeId popup, bool block);
    TutorialAction& AddWaitForPanelCloseAction(TypeId panel, bool block);
    TutorialAction& AddWaitForPopupCloseAction(TypeId popup, bool block);
    TutorialAction& AddWaitForLevelUpAction(int shownLevel);
    TutorialAction& AddWaitForConstructionFinishedAction(const BuildingPlace& place);

    TutorialAction& AddPressButtonAction(Button& button, bool disableBuildings = true, const VeilParams& veil = {});
    TutorialAction& AddPressToggleAction(Toggle& toggle, bool disableBuildings = true, const VeilParams& veil = {});

    /// Adds nothing, and gives null, once the quest is completed.
    TutorialAction* AddHudQuestButtonAction(int questId, BusinessSectorsTypes sector);

    /// `animate` starts and stops the button's pulse. A dialog without a text is left out.
    TutorialAction& AddPressBuildingsShopAction(Button& button, std::function<void(bool)> animate,
                                                const Tutorial::DialogData& dialog = {});

    /// A bubble may hang over a building, so the arrow points at it from the side.
    TutorialAction& AddOpenMapObjectPanelAction(MapObjectView& view, TypeId panel,
                                                const VeilParams& veil = VeilParams{PointerMode::TapRight},
                                                bool blockUi = true);
    TutorialAction& AddShowBuildingPanelAction(TypeId panel, BusinessSectorsTypes sector, ObjectFinder finder,
                                               Vec2 offsetMax, Vec2 offsetMin, PointerMode pointer, bool forAttention);
    TutorialActionBuildingAttention& AddPressBuildingAttentionAction(MapObjectView& building, bool onlyButton,
                                                                     TypeId panel,
                                                                     const VeilParams& veil = VeilParams{
                                                                         PointerMode::TapRight});

    TutorialAction& AddBuildRoadAction(std::vector<Vector2F> cells, BusinessSectorsTypes sector);

    /// The building's plot is marked for as long as the action runs.
    TutorialAction& MarkPlace(TutorialAction& action, const BuildingPlace& place);

    std::shared_ptr<HighlightBuildingInShopTutorialAction> GetChooseBuildingInPanelAction(const BuildingLesson& lesson);
    std::shared_ptr<PlaceAndConstructBuildingTutorialAction> GetPlaceBuildingAction(const BuildingLesson& lesson);
    std::shared_ptr<TutorialActionStartBuildBuilding> GetStartBuildingConstructionAction(const BuildingPlace& place);

    /// Choosing it in the shop, which is the action returned; placing it, with the line if there is one; its start.
    TutorialAction& AddBuildBuildingActions(const BuildingLesson& lesson, std::string term = {},
                                            DialogCharacter character = DialogCharacter::Girl);

    /// In the open panel of the sector's first building of that kind.
    StartIndustryProductionTutorialAction& AddStartProductionAction(Id_Product product, int slotIndex,
                                                                    MapObjectintTypes kind,
                                                                    BusinessSectorsTypes sector);

    /// Loading whatever the open upgrade tray still lacks, which is appended at the end of the action returned.
    TutorialAction& AddUpgradeBuildingActions();

    Signal<> OnDeactivate;  ///< However the step ends: the moment to undo what it has switched.

    Inject<Injector> jInjectionBinder{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IUserQuestData> jUserQuestData{this};
    Inject<IUIManager> jUIManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IDebug> jDebug{this};
    Inject<TutorialMapObjects> jTutorialMapObjects{this};
    Inject<ConstructConfirmPanelModel> jConstructConfirmPanelModel{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<HideWindowSignal> jHideWindowSignal{this};
    Inject<SignalOnShownPanel> jUiPanelOpenedSignal{this};
    Inject<PopupOpenedSignal> jPopupOpenedSignal{this};

private:
    enum class State {
        Running,
        Lost,  ///< Waits for its runner.
        Paused,
        Over,  ///< For good.
    };

    void SkipIntroduction();
    void Enter(State state);
    MapObjectList ObjectsOfKind(BusinessSectorsTypes sector, MapObjectintTypes kind) const;
    void EndCurrentAction();
    void AddFillUpgradeActions();

    template <class T>
    T& AddWait(bool block);
    template <class T>
    TutorialAction& AddControlAction(Component& control, bool disableBuildings, const VeilParams& veil);

    Inject<TutorialActionCompleteSignal> jTutorialActionCompleteSignal{this};
    Inject<TutorialStepCompleteSignal> jTutorialStepCompleteSignal{this};

    TutorialAction* _currentAction = nullptr;
    size_t _nextAction = 0;
    bool _isTalking = false;
    State _state = State::Running;
    std::vector<Vector2F> _allowedCells;
    Scope _whileRunning;
};

}  // namespace tarvello
