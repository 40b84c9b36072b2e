/*
 * Runs the daily bonus panel and the loading step that opens it. `OnShown` builds the cells and
 * fixes the day to collect; a click sends that day to the server and starts the reward's flight,
 * and the server's answer hides the panel. `PostLoadingActionDaily` waits for the panel to close
 * before it lets the loading go on.
 */
#include "social/dailybonus/DailyBonusViewMediator.h"

#include "model/icons/IIconProvider.h"
#include "model/player/PlayerSignals.h"
#include "platform/canvas/controls/Button.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

void DailyBonusViewMediator::Show(const WindowParameter& parameter) {
    if (jContext->ShouldPanelBeShown()) UIMediator::Show(parameter);
}

void DailyBonusViewMediator::OnShown() {
    // The player gets the day that the calendar marks, even if it is left open until the profile starts over.
    const int day = jContext->CurrentCollectedDay();
    // `Collect` turns the button off, so a panel shown again needs it back on.
    View().CollectButton->SetInteractable(true);
    View().CollectButton->OnClick.AddListener(WhileShown(), [this, day] { Collect(day); });

    View().DailyBonusesContainer->ClearCurrentItems();
    // Cells are numbered by position from 1, while `CollectDailyBonus` searches by `Day`. The list
    // must run in order and without gaps for both to mean the same day.
    for (int shown = 1; const DailyBonusData& data : jContext->GetDailyBonusData()) AddDay(data, shown++);
    View().SetScrollPositionOnADay(day);
}

void DailyBonusViewMediator::OnHidden() {
    View().DailyBonusesContainer->ClearCurrentItems();
}

// A day is shown by its first award.
void DailyBonusViewMediator::AddDay(const DailyBonusData& data, int day) {
    auto& item = View().DailyBonusesContainer->AddItem<DailyBonusItem>();
    const int currentDay = jContext->CurrentCollectedDay();
    if (data.AwardActionDatas.empty()) return item.UpdateItem(day, currentDay, nullptr, {});
    const IAwardAction& award = *data.AwardActionDatas.front();
    item.UpdateItem(day, currentDay, jIconProvider->GetSprite(award), award.AwardCount);
}

void DailyBonusViewMediator::Collect(int day) {
    // Keeps a second click from sending a second request.
    View().CollectButton->SetInteractable(false);
    jDailyBonusData->CollectDailyBonus(day, {this, [this] { Hide(); }});
    // Starts without waiting for the answer, since hiding the panel clears the cell that the
    // flight starts from. Day 3 is position 2.
    FlyReward(day - 1);
}

void DailyBonusViewMediator::FlyReward(int position) {
    const std::vector<DailyBonusData>& days = jContext->GetDailyBonusData();
    if (position >= std::ssize(days) || days[position].AwardActionDatas.empty()) return;

    const IAwardAction& award = *days[position].AwardActionDatas.front();
    const DailyBonusItem& item = *View().DailyBonusesContainer->CurrentItems<DailyBonusItem>().at(position);
    const auto fly = [&](SpriteRef icon) {
        jRewardFlights->Fly(FlyDestinationOf(award.AwardType), item.GetNode().Position(), award.AwardCount,
                            std::move(icon));
    };
    switch (award.AwardType) {
        case AwardActionTypes::SoftCurrency:
        // Currencies fly without a sprite from here; resources and crystals take along the icon of
        // the cell.
        case AwardActionTypes::PremiumCurrency: return fly(nullptr);
        case AwardActionTypes::Resources:
        case AwardActionTypes::Crystal: return fly(item.AwardIcon);
        case AwardActionTypes::KivoGems: return jSignalOnKivoGemsDropped->Dispatch(award.AwardCount);
        default: return;
    }
}

void PostLoadingActionDaily::Execute() {
    if (!jDailyBonusContext->ShouldPanelBeShown()) return;

    // Holds the command until `Release`. Listening starts before the panel is requested, so that
    // its closing is not missed.
    Retain();
    _waiting = jWindowClosedSignal->AddListener(this, [this](TypeId panel) {
        if (panel != TypeId::Of<DailyBonusView>()) return;
        _waiting.Cancel();
        Release();
    });
    jShowWindowSignal->Show<DailyBonusView>();
}

}  // namespace tarvello
