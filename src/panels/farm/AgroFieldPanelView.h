/*
 * Declares the field panel's view, which joins scene widgets, player prompts and the field model.
 * The mediator listens to OnSwitchField and calls UpdatePanel when the field ripens, while the
 * view itself handles drags, tooltips and the paid skip. Its state falls into two parts: widgets
 * bound once by Describe, and the values below them, which belong to one opening and are set anew
 * by Initialize or cleared by Hide.
 */
#pragma once

#include "model/production/IAgroFieldBuilding.h"
#include "panels/building/BuildingPanelView.h"
#include "panels/production/RecipeRow.h"
#include "platform/animation/Tween.h"

namespace tarvello {

class CanvasGroup;
class IHintTutorial;
class IPlayerResources;
class IProductsData;
class ISkipIntervalsData;
class ISoundManager;
class PlayerPrompts;
class ProductTooltip;
class ProductionOffers;
class ProgressBar;
struct OnItemDragEndedSignal;
struct OnItemDragStartedSignal;
struct ServerTimeTickSignal;
struct SignalOnNeedToHideTooltip;
struct SignalOnNeedToShowTooltip;

// Each mode matches one of the three panels, of which UpdatePanel keeps exactly one active.
NAMED_ENUM(AgriculturalMode, Planting, Growing, Harvesting);

/// A field's seeds, its timer or its sickle. One drag works the opened field, and then every other that it crosses.
class AgroFieldPanelView final : public TypedBuildingPanelView<IAgroFieldBuilding> {
public:
    using FieldPtr = std::shared_ptr<IAgroFieldBuilding>;

    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Hide() override;

    /// Shows the face that suits the field's state.
    void UpdatePanel();
    // Does nothing without a growing plant, and closes the panel when there is no room for the
    // crop.
    void SkipProduction();

    FieldPtr FieldModel() const { return TargetModel(); }
    const std::vector<Ref<DraggableProductItem>>& DraggableProductItems() const { return _seeds->Items(); }
    DraggableProductItem& CropItem() const { return *_cropItem; }
    Button& SkipButton() const { return *_skipButton; }

    Signal<bool> OnSwitchField;  ///< True for the next.

private:
    void PostConstruct() override;
    void ListenToDrag(DraggableProductItem& item);
    void SetTitle();
    void UpdateProductItems();
    void UpdateProgressBar();
    // Zero until the skipping hint is completed, then a price by time left.
    int SkipPrice() const;

    // Called on each move of a drag. The recipe may be null, in which case planting is passed
    // over.
    void OnAgriculturalFieldOverCheck(Vec2 screenPoint, const RecipePtr& recipe);
    // Takes the shared pointer, since a popup's answer may have to plant after the panel has
    // closed.
    void TryGrowPlant(const FieldPtr& field, const RecipePtr& recipe);
    void TryHarvestPlant(IAgroFieldBuilding& field);
    /// Clears the view of the fields for the rest of the drag, after which the panel closes.
    void FadeAway();
    void OnDragEndedCallback();

    void ShowToolTip(DraggableProductItem& seed);
    void HideToolTip();

    Inject<ProductionOffers> jProductionOffers{this};
    Inject<PlayerPrompts> jPlayerPrompts{this};
    Inject<IProductsData> jProductsData{this};
    Inject<ISkipIntervalsData> jIntervalsData{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
    Inject<OnItemDragStartedSignal> jOnItemDragStartedSignal{this};
    Inject<OnItemDragEndedSignal> jOnItemDragEndedSignal{this};

    Ref<RecipeRow> _seeds;
    // The sickle: its drag harvests, and its recipe is not used.
    Ref<DraggableProductItem> _cropItem;
    Ref<Node> _productionPanel;
    Ref<Node> _fertilizePanel;
    Ref<Node> _cropPanel;
    Ref<ProgressBar> _progressBar;
    Ref<Label> _timerText;
    Ref<Label> _skipPrice;
    Ref<Button> _skipButton;
    Ref<Button> _nextFieldArrow;
    Ref<Button> _previousFieldArrow;
    Ref<Label> _headerText;
    Ref<ProductTooltip> _tooltip;
    Ref<CanvasGroup> _panelCanvasGroup;

    // The mode at the last UpdatePanel, which may lag behind the field's own state during a drag.
    AgriculturalMode _currentMode = AgriculturalMode::Planting;
    // Reset by Initialize, not at a drag's end, so it holds for the whole opening.
    bool _hasReachedOwnField = false;
    // Set by the first field worked; tells the drag's end to close the panel.
    bool _isFading = false;
    // Kept so that Hide can stop a fade that is still running.
    Tween _panelFadeTween;
    // Ties the tick listener and the skip prompts' answers to one opening, so that they do not act
    // on a closed panel or on the next field.
    Scope _whileOpen;
};

}  // namespace tarvello
