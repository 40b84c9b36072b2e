/*
 * Keeps the quest buttons and the achievements badge up to date, and turns clicks on them into
 * windows or claims. PostConstruct connects the signals and the items' own click signals, then
 * fills everything once. From then on quest signals lead to UpdateQuestButtons, which has each
 * item read its counts again and ends with the badge. Clicks on an item come back with that item,
 * which supplies the sector.
 */
#include "ui/hud/HudQuestButtonsView.h"

#include "model/quests/AchievementSignals.h"
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/QuestSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "roads/RoadSignals.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudNotificationButton.h"
#include "ui/hud/HudQuestButtonItem.h"
#include "ui/hud/HudSignals.h"
#include "ui/hud/SectorQuestsClaim.h"
#include "ui/rewards/GainSignals.h"

namespace tarvello {

class AchievementPanelView;
class QuestsBuildingPanelView;

REGISTER_COMPONENTS(HudQuestButtonsView);

void HudQuestButtonsView::Describe(Fields& fields) {
    fields("QuestButtonItems", _questButtonItems);
    fields("AchievementsButton", _achievmentsButton)("AchievementsNotification", _achievemntNotification);
}

void HudQuestButtonsView::PostConstruct() {
    // Takes any number of injected signals and gives each one its own listener, through a fold
    // over the comma operator. The listener ignores which signal fired, because the refresh reads
    // the whole state again.
    const auto updateOn = [this](auto&... signals) {
        (signals->AddListener(this, [this] { UpdateQuestButtons(); }), ...);
    };
    updateOn(jQuestsLoadedSignal, jSignalOnQuestUnlock, jSignalOnQuestAchive, jSignalOnQuestComplete,
             jSignalOnQuestRequirmentItemClick, jSignalOnQuestsShowedByUser, jSignalOnUserAchievementUnlocked);
    // A claimed reward refreshes the badge alone; the quest items are left as they are.
    jSignalOnRewardClaimed->AddListener(this, &HudQuestButtonsView::UpdateAchievements);
    jHighlightQuestButtonSignal->AddListener(this, &HudQuestButtonsView::OnHighlightQuestButtonSignal);

    for (const Ref<HudQuestButtonItem>& item : _questButtonItems) {
        item->ShowQuestPanelClicked.AddListener(this, &HudQuestButtonsView::OnQuestButtonClick);
        item->ClaimClicked.AddListener(this, &HudQuestButtonsView::OnClaimSectorQuestClicked);
    }
    _achievmentsButton->OnClick.AddListener(this, &HudQuestButtonsView::OnAchievementsClicked);
    // The listeners only hear of later changes, so the first state has to be drawn here.
    UpdateQuestButtons();
}

void HudQuestButtonsView::UpdateQuestButtons() {
    for (const Ref<HudQuestButtonItem>& item : _questButtonItems) item->UpdateView();
    UpdateAchievements();
}

void HudQuestButtonsView::UpdateAchievements() {
    _achievemntNotification->SetValue(jUserAchievementData->EarnedAchievementsNumber());
}

HudQuestButtonItem* HudQuestButtonsView::GetQuestButtonItem(BusinessSectorsTypes sector) const {
    return FindPointerBy(_questButtonItems, &HudQuestButtonItem::SectorType, sector).Get();
}

Button* HudQuestButtonsView::GetQuestItemButton(BusinessSectorsTypes sector) const {
    // The lookup gives null for a sector without a button, and this must be checked before the
    // item's button is taken.
    const HudQuestButtonItem* item = GetQuestButtonItem(sector);
    return item ? &item->GetButton() : nullptr;
}

void HudQuestButtonsView::OnHighlightQuestButtonSignal(BusinessSectorsTypes sector, bool highlighted) {
    if (HudQuestButtonItem* item = GetQuestButtonItem(sector)) item->SetActiveParticles(highlighted);
}

void HudQuestButtonsView::OnQuestButtonClick(HudQuestButtonItem& item) {
    // The bubble goes away as the panel opens. The next UpdateView brings it back if the sector
    // still has finished quests and the tutorial is completed.
    item.SetActiveClaimMessage(false);
    jShowWindowSignal->Show<QuestsBuildingPanelView>(item.SectorType());
    jPlayerOpenedPanelSignal->Dispatch();
}

void HudQuestButtonsView::OnClaimSectorQuestClicked(HudQuestButtonItem& item) {
    // The item's own position is the point from which the collected rewards fly.
    jSectorQuestsClaim->Claim(item.SectorType(), item.GetNode().Position());
}

void HudQuestButtonsView::OnAchievementsClicked() {
    jShowWindowSignal->Show<AchievementPanelView>();
    jRoadConstructSetActiveSignal->Dispatch(false);
    jPlayerOpenedPanelSignal->Dispatch();
}

}  // namespace tarvello
