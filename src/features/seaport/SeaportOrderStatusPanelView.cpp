/*
 * Shows the selected order as pooled product lines above a send button, and sails the panel out
 * and back in. SetOrder stores the slot and dispatches the stock signal, whose listener UpdateView
 * rebuilds the lines; later stock changes take the same path. Both voyages run through Sail and
 * share `_panelAnimation` and the hidden and leaving flags. Once PlayHidePanelAnimation has run,
 * stock changes are ignored until the next SetOrder.
 */
#include "features/seaport/SeaportOrderStatusPanelView.h"

#include "client/sound/ISoundManager.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductService.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SeaportOrderStatusPanelView);

constexpr float SailingSeconds = 1;

}  // namespace

void SeaportOrderStatusPanelView::Describe(Fields& fields) {
    fields("ActionButton", ActionButton)("ActionButtonLabel", _actionButtonLabel);
    fields("ProductsContainer", _productsContainer)("ProductTemplate", _productTemplate);
}

void SeaportOrderStatusPanelView::OnRegister() {
    jProductsPool->SetInstanceProvider(PrefabInstanceProvider(_productTemplate, _productsContainer));
}

void SeaportOrderStatusPanelView::OnRemove() {
    if (IsRegisteredWithContext()) jProductsPool->Dispose();
}

void SeaportOrderStatusPanelView::OnEnable() {
    ActionButton->OnClick.AddListener(WhileEnabled(), [this] { ActionButtonClicked.Dispatch(); });
    OwnRect().SetAnchoredPosition({0, OwnRect().AnchoredPosition().y});
    _isHidden = false;
}

void SeaportOrderStatusPanelView::OnDisable() {
    // Completing a voyage instead of dropping it runs its end, which settles the flags and calls
    // the waiting callback.
    _panelAnimation.Kill(true);
    StopPulse();
}

RectTransform& SeaportOrderStatusPanelView::OwnRect() const {
    return GetNode().Require<RectTransform>();
}

void SeaportOrderStatusPanelView::SetOrder(SeaportSlotPtr slot) {
    _selectedSlot = std::move(slot);
    _followingStock = jSignalWarehouseProductsAmountChanged->AddUniqueListener(
        WhileEnabled(), this, &SeaportOrderStatusPanelView::UpdateView);
    // Fills the lines through the listener above. It has to come before SetLocked, which also
    // locks the lines just built.
    jSignalWarehouseProductsAmountChanged->Dispatch();
    SetLocked(!_selectedSlot || _selectedSlot->IsShuffling());
}

void SeaportOrderStatusPanelView::UpdateView() {
    // The exchange empties `_lines` first, so it never holds a line that is already back in the
    // pool.
    for (const Ref<SeaportProductItemView>& line : std::exchange(_lines, {})) jProductsPool->Push(line);
    StopPulse();
    if (!_selectedSlot) return;

    for (const ProductRequirementItem& item : _selectedSlot->ProductOrderItems) AddLine(item);
    // An order without items counts as enough.
    _isEnoughToSend = std::ranges::all_of(_lines, [](const auto& line) { return line->ItemModel.IsProductsEnough(); });
    _actionButtonLabel->SetTerm(_isEnoughToSend ? "UICommon/SEND_TEXT" : "UICommon/LOAD_TEXT");
    if (_isEnoughToSend)
        _pulse = Tweens::PunchScale(ActionButton->GetNode(), Vec3{0.05f}, 1, 1, 0.5f).SetLoops(Tween::Endless);
}

void SeaportOrderStatusPanelView::StopPulse() {
    // A killed punch can stop in mid-swing, so the scale is put back to 1.
    _pulse.Kill();
    ActionButton->GetNode().SetLocalScale(Vec3{1});
}

void SeaportOrderStatusPanelView::AddLine(const ProductRequirementItem& item) {
    const int stored = jPlayerResources->GetProductCount(item.ProductID);
    // Prices the shortage only: 5 needed with 3 stored prices 2 pieces, and with 7 stored it
    // prices 0, not -2.
    const int buyPrice = jProductService->CalculateHardPrice(item.ProductID, std::max(item.Count - stored, 0));

    SeaportProductItemView& line = *_lines.emplace_back(jProductsPool->Pop());
    line.ItemModel = {item.ProductID, stored, item.Count, buyPrice};
    // A reused line keeps its old place among its siblings; moving each to the end restores the
    // order of the items.
    line.GetNode().SetAsLastSibling();
    line.BuyClicked.AddListener(line.Lease(), this, &SeaportOrderStatusPanelView::OnBuyClicked);
    // Lines are also rebuilt by stock changes while the panel is locked, so a new one takes its
    // lock from the button.
    line.SetInteractable(ActionButton->IsInteractable());
    line.UpdateView();
}

void SeaportOrderStatusPanelView::OnBuyClicked(const SeaportProductItemView& line) {
    // Asks for the whole required count, not just for what is missing.
    const Price needed = Price::Goods({{line.ItemModel.ProductId, line.ItemModel.RequiredCount}});
    jPopupManager->Show(NotEnoughResourcesPopupSettings{needed},
                        {this, [this] { jSignalWarehouseProductsAmountChanged->Dispatch(); }});
}

void SeaportOrderStatusPanelView::SetLocked(bool locked) {
    ActionButton->SetInteractable(!locked);
    for (const Ref<SeaportProductItemView>& line : _lines) line->SetInteractable(!locked);
}

// Its bow points to the left, so it leaves there and comes back from the right.
Tween SeaportOrderStatusPanelView::Sail(bool away, Callback<> onComplete) {
    RectTransform& rect = OwnRect();
    // For a centred rect this is just out of sight: a parent of 1000 and a panel of 400 give 700,
    // so the near edge lies at 500, the parent's border.
    const float outside = (rect.Parent()->Width() + rect.Width()) / 2;
    // Runs when the tween starts, not when it is made, so it sees the `_isHidden` that a voyage
    // completed in between has set.
    const auto castOff = [this, &rect, away, outside] {
        if (_isHidden) rect.SetAnchoredPosition({outside, rect.AnchoredPosition().y});
        jSoundManager->Play(away ? SfxSoundTypes::TruckFactory : SfxSoundTypes::TurbineFactory);
    };
    const auto arrive = [this, away, onComplete] {
        // The flags change before the callback, which may start the next voyage at once and
        // depends on them.
        _isHidden = away;
        _isLeaving = false;
        onComplete();
    };
    return Tweens::AnchoredMoveX(rect, away ? -outside : 0, SailingSeconds)
        .OnStart({this, castOff})
        .OnComplete({this, arrive});
}

void SeaportOrderStatusPanelView::PlayHidePanelAnimation(Callback<> onComplete) {
    _panelAnimation.Kill();
    _followingStock.Cancel();  // What is on board stays there.
    StopPulse();
    _isLeaving = true;
    _panelAnimation = Sail(true, std::move(onComplete));
}

void SeaportOrderStatusPanelView::PlayShowPanelAnimation(Callback<> onComplete) {
    // The new tween is stored before the old one is completed. If the old one's callback starts
    // another animation, that one stays in the field instead of being overwritten here.
    std::exchange(_panelAnimation, Sail(false, std::move(onComplete))).Kill(true);
}

void SeaportOrderStatusPanelView::PlaySelectPanelAnimation() {
    if (!_panelAnimation.IsActive()) _panelAnimation = Tweens::PunchPosition(GetNode(), {10, 0, 0}, 0.5f, 7, 1);
}

}  // namespace tarvello
