/*
 * Declares the pooled view of a production slot, its signals and the state between redraws. An
 * owner takes it from the pool, adds listeners, sets IsFirstInSlotQueue and then calls SetSlot,
 * which draws at once from that flag. Later changes reach the screen through UpdateView or the
 * timer subscription. Restore clears the slot and the preview, so that the next owner does not see
 * the former one's product.
 */
#pragma once

#include "core/pools/VanticPool.h"
#include "model/production/IProduceSlot.h"
#include "platform/animation/Tween.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/context/View.h"

namespace tarvello {

class Button;
class DragReceiver;
class IProductTextureContainer;
class Label;
class LayoutElement;
class ProductionOffers;
struct GlobalMapObjectViewSettings;

/// `WaitingResponse`: the time is over here, and the server has yet to agree.
NAMED_ENUM(SlotCondition, Standby, MakingProduct, Finished, WaitingResponse);

/// One slot of a factory or mine. It only reads the slot, and reports what the player does to it; those who listen
/// name its `Lease`.
class ProduceSlotView final : public View, public IPoolable {
public:
    void Describe(Fields& fields) override;

    // The second argument replaces NeedToScale, so a value written to that field beforehand is
    // lost.
    void SetSlot(ProduceSlotPtr produceSlot, bool isNeedToScaleActiveSlots);
    void UpdateView();
    /// Null while it is pooled.
    const ProduceSlotPtr& ProduceSlot() const { return _produceSlot; }
    // The condition last set, not one worked out anew from the slot; it can lag until the next
    // UpdateView.
    SlotCondition CurrentSlotCondition() const { return _condition; }
    // Redraws at once, but does not change the slot: the next UpdateView overrides the condition
    // with the slot's real state.
    void SetCurrentSlotCondition(SlotCondition condition);
    Button& SkipButton() const { return *_skipButton; }
    Button& CollectButton() const { return *_collectButton; }

    void ShowProductPreview(SpriteRef sprite);
    void HideProductPreview();

    void Retain() override { GetNode().SetActive(true); }
    void Release() override { GetNode().SetActive(false); }
    void Restore() override { Cleanup(); }

    bool IsFirstInSlotQueue = false;  ///< Its timer is the one that runs now.
    // Lets Redraw choose between the big and the small slot size. Cleanup leaves it alone, as
    // SetSlot sets it anew.
    bool NeedToScale = false;

    Signal<ProduceSlotView&> SignalOnSkip;
    // Sent only while the condition is Finished, with the collect button already switched off; the
    // listener must redraw the slot or switch the button on again.
    Signal<ProduceSlotView&> SignalOnCollect;
    Signal<ProduceSlotView&> DragObjectEnter;
    Signal<ProduceSlotView&> DragObjectExit;
    Signal<ProduceSlotView&> DragObjectPutted;

private:
    void PostConstruct() override;
    void Redraw();
    void SetCollectButtonActive(bool active);
    void OnTimerUpdate();
    void OnCollectClick();
    void ResetPreview();
    void ScaleIdleState(float scale, Ease ease);
    void Cleanup();

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<GlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};
    // Doubles as the sign that the view is ready: until it is there, UpdateView and Redraw do
    // nothing.
    Inject<ProductionOffers> jProductionOffers{this};

    Ref<DragReceiver> _dragReceiver;
    Ref<Button> _collectButton;
    Ref<Button> _skipButton;
    Ref<Label> _skipCostValue;
    Ref<LayoutElement> _cachedLayoutElement;
    Ref<Node> _slotArrow;
    Ref<Image> _textureImage;
    Ref<Node> _timeElement;
    Ref<Label> _timeText;
    Ref<Node> _slotIdleState;
    Ref<Node> _slotProductionState;
    Ref<Node> _slotProducedState;
    Ref<Image> _productSlotBG;
    Color _previewImageColor;
    Color _defaultImageColor;
    // Describe binds this and the three values below under their own names, so these numbers are
    // only starting values.
    float _previewAnimationScale = 0.12f;
    float _previewAnimationDuration = 0.6f;
    float _emptySlotScale = 1.1f;
    float _emptyAnimationDuration = 0.7f;

    ProduceSlotPtr _produceSlot;
    SlotCondition _condition = SlotCondition::Standby;
    // Bound to the timer of the present slot, and renewed by Redraw while a product is being made.
    Subscription _ticking;
    // Pulses the product image during a drag; _scaleTween works on the idle node, so the two can
    // run side by side.
    Tween _previewTween;
    Tween _scaleTween;
};

}  // namespace tarvello
