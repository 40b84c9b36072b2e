/*
 * Draws one production slot and turns clicks and drags on it into signals that carry the view
 * itself. SetSlot stores the slot and calls UpdateView, which derives a SlotCondition from the
 * slot's state, and Redraw switches the nodes to match. While a product is being made, the slot's
 * timer tick refreshes the time and the skip price. A drag preview borrows the same product image,
 * so ResetPreview has to undo it before a real product is drawn or the view is cleaned for reuse.
 */
#include "panels/production/ProduceSlotView.h"

#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "model/products/IProductsData.h"
#include "panels/production/ProductionOffers.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "ui/drag/DraggableItem.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(ProduceSlotView);

// The order of the tests matters: time left wins over the finished flag, and a filled slot with no
// time left that is not yet finished falls through to WaitingResponse.
SlotCondition ConditionOf(const IProduceSlot& slot) {
    if (slot.IsEmpty()) return SlotCondition::Standby;
    if (slot.CurrentProducingTime() > 0) return SlotCondition::MakingProduct;
    return slot.IsFinishedProduce() ? SlotCondition::Finished : SlotCondition::WaitingResponse;
}

}  // namespace

void ProduceSlotView::Describe(Fields& fields) {
    fields("DragReceiver", _dragReceiver)("CachedLayoutElement", _cachedLayoutElement);
    fields("CollectButton", _collectButton)("SkipButton", _skipButton)("SkipCostValue", _skipCostValue);
    fields("SlotArrow", _slotArrow)("TextureImage", _textureImage)("TimeElement", _timeElement)("TimeText", _timeText);
    fields("SlotIdleState", _slotIdleState)("SlotProductionState", _slotProductionState);
    fields("SlotProducedState", _slotProducedState)("ProductSlotBG", _productSlotBG);
    fields("PreviewImageColor", _previewImageColor)("DefaultImageColor", _defaultImageColor);
    fields("PreviewAnimationScale", _previewAnimationScale)("PreviewAnimationDuration", _previewAnimationDuration);
    fields("EmptySlotScale", _emptySlotScale)("EmptyAnimationDuration", _emptyAnimationDuration);
}

// The view listens to its own controls once, here, and passes itself along so that one handler can
// serve many slots. UpdateView returns early if no slot has been set yet.
void ProduceSlotView::PostConstruct() {
    _dragReceiver->jSignalOnDragObjectEnter.AddListener(this, [this] { DragObjectEnter.Dispatch(*this); });
    _dragReceiver->jSignalOnDragObjectExit.AddListener(this, [this] { DragObjectExit.Dispatch(*this); });
    _dragReceiver->jSignalOnDragObjectPutted.AddListener(this, [this] { DragObjectPutted.Dispatch(*this); });
    _skipButton->OnClick.AddListener(this, [this] { SignalOnSkip.Dispatch(*this); });
    _collectButton->OnClick.AddListener(this, &ProduceSlotView::OnCollectClick);
    UpdateView();
}

void ProduceSlotView::SetSlot(ProduceSlotPtr produceSlot, bool isNeedToScaleActiveSlots) {
    NeedToScale = isNeedToScaleActiveSlots;
    _produceSlot = std::move(produceSlot);
    UpdateView();
}

// Needs both the injected offers, for the skip price, and a slot; without either it leaves the
// view as it was.
void ProduceSlotView::UpdateView() {
    if (!jProductionOffers || !_produceSlot) return;
    if (const RecipePtr& recipe = _produceSlot->ItemDataIsProducing) {
        // A preview may still be pulsing on this image in its preview colour, so it is ended
        // before the real product's sprite goes in.
        ResetPreview();
        _textureImage->SetSprite(jProductTextureContainer->GetProductSprite(recipe->OutcomingProducts));
    }
    SetCurrentSlotCondition(ConditionOf(*_produceSlot));
    OnTimerUpdate();
}

// Stores the condition even when the offers are not injected yet; only the redraw is left out
// then.
void ProduceSlotView::SetCurrentSlotCondition(SlotCondition condition) {
    Logging::LogWarning(LoggingChannel::Ui,
                        fmt::format("[{}]Set CurrentSlotCondition {}", GetNode().Name(), EnumName(condition)));
    _condition = condition;
    if (jProductionOffers) Redraw();
}

void ProduceSlotView::Redraw() {
    const bool isIdle = _condition == SlotCondition::Standby;
    const bool isMaking = _condition == SlotCondition::MakingProduct;
    // MakingProduct can be set from outside without a job behind it. Nothing is redrawn then,
    // because the timer subscription below needs a filled slot.
    if (isMaking && (!_produceSlot || _produceSlot->IsEmpty())) return;
    // A job that waits behind another in a factory is also MakingProduct, but shows no timer and
    // no skip button.
    const bool isRunning = isMaking && IsFirstInSlotQueue;
    const bool isOver = !isIdle && !isMaking;

    // An idle slot normally hides its image, but a redraw during a drag must not take the preview
    // away.
    _textureImage->GetNode().SetActive(!isIdle || _previewTween.IsActive());
    _slotIdleState->SetActive(isIdle);
    _slotProductionState->SetActive(isMaking);
    _slotProducedState->SetActive(isOver);
    _productSlotBG->SetEnabled(isRunning);
    _timeElement->SetActive(isRunning);
    _skipButton->GetNode().SetActive(isRunning);
    // This also gives back the button that OnCollectClick switched off, once the slot is drawn
    // again.
    _collectButton->SetInteractable(!isIdle);
    SetCollectButtonActive(_condition == SlotCondition::Finished);

    // The old subscription goes even if no new one follows, so the view stops hearing a slot that
    // it no longer shows or that has finished.
    _ticking.Cancel();
    if (isMaking) _ticking = _produceSlot->OnTimerTick.AddListener(this, &ProduceSlotView::OnTimerUpdate);

    // Without NeedToScale the layout keeps whatever size it has, and the running slot looks no
    // bigger than the rest.
    if (!NeedToScale) return;
    const GlobalMapObjectViewSettings& sizes = *jGlobalMapObjectViewSettings;
    _cachedLayoutElement->SetMinSize(Vec2{isRunning || isOver ? sizes.SlotSizeBig : sizes.SlotSizeSmall});
}

void ProduceSlotView::SetCollectButtonActive(bool active) {
    if (_collectButton->GetNode().IsActive() == active) return;
    Logging::LogWarning(LoggingChannel::Ui,
                        fmt::format("[{}]Set Collect Button {}", GetNode().Name(), active ? "active" : "inactive"));
    _collectButton->GetNode().SetActive(active);
}

// Runs on each tick and after each UpdateView. For a slot that is not first it returns at once,
// since its time and skip button are hidden.
void ProduceSlotView::OnTimerUpdate() {
    if (!IsFirstInSlotQueue || !_produceSlot) return;
    _timeText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(_produceSlot->CurrentProducingTime()));
    _skipCostValue->SetText(PriceText(jProductionOffers->SkipPrice(*_produceSlot)));
    _skipButton->SetInteractable(_produceSlot->Id != 0);  // The server knows of the job.
}

void ProduceSlotView::OnCollectClick() {
    if (_condition != SlotCondition::Finished) return;
    // Switched off before the signal goes out, so a second click cannot collect twice. The order
    // matters: a listener may switch it back on when the product cannot be taken.
    _collectButton->SetInteractable(false);
    SignalOnCollect.Dispatch(*this);
}

void ProduceSlotView::ShowProductPreview(SpriteRef sprite) {
    // Starts from the default look, so a repeated preview pulses from scale 1. The colour and the
    // arrow are set afterwards because ResetPreview would overwrite them.
    ResetPreview();
    _textureImage->SetSprite(std::move(sprite));
    _textureImage->SetColor(_previewImageColor);
    _textureImage->GetNode().SetActive(true);
    _slotArrow->SetActive(false);
    // The endless tween also marks that a preview is on: Redraw asks whether it is active.
    _previewTween =
        Tweens::PunchScale(_textureImage->GetNode(), Vec3{_previewAnimationScale}, _previewAnimationDuration, 1, 0)
            .SetLoops(Tween::Endless, LoopType::Yoyo);
    ScaleIdleState(_emptySlotScale, Ease::OutElastic);
}

void ProduceSlotView::HideProductPreview() {
    Logging::Log(LoggingChannel::Ui, "HideProductPreview");
    ResetPreview();
    // If the drop has started a job meanwhile, the slot is no longer on Standby and its image must
    // stay.
    _textureImage->GetNode().SetActive(_condition != SlotCondition::Standby);
    ScaleIdleState(1, Ease::OutExpo);
}

void ProduceSlotView::ResetPreview() {
    // The tween is stopped before the scale is put back, or its next step would change the scale
    // again.
    _previewTween.Kill();
    _textureImage->SetColor(_defaultImageColor);
    _textureImage->GetNode().SetLocalScale(1);
    _slotArrow->SetActive(true);
}

void ProduceSlotView::ScaleIdleState(float scale, Ease ease) {
    _scaleTween.Kill(true);
    _scaleTween = Tweens::Scale(*_slotIdleState, scale, _emptyAnimationDuration).SetEase(ease);
}

// Brings the view back to its unused look. The preview ends first, so that the Standby redraw
// hides the image, and that redraw also cancels the timer subscription before the slot is let go.
void ProduceSlotView::Cleanup() {
    IsFirstInSlotQueue = false;
    ResetPreview();
    SetCurrentSlotCondition(SlotCondition::Standby);
    _produceSlot = nullptr;
    _textureImage->SetSprite(nullptr);
    // ResetPreview does not touch the idle node, so its tween is stopped here before the scale
    // returns to 1.
    _scaleTween.Kill();
    _slotIdleState->SetLocalScale(1);
}

}  // namespace tarvello
