/*
 * Collects a sector's finished quests in two stages. Claim sends their ids, then completes the
 * quests locally, adds up their awards, grants the experience and starts the flights without
 * waiting. When the answer arrives, CollectQuestsAwards executes the other awards and reports each
 * quest. Experience is therefore granted in the first stage only, and the flights show local sums.
 */
#include "ui/hud/SectorQuestsClaim.h"

#include "core/game/IKivoAnalytics.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/products/IProductsData.h"
#include "model/quests/IUserQuestData.h"
#include "model/quests/QuestSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

// Sums awards over several quests, so that each kind flies once: 2 and 3 of the same product
// become one flight of 5. An award with a product counts by product, any other by its destination.
struct SectorQuestsClaim::Totals {
    void Add(const IQuest& quest) {
        for (const AwardPtr& award : quest.AwardActions) {
            if (award->Product) {
                Products[*award->Product] += award->AwardCount;
            } else {
                Amounts[FlyDestinationOf(award->AwardType)] += award->AwardCount;
            }
            // Collects the ids for analytics, each followed by a space, as in "12 15 ".
            if (award->AwardType == AwardActionTypes::Experience) ExperienceSource += fmt::format("{} ", quest.QuestId);
        }
    }

    OrderedMap<FlyDestinationType, int> Amounts;
    ProductCounts Products;
    std::string ExperienceSource;
};

void SectorQuestsClaim::Claim(BusinessSectorsTypes sector, Vec3 screenPoint) {
    const QuestList claimed = jUserQuestData->GetAchievedQuests(sector);
    std::vector<int> questIds;
    for (const QuestPtr& quest : claimed) questIds.push_back(quest->QuestId);
    jServerCommunicator->CollectQuestsAwards(questIds,
                                             {this, [this, claimed](const OrderedMap<int, AwardList>* answer) {
                                                  if (answer) CollectQuestsAwards(*answer, claimed);
                                              }});

    Totals totals;
    for (const QuestPtr& quest : claimed) {
        quest->CompleteQuest();
        totals.Add(*quest);
    }
    if (const int experience = totals.Amounts.ValueOr(FlyDestinationType::Experience); experience > 0) {
        jPlayerProfile->CurrentLevelData().AddExperience(experience, false);
        jKivoAnalytics->OnExperienceUpdate(AwardSourcePlace::QuestsAwards, totals.ExperienceSource, experience);
    }
    Fly(totals, screenPoint);
}

void SectorQuestsClaim::Fly(const Totals& totals, Vec3 screenPoint) {
    using enum FlyDestinationType;
    // Only these five destinations fly from the amounts, in this order; an amount under another
    // one gets no flight.
    for (const FlyDestinationType target : {Experience, KivoGems, SoftCoins, PremiumCoins, GoldCurrency}) {
        if (const int amount = totals.Amounts.ValueOr(target); amount > 0)
            jRewardFlights->Fly(target, screenPoint, amount);
    }
    for (const auto& [product, amount] : totals.Products) {
        jRewardFlights->Fly(Warehouse, screenPoint, amount, jProductTextureContainer->GetProductSprite(product));
    }
}

void SectorQuestsClaim::CollectQuestsAwards(const OrderedMap<int, AwardList>& answer, const QuestList& claimed) {
    for (const auto& [questId, awards] : answer) {
        const QuestPtr quest = FindPointerBy(claimed, &IQuest::QuestId, questId);
        // Awards are granted only for quests that were part of this claim; other ids in the answer
        // are passed over.
        if (!quest) continue;

        for (const AwardPtr& award : awards) {
            // Claim has already added the experience, so executing this award would count it
            // twice.
            if (award->AwardType == AwardActionTypes::Experience) continue;
            award->InitServerData();
            award->Execute(AwardSourcePlace::QuestsAwards, std::to_string(questId));
        }
        jSignalOnQuestCompletedOnServer->Dispatch(quest, awards);
    }
}

}  // namespace tarvello
