/*
 * Draws the calendar of daily bonuses as rows of day cells. `UpdateItem` picks one of a cell's
 * three states by comparing its day with the current one, and `Show` fills that state and turns it
 * on. `SetScrollPositionOnADay` reads the number of cells, so it has to be called after they have
 * been added.
 */
#include "social/dailybonus/DailyBonusView.h"

#include "client/localization/LocalizationMLS.h"
#include "core/utilities/UiUtilities.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DailyBonusItemState, DailyBonusItem, DailyBonusView);

}  // namespace

void DailyBonusItemState::Describe(Fields& fields) {
    fields("DayNum", _dayNum)("AwardIcon", _awardIcon)("AwardCounter", _awardCounter);
    fields("RowEndMark", _rowEndMark);
}

void DailyBonusItemState::Show(int day, SpriteRef icon, std::optional<int> count) {
    GetNode().SetActive(true);
    // With five in a row, days 5 and 10 carry the mark and day 12 does not.
    _rowEndMark->SetActive(day % DailyBonusView::ItemsPerRow == 0);
    _dayNum->SetText(fmt::format("{} {}", LocalizationMLS::GetText("DAILYBONUS_ITEM_LABEL_DAY"), day));
    _awardIcon->SetSprite(std::move(icon));
    _awardCounter->SetText(count ? UiUtilities::GroupThousands(*count) : "");
}

void DailyBonusItem::Describe(Fields& fields) {
    fields("CompletDayDatState", _completDayDatState)("CurrentDayState", _currentDayState)("NextDayState",
                                                                                           _nextDayState);
}

void DailyBonusItem::UpdateItem(int day, int currentDay, SpriteRef icon, std::optional<int> count) {
    // Kept besides being shown, for `DailyBonusViewMediator` may send the same icon flying.
    AwardIcon = std::move(icon);
    // Off first, because `Show` does not touch the other states. With a current day of 4, day 3 is
    // completed, 4 current and 5 next.
    for (const auto& state : {_completDayDatState, _currentDayState, _nextDayState}) state->GetNode().SetActive(false);
    (day == currentDay  ? _currentDayState
     : day > currentDay ? _nextDayState
                        : _completDayDatState)
        ->Show(day, AwardIcon, count);
}

void DailyBonusView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("ScrollRect", _scrollRect)("CollectButton", CollectButton)("DailyBonusesContainer", DailyBonusesContainer);
}

void DailyBonusView::SetScrollPositionOnADay(int day) {
    // Counts the cells in the rows above. Of 30 days, day 26 has 25 above it, which reaches 30 - 5
    // and scrolls to the bottom; day 25 has 20 and scrolls to the top.
    const int above = (day - 1) / ItemsPerRow * ItemsPerRow;
    const int scrollable = DailyBonusesContainer->Count() - ItemsPerRow;
    const bool isAtEnd = scrollable > 0 && above >= scrollable;
    Tweens::Scroll(*_scrollRect, {0, isAtEnd ? MinScrollPos : MaxScrollPos}, 0.5f);
}

}  // namespace tarvello
