/*
 * Declares the panel of daily bonuses, the cell of one day, and the states between which a cell
 * switches. The panel exposes its button and container, which the mediator uses directly.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Image;
class ItemContainer;
class Label;
class ScrollView;

/// One of the three looks of a day.
class DailyBonusItemState final : public Component {
public:
    void Describe(Fields& fields) override;
    void Show(int day, SpriteRef icon, std::optional<int> count);

private:
    Ref<Label> _dayNum;
    Ref<Image> _awardIcon;
    Ref<Label> _awardCounter;
    Ref<Node> _rowEndMark;
};

class DailyBonusItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(int day, int currentDay, SpriteRef icon, std::optional<int> count);

    // The icon last given to `UpdateItem`; null for a day without awards.
    SpriteRef AwardIcon;

private:
    Ref<DailyBonusItemState> _completDayDatState;
    Ref<DailyBonusItemState> _currentDayState;
    Ref<DailyBonusItemState> _nextDayState;
};

class DailyBonusView final : public UIPanelView {
public:
    // Decides both the row marks and the scrolling, so it must match the layout of the container.
    static constexpr int ItemsPerRow = 5;
    // The scroll target for the bottom; `MaxScrollPos` is the one for the top.
    static constexpr float MinScrollPos = -0.1f;
    static constexpr float MaxScrollPos = 1.1f;

    void Describe(Fields& fields) override;

    /// To the top, or to the bottom for a day of the last row.
    void SetScrollPositionOnADay(int day);

    Ref<Button> CollectButton;
    Ref<ItemContainer> DailyBonusesContainer;

private:
    Ref<ScrollView> _scrollRect;
};

}  // namespace tarvello
