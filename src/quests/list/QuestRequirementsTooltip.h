/*
 * Declares the tooltip that explains a quest condition, the cost entries it lists and the helper
 * that reports a press on its button. A caller uses two steps: UpdatePanel with the icon, which
 * fills and places the tooltip, then Show. Presses on the tooltip and on its button both set a
 * flag that keeps the next touch signal from hiding it. The private Fill methods each describe one
 * kind of condition and end up setting the button through SetAction.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "core/values/ModelIds.h"
#include "model/quests/ICondition.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/pointer/Pointer.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class IBuildingsUnlockService;
class IConstructionController;
class IGameManager;
class IHardTutorial;
class IIconProvider;
class IMapObjectsData;
class IPlayerProfile;
class ItemContainer;
class Label;
class QuestConditionIcon;
class RectTransform;
struct ShowWindowSignal;
struct SignalOnBeginTouch;

/// One cost, checked when the player has enough.
class QuestTooltipItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(SpriteRef sprite, int current, int needed);
    // Reads the state back from the checkmark node, so it is valid only after UpdateItem.
    bool IsCompleted() const { return _checkmarkIcon->IsActive(); }

private:
    Ref<Image> _requirementIcon;
    Ref<Label> _itemsCount;
    Ref<Node> _checkmarkIcon;
};

/// Tells of a press on its node, which a button would keep to itself.
class QuestTooltipButton final : public Component, public IPointerDownHandler {
public:
    // Sent on the press itself, earlier than a button's click, which comes with the release.
    Signal<> SignalOnPointerDown;

private:
    void OnPointerDown(const Pointer&) override { SignalOnPointerDown.Dispatch(); }
};

/// Explains one condition of the dormant quest list, with a button that leads to where it can be met.
class QuestRequirementsTooltip final : public UIPanelView, public IPointerDownHandler {
public:
    void Describe(Fields& fields) override;
    void UpdatePanel(const QuestConditionIcon& icon);
    void Show() override;

private:
    void PostConstruct() override;
    void HideEffectEnded() override;
    // Marks a press on the tooltip itself, so that OnTouch does not take it for one elsewhere.
    void OnPointerDown(const Pointer&) override { _ignoreTouch = true; }
    void OnTouch();

    void Fill(const ICondition& condition);
    MapObjectPtr FindProducer(Id_Product product) const;
    MapObjectPtr FindOrderDesk(const ICondition& condition) const;
    // The title is ready to show, while the description is given by its localization key and
    // looked up inside.
    void FillErrand(const std::string& title, std::string_view descriptionKey, Callback<> action);
    void FillBuild(const MapObjectPtr& prototype);
    void FillUpgrade(const ICondition& condition, Id_IMapObjectType type);
    void FillRepair(Id_IMapObjectType type);
    void FillBuildingInfo(const MapObjectPtr& building);
    void AddCost(Id_Product product, int needed);
    // The key names the button's text; an empty action disables the button whatever isPossible
    // says.
    void SetAction(std::string_view key, bool isPossible, Callback<> action);
    void PlaceBeside(Vec3 icon);

    bool AreCostsCovered() const;
    // May return an empty callback, so the result has to be checked or handed to SetAction, which
    // does so.
    Callback<> Focus(const MapObjectPtr& building);

    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};

    Ref<Label> _itemTitle;
    Ref<Label> _itemDescription;
    Ref<Label> _timeCounterText;
    Ref<Label> _unlockLevelText;
    // Holds the cost entries, from which AreCostsCovered also works out whether the player can
    // pay.
    Ref<ItemContainer> _requirmentsContainer;
    Ref<Button> _actionButton;
    Ref<Label> _actionButtonText;
    Ref<QuestTooltipButton> _questTooltipButton;
    Ref<Node> _sideCorner;
    // The panel that is closed together with the tooltip once the action has run.
    Ref<UIPanelView> _questPanelView;
    // Its world corners give the upper and lower limits within which the tooltip is placed.
    Ref<RectTransform> _bounds;

    // Belongs to the condition shown last; each SetAction replaces it.
    Callback<> _action;
    // Written by FillBuildingInfo and read right after it by the building layouts; errands do not
    // use it.
    bool _isNeededLevelReached = false;
    // Set by a press on the tooltip or its button, and cleared by the touch signal that it
    // suppresses.
    bool _ignoreTouch = false;
};

}  // namespace tarvello
