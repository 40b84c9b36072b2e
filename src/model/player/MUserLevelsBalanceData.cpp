/*
 * Fetches the level table from the server, copies it into the object itself, and looks levels up
 * by a clamped index.
 */
#include "model/player/MUserLevelsBalanceData.h"

#include <algorithm>

#include "model/quests/IAwardAction.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void UserLevel::Describe(Fields& fields) {
    fields("id", ID)("experience", Experience)("gift_box_type", GiftBoxType)("award_actions", awards);
}

void UserLevelsTable::Describe(Fields& fields) {
    fields("levels", Levels)("config", LevelToOpenHappiness);
}

void MUserLevelsBalanceData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto answered = [this, callback](const UserLevelsTable& table) {
        // The check comes before the assignment, so an empty answer leaves the earlier table in
        // place and never reaches the callback.
        if (table.Levels.empty()) throw std::runtime_error("The level table has no levels");
        UserLevelsTable::operator=(table);
        for (const UserLevel& level : Levels) InitServerData(level.awards);
        callback(*this);
    };
    server.LoadUserLevels({this, answered});
}

const UserLevel* MUserLevelsBalanceData::GetLevel(int level) const {
    // With 50 levels, 70 gives entry 49 and -3 gives entry 0. The empty check keeps the upper
    // bound from becoming -1.
    return Levels.empty() ? nullptr : &Levels[std::clamp<int64_t>(level, 0, std::ssize(Levels) - 1)];
}

}  // namespace tarvello
