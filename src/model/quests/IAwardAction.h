#pragma once

#include <optional>

#include "core/game/IKivoAnalytics.h"
#include "core/values/ModelIds.h"

namespace tarvello {

NAMED_ENUM(AwardActionTypes, LevelUp = 1, SoftCurrency, PremiumCurrency, Experience, Resources, GiveRandomProduct,
           KivoGems, Crystal, GoldBars);

namespace Quests {

/// An award as a view shows it.
struct AwardProduct {
    AwardActionTypes AwardType;
    std::string AwardName;  ///< The count, or the product's name.
};

}  // namespace Quests

struct AwardActionDescription {
    AwardActionTypes AwardActionType{};
    std::string Description;  ///< A format text.
};

using IAwardActionDescription = AwardActionDescription;

/// One part of a reward, which can show itself and give itself to the player.
class IAwardAction {
public:
    virtual ~IAwardAction() = default;

    virtual void Describe(Fields& fields) = 0;

    /// Reads its amounts from the server's parameters. When they make no sense, it logs so and then gives nothing.
    virtual void InitServerData() = 0;

    virtual void Execute(AwardSourcePlace place, const std::string& source) = 0;
    virtual Quests::AwardProduct GetAwardProduct() = 0;
    virtual std::string GetAwardDescriptionText(const AwardActionDescription& description) const = 0;

    int AwardId = 0;
    AwardActionTypes AwardType{};
    int AwardCount = 0;
    std::optional<Id_Product> Product;  ///< Of the two kinds that give one.
};

using AwardPtr = std::shared_ptr<IAwardAction>;
using AwardList = std::vector<AwardPtr>;

inline void InitServerData(const AwardList& awards) {
    for (const AwardPtr& award : awards) award->InitServerData();
}

}  // namespace tarvello
