/*
 * Fills pooled cells for the level-up screens. The unlocked item and the award each have one
 * method that sets their whole content, and call it with nulls on their return to the pool, so
 * that the next user finds them blank. A long press and the release go out as signals, to which
 * the panel's mediator ties its tooltips.
 */
#include "ui/levelup/LevelUpItems.h"

#include "client/input/LongPressEventTrigger.h"
#include "core/utilities/UiUtilities.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(LevelUpUnlokedItem, LevelUpRewardItem, LevelUpPanelItem);

void LevelUpUnlokedItem::Describe(Fields& fields) {
    fields("ProductImage", _productImage)("BuildingIcon", _buildingIconImage)("BuildingPlane", _buildingPlane);
    fields("LongPress", _longPress)("CheckMark", _checkMark);
}

void LevelUpUnlokedItem::OnCreate() {
    _longPress->OnLongPress.AddListener(this, [this] {
        _checkMark->SetActive(true);
        OnLongPress.Dispatch(*this);
    });
}

// Does not ask whether a long press came before, so a short tap sends the signal too.
void LevelUpUnlokedItem::OnPointerUp(const Pointer&) {
    _checkMark->SetActive(false);
    SignalOnPointerUp.Dispatch();
}

void LevelUpUnlokedItem::OnPush() {
    _checkMark->SetActive(false);
    Show(nullptr, nullptr);
    GameObjectPullable::OnPush();
}

void LevelUpUnlokedItem::SetBuilding(SpriteRef sprite, Vector2F dimensions) {
    // A flower bed would be lost in the small cell, and a car plant would leave it.
    const float side = Clamp(std::max(dimensions.X, dimensions.Y), 2.5f, 3.0f);
    // Only the longer side counts, and the footprint passed on is square: 2 by 1 becomes 2.5 by
    // 2.5, and 6 by 4 becomes 3 by 3.
    UiUtilities::ScaleUIBuilding({side, side}, sprite.get(), _buildingIconImage->GetRect());
    Show(nullptr, std::move(sprite));
}

void LevelUpUnlokedItem::Show(SpriteRef product, SpriteRef building) {
    // Has to come before the next line, which moves `building` away.
    _buildingPlane->SetActive(building != nullptr);
    _buildingIconImage->SetSprite(std::move(building));
    _productImage->SetSprite(std::move(product));
}

void LevelUpRewardItem::Describe(Fields& fields) {
    fields("AwardImage", _awardImage)("AwardCount", _awardCount);
}

void LevelUpRewardItem::OnPush() {
    SetReward(nullptr, nullptr);
    GameObjectPullable::OnPush();
}

void LevelUpRewardItem::SetReward(SpriteRef sprite, AwardPtr award) {
    _reward = std::move(award);
    _awardImage->SetSprite(std::move(sprite));
    // `award` has been moved from by now, so the test reads `_reward`.
    _awardCount->SetText(_reward ? UiUtilities::GroupThousands(_reward->AwardCount) : "");
}

void LevelUpPanelItem::Describe(Fields& fields) {
    fields("ItemImage", ItemImage)("ItemName", ItemName)("CountValue", CountValue)("CounterObject", CounterObject);
}

void LevelUpPanelItem::Show(std::string_view name, int count, TextureRef texture) {
    ItemName->SetText(name);
    ItemImage->SetTexture(std::move(texture));
    // The overload without a count passes 0 and so switches the counter off here.
    CounterObject->SetActive(count > 0);
    CountValue->SetText(UiUtilities::GroupThousands(count));
}

}  // namespace tarvello
