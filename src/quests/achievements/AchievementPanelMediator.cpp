/*
 * Keeps the achievement list current while the panel is shown, and handles claims. Each signal it
 * listens to rebuilds the list: tiers are picked per group, sorted, and their number given to the
 * scroll, which asks for each row through OnFillItem. Row indexes refer to _userAchievements, so
 * the list and the scroll have to be renewed together.
 */
#include "quests/achievements/AchievementPanelMediator.h"

#include <algorithm>

#include "client/localization/LocalizationMLS.h"
#include "model/analytics/AnalyticsSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/values/Find.h"
#include "ui/rewards/GainSignals.h"
#include "ui/widgets/InfiniteScroll.h"

namespace tarvello {

namespace {

bool CanBeClaimed(const UserAchievementPtr& achievement) {
    return achievement->IsEarned && !achievement->IsCompleted();
}

// For tiers claimed, earned, earned, unearned, the two in the middle are shown. Once they are
// claimed too, the fourth takes their place. The group must not be empty, because of back().
void AddShownTiers(const std::vector<UserAchievementPtr>& tiers, std::vector<UserAchievementPtr>& shown) {
    if (std::ranges::any_of(tiers, CanBeClaimed)) {
        std::ranges::copy_if(tiers, std::back_inserter(shown), CanBeClaimed);
    } else {
        const UserAchievementPtr next = FindPointerBy(tiers, &IUserAchievement::IsEarned, false);
        shown.push_back(next ? next : tiers.back());
    }
}

// A sort key, in which false comes before true: claimable rows lead, unfinished ones follow and
// claimed ones end the list. Progress is negated to put the greatest first, as -0.8 sorts before
// -0.3. The group key settles ties.
std::tuple<bool, bool, float, int> PlaceInList(const UserAchievementPtr& achievement) {
    return {achievement->IsCompleted(), !achievement->IsEarned,
            -ProgressOf(*achievement->GetBalanceAchievementObject()), achievement->GroupKey};
}

}  // namespace

void AchievementPanelMediator::OnShown() {
    const auto updateOn = [this](auto&... signals) {
        (signals.AddListener(WhileShown(), this, &AchievementPanelMediator::UpdateAchievements), ...);
    };
    updateOn(LocalizationMLS::Instance()->OnChangedLanguage, *jSignalOnAchievementUnlock, *jAchievementCompletedSignal,
             *jAchievementConditionUpdateSignal, *jSignalOnAwardTaken);
    // Attached before the first update, so that no row it fills is missed.
    View().Rows().OnFill.AddListener(WhileShown(), this, &AchievementPanelMediator::OnFillItem);
    UpdateAchievements();
}

void AchievementPanelMediator::UpdateAchievements() {
    _userAchievements.clear();
    for (const auto& [key, tiers] : jUserAchievementData->UserAchievements) AddShownTiers(tiers, _userAchievements);
    std::ranges::stable_sort(_userAchievements, {}, PlaceInList);
    View().Rows().InitData(static_cast<int>(_userAchievements.size()));
}

void AchievementPanelMediator::OnFillItem(int index, Node& item) {
    auto& row = item.Require<AchievementItemView>();
    row.UpdateItem(_userAchievements.at(index), *jIconProvider);
    // Rows are filled again and again, and a plain listener would be added each time, so that one
    // click would claim repeatedly.
    row.OnClaimClick.AddUniqueListener(this, &AchievementPanelMediator::OnClaimClickHandler);
}

void AchievementPanelMediator::OnClaimClickHandler(AchievementItemView& row) {
    // A copy, because the row's own pointer changes if the row is refilled while the award is
    // taken. It also keeps the achievement alive to the end.
    const UserAchievementPtr achievement = row.CurrentAchivement();
    // The state may have changed since the row was drawn, so a late or second click ends here.
    if (!CanBeClaimed(achievement)) return;

    const Achievement& balance = *achievement->GetBalanceAchievementObject();
    jSignalOnAchievementCompleted->Dispatch({balance.Title(), achievement->BalanceID, balance.AwardActions});
    achievement->TakeAward();
    jSignalOnRewardClaimed->Dispatch(balance, &row.ClaimButton().GetNode());
}

}  // namespace tarvello
