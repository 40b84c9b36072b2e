/*
 * Declares a shop card that is reused through a pool and holds one building's data beside the
 * state of the current gesture. UpdateItem loads the data, the pointer handlers work on it and
 * report through the signals, and OnPush resets selection, gesture and building before the next
 * use.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/buildings/IBuildingService.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class IIconProvider;
class Image;
class Label;
class PagedList;
class RectTransform;
class TightPackedImage;

/// A building's card in the shop. A tap, a long tap or a drag upwards asks to buy it; any other drag moves the list.
/// The shop's listeners name `Lease`.
class BuildingItem final : public GameObjectPullable,
                           public IPointerDownHandler,
                           public IPointerUpHandler,
                           public IBeginDragHandler,
                           public IDragHandler,
                           public IEndDragHandler {
public:
    void Describe(Fields& fields) override;

    // Also keeps `list`, to which the drag handlers pass their events; call it before the card can
    // be dragged.
    void UpdateItem(const IIconProvider& icons, const BuildingsShopItemData& entry, PagedList& list);

    bool IsSelected() const { return _isSelected; }
    void SetSelected(bool selected);
    // They describe the gesture while `SignalOnBuyBuilding` is dispatched.
    bool IsDragNow() const { return _isDragNow; }
    bool IsLongTap() const;

    Button& InfoAboutProductsButton() const { return *_infoAboutProductsButton; }
    Button& InfoAboutRequirmentsButtonButton() const { return *_infoAboutRequirmentsButton; }
    void PlayBounceAnimation();
    // For the code that carries out the purchase; the card does not dispatch this signal by
    // itself. BuildingItemAnimator hides its target on it.
    void OnBuyBuildingSuccess() { SignalOnBuyBuildingSuccess.Dispatch(*this); }

    void OnPush() override;
    void OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override;
    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;

    // Null after OnPush, until the next UpdateItem.
    MapObjectPtr CurrentMapObject;
    std::optional<Price> MapObjectPrice;
    // The namespace is spelled out because the member hides the type of the same name inside the
    // class.
    tarvello::BuildingState BuildingState = tarvello::BuildingState::Locked;

    Signal<BuildingItem&> SignalOnBuyBuilding;
    Signal<BuildingItem&> SignalOnBuyBuildingSuccess;
    Signal<MapObjectPtr> SignalOnGoToBuilding;  ///< A tap on what cannot be bought.
    Signal<BuildingItem&> SignalOnSelectChanged;
    Signal<BuildingItem&> SignalOnInfoButtonClick;
    Signal<> SignalOnPointerDown;
    Signal<> SignalOnPointerUp;

private:
    void OnCreate() override;
    // Before `::` lookup skips variables, so the right-hand name is the enum and the left-hand one
    // the member.
    bool CanBeBought() const { return BuildingState == BuildingState::CanBeBuild; }
    void SetBuildingsCount(int current, int limit);
    void SetPriceView(const IIconProvider& icons);
    bool IsDraggedOut(const Pointer& pointer) const;
    void DispatchBuyBuilding();
    void EndGesture();

    Ref<RectTransform> _buildingStand;  // Holds the picture and what lies behind it.
    Ref<TightPackedImage> _buildingIconImage;
    Ref<Label> _buildingTitleText;
    Ref<Node> _selectionMark;
    Ref<Node> _priceObject;
    Ref<Label> _priceText;
    Ref<Image> _priceImage;
    Ref<Node> _maxCountBuildingsBuild;
    Ref<Label> _requiredLevelText;
    Ref<Button> _infoAboutProductsButton;
    Ref<Button> _infoAboutRequirmentsButton;
    // In the unit of Time::Now().
    float _dragWaitingTime = 0.5f;
    float _minDragLengthForBuying = 30;
    // In degrees from straight up, to either side; a flatter drag only moves the list.
    float _dragAngleForBuying = 70;

    Ref<PagedList> _scrollSnap;
    // Empty between gestures, and also after a request to buy, which keeps the release from asking
    // a second time.
    std::optional<double> _pointDownTime;
    bool _isDragNow = false;
    bool _isSelected = false;
};

}  // namespace tarvello
