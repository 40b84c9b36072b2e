#pragma once

#include "model/quests/IAwardAction.h"
#include "platform/inject/Inject.h"
#include "quests/SerializebleKeyValuePair.h"

namespace tarvello {

class IPlayerProfile;

/// An award whose first parameter is its count, unless its class reads them otherwise.
class AwardAction : public IAwardAction, public Injectable {
public:
    void Describe(Fields& fields) final;
    void InitServerData() final;
    void Execute(AwardSourcePlace place, const std::string& source) final;
    Quests::AwardProduct GetAwardProduct() override;
    std::string GetAwardDescriptionText(const AwardActionDescription& description) const override;

    std::vector<SerializebleKeyValuePair> ServerParams;

protected:
    /// Throws `std::invalid_argument` for a parameter that makes no sense.
    virtual void ReadParameters();
    virtual void Grant(AwardSourcePlace place, const std::string& source) = 0;

    std::optional<std::string> Parameter(std::string_view key) const;

    Inject<IPlayerProfile> jPlayerProfile{this};

private:
    bool _isMalformed = false;
};

}  // namespace tarvello
