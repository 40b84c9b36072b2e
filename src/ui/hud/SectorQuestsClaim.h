#pragma once

#include "model/quests/IQuest.h"
#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IKivoAnalytics;
class IPlayerProfile;
class IProductTextureContainer;
class IServerCommunicator;
class IUserQuestData;
class RewardFlights;
struct SignalOnQuestCompletedOnServer;

/// Collects all the finished quests of a sector with one request. Their sums fly at once and the experience is added at
/// once, without a level-up; the rest is granted from the server's answer.
class SectorQuestsClaim final : public Injectable {
public:
    void Claim(BusinessSectorsTypes sector, Vec3 screenPoint);

private:
    struct Totals;

    void Fly(const Totals& totals, Vec3 screenPoint);
    void CollectQuestsAwards(const OrderedMap<int, AwardList>& answer, const QuestList& claimed);

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnQuestCompletedOnServer> jSignalOnQuestCompletedOnServer{this};
};

}  // namespace tarvello
