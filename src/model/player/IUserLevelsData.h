#pragma once

#include <memory>
#include <vector>

#include "core/values/Id.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

class Fields;
class IAwardAction;

struct MLevel {
    Id<MLevel> ID;
    int Experience = 0;  ///< What it takes to leave this level.
    int GiftBoxType = 0;
};

struct UserLevel : MLevel {
    void Describe(Fields& fields);

    std::vector<std::shared_ptr<IAwardAction>> awards;  ///< For reaching it.
};

struct UserLevelsTable {
    void Describe(Fields& fields);

    std::vector<UserLevel> Levels;  ///< By level, from 0.
    int LevelToOpenHappiness = 0;
};

class IUserLevelsData : public IGameBalanceData, public UserLevelsTable {
public:
    /// The nearest that there is; null only before the table is loaded.
    virtual const UserLevel* GetLevel(int level) const = 0;
};

}  // namespace tarvello
