/*
 * Draws the marker over a building: it follows the building, shows the gift's icon, grows in,
 * shrinks away and offers a button. The marker is pooled, so `Init` and `Dispose` frame each use,
 * and `Show` and `Hide` share one tween.
 */
#include "social/gifts/CitizenGiftAttentionView.h"

#include "mapview/floating/MapObjectLooker.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(CitizenGiftAttentionView);

}  // namespace

void CitizenGiftAttentionView::Describe(Fields& fields) {
    fields("RewardIconImage", _rewardIconImage)("ClaimGiftButton", _claimGiftButton);
    fields("AttentionBodyTransform", _attentionBodyTransform)("MapObjectLooker", _mapObjectLooker);
}

void CitizenGiftAttentionView::Init(MapObjectView& buildingView) {
    _mapObjectLooker->SetTarget(&buildingView);
}

// Undoes one use before the marker goes back to the pool. The button is off afterwards, so the
// next user has to enable it.
void CitizenGiftAttentionView::Dispose() {
    _mapObjectLooker->SetTarget(nullptr);
    SetRewardIconSprite(nullptr);
    SetInteractable(false);
    _animationTween.Kill();
}

void CitizenGiftAttentionView::Show(Callback<> finished) {
    // Starts from nothing, since `Switch` leaves the marker at full size.
    _attentionBodyTransform->SetLocalScale(0);
    ScaleTo(1, std::move(finished));
}

void CitizenGiftAttentionView::Hide(Callback<> finished) {
    ScaleTo(0, std::move(finished));
}

void CitizenGiftAttentionView::ScaleTo(float scale, Callback<> finished) {
    // Two tweens would otherwise drive the scale of the same node at once.
    _animationTween.Kill();
    _animationTween =
        Tweens::Scale(*_attentionBodyTransform, scale, 1).SetEase(Ease::InOutBounce).OnComplete(std::move(finished));
}

Signal<>& CitizenGiftAttentionView::ClaimClicked() {
    return _claimGiftButton->OnClick;
}

void CitizenGiftAttentionView::SetRewardIconSprite(SpriteRef sprite) {
    _rewardIconImage->SetSprite(std::move(sprite));
}

void CitizenGiftAttentionView::SetInteractable(bool interactable) {
    _claimGiftButton->SetInteractable(interactable);
}

void CitizenGiftAttentionView::Switch(bool on) {
    GetNode().SetActive(on);
    // Restores the size that `Hide` has brought down to 0.
    _attentionBodyTransform->SetLocalScale(1);
}

}  // namespace tarvello
