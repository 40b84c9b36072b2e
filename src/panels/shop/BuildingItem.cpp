/*
 * Fills a shop card from a building's entry and turns pointer events into a request to buy, a jump
 * to the building or a movement of the list. UpdateItem has to come first, as it supplies the list
 * that drags are passed on to and the state that decides what a tap does. A press sets
 * _pointDownTime and a drag sets _isDragNow; EndGesture clears both, so that the rest of a gesture
 * which has already asked to buy does nothing more. The purchase itself is left to the listeners.
 */
#include "panels/shop/BuildingItem.h"

#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/IMapObject.h"
#include "panels/shop/BuildingItemAnimator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/PagedList.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/values/Text.h"
#include "ui/widgets/ImageWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingItem);

void BuildingItem::Describe(Fields& fields) {
    fields("BuildingStand", _buildingStand)("BuildingIconImage", _buildingIconImage);
    fields("BuildingTitleText", _buildingTitleText)("SelectionMark", _selectionMark);
    fields("MaxCountBuildingsBuild", _maxCountBuildingsBuild);
    fields("PriceObject", _priceObject)("PriceText", _priceText)("PriceImage", _priceImage);
    fields("RequiredLevelText", _requiredLevelText)("InfoAboutProductsButton", _infoAboutProductsButton);
    fields("InfoAboutRequirmentsButton", _infoAboutRequirmentsButton)("DragWaitingTime", _dragWaitingTime);
    fields("MinDragLengthForBuying", _minDragLengthForBuying)("DragAngleForBuying", _dragAngleForBuying);
}

void BuildingItem::OnCreate() {
    _infoAboutProductsButton->OnClick.AddListener(this, [this] { SignalOnInfoButtonClick.Dispatch(*this); });
    _infoAboutRequirmentsButton->OnClick.AddListener(this, [this] { SetSelected(!_isSelected); });
}

void BuildingItem::UpdateItem(const IIconProvider& icons, const BuildingsShopItemData& entry, PagedList& list) {
    using enum MapObjectintTypes;
    _scrollSnap = list;
    CurrentMapObject = entry.MapObjectData;
    MapObjectPrice = entry.NextInstancePrice;
    BuildingState = entry.BuildingState;

    const MapObjectintTypes kind = CurrentMapObject->MapObjectType();
    _infoAboutProductsButton->GetNode().SetActive(kind == Factory || kind == AgriculturalField || kind == Mine);
    // The empty plots of dwellings look alike, so their cards show the first house.
    const SpriteRef picture =
        icons.GetBuildingSprite({CurrentMapObject->ObjectTypeID.Value, kind == DwellingHouse ? 1 : 0});
    _buildingIconImage->SetSprite(picture);
    _buildingIconImage->SetGrey(!CanBeBought());
    // A flower bed would be lost on the stand, and a car plant would leave the card.
    const float side = Clamp(std::max(CurrentMapObject->Dimensions.X, CurrentMapObject->Dimensions.Y), 2.5f, 3.4f);
    UiUtilities::ScaleUIBuilding({side, side}, picture.get(), *_buildingStand);
    SetBuildingsCount(entry.CurrentBuildingsCount, entry.LimitBuildingCount);

    const bool unlocksLater = BuildingState == BuildingState::UnlockAt;
    _priceObject->SetActive(CanBeBought());
    _maxCountBuildingsBuild->SetActive(BuildingState == BuildingState::MaxCount);
    // The parent of the label is switched, so that what surrounds the text comes and goes with it.
    _requiredLevelText->GetNode().Parent()->SetActive(unlocksLater || BuildingState == BuildingState::Locked);
    _requiredLevelText->SetText(
        unlocksLater ? LocalizationUtils::Localize("BUILDINGSHOP_ITEM_LABEL_UNLOCKS_AT_LVL", entry.UnlockLevel + 1)
                     : LocalizationUtils::Localize("NOT_AVAILABLE"));
    SetPriceView(icons);
}

void BuildingItem::SetBuildingsCount(int current, int limit) {
    const std::string name = ToUpper(CurrentMapObject->Name());
    // When both numbers are zero the title is the name alone; otherwise one of three reads as the
    // name and 1/3.
    _buildingTitleText->SetText(current == 0 && limit == 0 ? name : fmt::format("{} {}/{}", name, current, limit));
}

// Of a mixed price the card shows the currency, and the properties tooltip the products.
void BuildingItem::SetPriceView(const IIconProvider& icons) {
    // A missing price is treated as a default one. Gold is asked for before hard, and soft is the
    // fallback, so just one currency is shown.
    const Price price = MapObjectPrice.value_or(Price{});
    const auto [currency, amount] = price.IsNeedGold()   ? std::pair{PriceType::Gold, price.GoldPrice}
                                    : price.IsNeedHard() ? std::pair{PriceType::Hard, price.HardPrice}
                                                         : std::pair{PriceType::Soft, price.SoftPrice};
    _priceImage->GetNode().SetActive(amount > 0);
    _priceImage->SetSprite(icons.GetCurrencySprite(currency));
    _priceText->SetText(amount > 0               ? UiUtilities::GroupThousands(amount)
                        : price.IsNeedProducts() ? LocalizationUtils::Localize("BUILDINGSHOP_BUILD")
                                                 : LocalizationUtils::Localize("FREE_LABEL"));
}

void BuildingItem::SetSelected(bool selected) {
    // exchange stores the new value and returns the old, so setting the same state again ends here
    // and listeners hear only of changes.
    if (std::exchange(_isSelected, selected) == selected) return;
    _selectionMark->SetActive(selected);
    SignalOnSelectChanged.Dispatch(*this);
}

bool BuildingItem::IsLongTap() const {
    // With a press at 10.0 and a wait of 0.5 this turns true after 10.5. It is false during a drag
    // and once the gesture has ended.
    return _pointDownTime && !_isDragNow && Time::Now() > *_pointDownTime + _dragWaitingTime;
}

void BuildingItem::PlayBounceAnimation() {
    if (auto* animator = GetNode().Get<BuildingItemAnimator>()) animator->PlayBounceAnimation();
}

void BuildingItem::OnPush() {
    Pullable::OnPush();
    // Deselecting may dispatch SignalOnSelectChanged, so it comes while CurrentMapObject is still
    // set for the listeners to read.
    SetSelected(false);
    EndGesture();
    CurrentMapObject = nullptr;
}

void BuildingItem::OnPointerDown(const Pointer&) {
    _pointDownTime = Time::Now();
    SignalOnPointerDown.Dispatch();
}

void BuildingItem::OnPointerUp(const Pointer&) {
    // The time is empty if a drag has already asked to buy. A release that ends a drag must arrive
    // before OnEndDrag clears _isDragNow, or it would count as a tap. On a selected card a tap
    // just deselects.
    if (_pointDownTime && !_isDragNow && !_isSelected) {
        CanBeBought() ? DispatchBuyBuilding() : SignalOnGoToBuilding.Dispatch(CurrentMapObject);
    }
    EndGesture();
    SetSelected(false);
    SignalOnPointerUp.Dispatch();
}

void BuildingItem::OnBeginDrag(const Pointer& pointer) {
    _isDragNow = true;
    _scrollSnap->OnBeginDrag(pointer);
}

void BuildingItem::OnDrag(const Pointer& pointer) {
    if (!_isDragNow) return;
    _scrollSnap->OnDrag(pointer);
    if (CanBeBought() && IsDraggedOut(pointer)) DispatchBuyBuilding();
}

void BuildingItem::OnEndDrag(const Pointer& pointer) {
    _isDragNow = false;
    // Passed on even when a purchase has cut the drag short, so that the list gets an end for the
    // drag it was told had begun.
    _scrollSnap->OnEndDrag(pointer);
}

bool BuildingItem::IsDraggedOut(const Pointer& pointer) const {
    const Vec2 way = pointer.Position - pointer.PressPosition;
    // With the sideways part first, atan2 measures from straight up, alike to both sides. With the
    // defaults of 30 and 70, a way of (20, 40) is about 45 long at 27 degrees and counts; (40, 10)
    // lies at 76 degrees and does not.
    const float fromUpright = glm::degrees(std::atan2(std::abs(way.x), way.y));
    return glm::length(way) > _minDragLengthForBuying && fromUpright < _dragAngleForBuying;
}

void BuildingItem::DispatchBuyBuilding() {
    // Dispatched before the gesture ends, because IsDragNow and IsLongTap would both be false
    // afterwards.
    SignalOnBuyBuilding.Dispatch(*this);
    EndGesture();
}

void BuildingItem::EndGesture() {
    _isDragNow = false;
    _pointDownTime.reset();
}

}  // namespace tarvello
