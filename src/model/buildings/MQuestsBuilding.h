/*
 * Declares a building that keeps no quest state of its own: its sector, worked out on each call,
 * is the key for the three counts and lookups.
 */
#pragma once

#include "model/buildings/MapBuilding.h"

namespace tarvello {

class IUserQuestData;

/// Stands for the quests of one sector.
class MQuestsBuilding final : public BuildingOfKind<MapObjectintTypes::Quests, IQuestsBuilding> {
public:
    BusinessSectorsTypes QuestsSectorType() const override { return ServedSector(*this); }
    int AchievedQuestsCount() const override;
    int ActiveQuestsCount() const override;
    int FirstAchievedQuestGiftBoxType() const override;

private:
    Inject<IUserQuestData> jUserQuestData{this};
};

}  // namespace tarvello
