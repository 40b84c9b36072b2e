/*
 * Runs the level-up panel and pays out the awards of the level. Show grants the resources at once,
 * puts the other awards into `_outstandingAwards`, and opens the panel when the player's hands are
 * free. OnShown then fills the view and listens for the tap on the box, which first opens the
 * popup and then grants what is outstanding. Several paths lead to GrantOutstandingAwards, and the
 * list that it empties keeps them from paying twice.
 */
#include "ui/levelup/LevelUpPanelMediator.h"

#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/game/IKivoAnalytics.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/analytics/CurrencyInfo.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/IMapObject.h"
#include "model/player/IUserLevelsData.h"
#include "platform/canvas/RectTransform.h"
#include "ui/framework/PlayersHands.h"
#include "ui/hud/HudSignals.h"
#include "ui/levelup/LevelUpContext.h"
#include "ui/levelup/LevelUpItems.h"
#include "ui/levelup/RewardBoxPopupSettings.h"
#include "ui/popups/IPopupManager.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

namespace {

// Both ways of granting pass through here, so each award names the level-up as its source, with
// its own id as the detail.
void Grant(IAwardAction& award) {
    award.Execute(AwardSourcePlace::LevelUp, std::to_string(award.AwardId));
}

}  // namespace

void LevelUpPanelMediator::Show(const WindowParameter&) {
    // What the previous level still owes is paid first, even if no balance is found for the new
    // one and nothing opens.
    GrantOutstandingAwards();
    const UserLevel* level = jContext->GetCurrentLevelObjectUserBalance();
    if (!level) return;

    for (const AwardPtr& award : level->awards) {
        if (award->AwardType == AwardActionTypes::Resources) {
            // Granted without the currency signal that GrantOutstandingAwards sends for the other
            // types.
            Grant(*award);
        } else {
            _outstandingAwards.push_back(award);
        }
    }
    // A lesson may keep the panel waiting for long, and the player may need the awards in it.
    if (!jPlayersHands->AreFree()) GrantOutstandingAwards();
    // Drops the wait of an earlier level, so that two levels gained while the hands are busy do
    // not both open the panel. After the next line, it would drop the new wait as well.
    _waiting.Reset();
    jPlayersHands->WhenFree({_waiting, [this] { UIMediator::Show({}); }});
}

void LevelUpPanelMediator::OnShown() {
    // Needs no null test, because Show returns before it opens the panel if there is no level. The
    // listener below keeps this pointer, so the box holds the awards of the level on display,
    // whatever level the player has at the tap.
    const UserLevel* level = jContext->GetCurrentLevelObjectUserBalance();
    View().RewardBoxClicked.AddListener(WhileShown(),
                                        [this, level] { OnRewardBoxClicked(level->awards, level->GiftBoxType); });
    View().RewardClaimed.AddListener(WhileShown(), this, &LevelUpPanelMediator::GrantOutstandingAwards);

    const std::string congratulations = LocalizationUtils::LocalizeL2("UICommon/LEVELUP_UNITE_LABEL");
    // Levels are counted from 0 but shown from 1: a current level of 4 reads as 5.
    View().UpdateLevelUpText(LocalizationUtils::SafeFormat(congratulations, "\r\n", jContext->CurrentLevel() + 1));
    View().UpdateSprite(jIconProvider->GetRewardBoxSprite(level->GiftBoxType));
    View().PlayRewardBoxAnimation(true);
    ListUnlocks();

    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
    jSoundManager->Play(SfxSoundTypes::NewLevel2, SoundChannel::SoundFX);
}

void LevelUpPanelMediator::OnHidden() {
    // Pays if the panel closes without a tap. After a tap that has already paid, the list is empty
    // and this does nothing.
    GrantOutstandingAwards();
}

void LevelUpPanelMediator::ListUnlocks() {
    for (const Product* product : jContext->GetUnlockedProducts()) {
        LevelUpUnlokedItem& item = View().AddItem();
        item.SetProduct(jIconProvider->GetProductSprite(product->ProductTypeID));
        OfferTooltip(item, TooltipData::About(item.GetNode().Require<RectTransform>(), *product));
    }
    for (const MapObjectPtr& building : jContext->GetUnlockedBuildings()) {
        LevelUpUnlokedItem& item = View().AddItem();
        // A dwelling starts as an empty plot, so the list shows its first house, as the shop does.
        const int level = building->MapObjectType() == MapObjectintTypes::DwellingHouse ? 1 : 0;
        item.SetBuilding(jIconProvider->GetBuildingSprite({building->ObjectTypeID.Value, level}), building->Dimensions);
        OfferTooltip(item, TooltipData::Text(item.GetNode().Require<RectTransform>(), building->Name()));
    }
}

void LevelUpPanelMediator::OfferTooltip(LevelUpUnlokedItem& item, TooltipData tooltip) {
    tooltip.ShowOnlySimpleTool = true;
    // Bound to the lease of the item and not to the mediator, because the item goes back to a pool
    // and must not carry this tooltip to its next use.
    item.OnLongPress.AddListener(item.Lease(), [this, tooltip] { jSignalOnNeedToShowTooltip->Dispatch(tooltip); });
    item.SignalOnPointerUp.AddListener(item.Lease(), [this] { jSignalOnNeedToHideTooltip->Dispatch(); });
}

void LevelUpPanelMediator::OnRewardBoxClicked(const AwardList& awards, int giftBoxType) {
    Hide();
    // The popup gets all awards of the level, also the resources that Show has already granted,
    // since it only displays them.
    jPopupManager->Show(RewardBoxPopupSettings{awards, giftBoxType});
}

void LevelUpPanelMediator::GrantOutstandingAwards() {
    // The list is emptied before the first award is granted. An award may bring the next level,
    // whose Show calls this method again and adds to the list: it must neither find these awards
    // nor change the list under the loop.
    for (const AwardPtr& award : std::exchange(_outstandingAwards, {})) {
        Grant(*award);
        jSignalOnActionWithCurrency->Dispatch(
            *CurrencyInfo::GetInfoFromAwardType(*award, CurrencyIncomesActions::LvlUp));
    }
}

}  // namespace tarvello
