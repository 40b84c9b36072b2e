/*
 * Fills analytics records from login data and turns currency records into events. SendEvent finds
 * the record's concrete type by dynamic_cast, and its lambdas then choose the event name and pass
 * the event on; a record of another type sends nothing. The login record takes no part in that
 * path.
 */
#include "social/analytics/EventRecords.h"

#include "core/game/IKivoAnalytics.h"
#include "model/analytics/CurrencyInfo.h"
#include "net/login/BaseUserProfile.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/values/Text.h"
#include "social/analytics/CustomEventData.h"

namespace tarvello {

SocialConnectInfo::SocialConnectInfo(const AuthorizeResult& login)
    : SocialPlatform(ToUpper(login.SocialNetworkCommunicator->SocialNetworkName())) {
    const UserProfilePtr& user = login.AuthorizedUser;
    // The platform is already set here, so a login needs a communicator even when it has no user;
    // the other fields then keep their defaults.
    if (!user) return;

    SocId = user->id;
    SocialFriends = static_cast<int>(user->friends.size());
    BirthYear = user->BirthYear;
    // Tested first because "female" contains "male", so the other order would yield MALE. Text
    // with neither word leaves "None".
    if (user->Gender.find("female") != std::string::npos) {
        Gender = "FEMALE";
    } else if (user->Gender.find("male") != std::string::npos) {
        Gender = "MALE";
    }
}

std::string UserProfileEventData::ToString() const {
    return fmt::format("User profile event:  Name - {} Surname - {} Gender - {}", Name, Surname, Gender);
}

void SendEvent(const CurrencyInfo& record, IKivoAnalytics& analytics, int userLevel) {
    const auto send = [&](std::string name, int amount, std::string action) {
        analytics.SendEvent({std::move(name), EventParameters{{"currencyAmount", amount},
                                                              {"userLevel", userLevel},
                                                              {"actionType", action},
                                                              {"actionTitle", record.Title}}});
    };
    const auto sendPriced = [&](const auto& priced, const std::string& currency, int amount) {
        // An income action wins over a consume action, and each amount goes out under one of the
        // two names.
        if (priced.IncomesActions != CurrencyIncomesActions::None)
            return send(currency + "Incomes", amount, EnumName(priced.IncomesActions));
        send(currency + "Consumes", amount, EnumName(priced.ConsumeActions));
    };

    // A soft record with HardPrice 5, SoftPrice 100 and an income action sends hardIncomes 5, then
    // softIncomes 100. With HardPrice 0 only the second is sent; the record's own currency goes
    // out even at 0.
    if (const auto* soft = dynamic_cast<const SoftInfo*>(&record)) {
        if (soft->Price.HardPrice > 0) sendPriced(*soft, "hard", soft->Price.HardPrice);
        sendPriced(*soft, "soft", soft->Price.SoftPrice);
    } else if (const auto* hard = dynamic_cast<const HardInfo*>(&record)) {
        if (hard->Price.SoftPrice > 0) sendPriced(*hard, "soft", hard->Price.SoftPrice);
        sendPriced(*hard, "hard", hard->Price.HardPrice);
    } else if (const auto* gems = dynamic_cast<const GemsInfo*>(&record)) {
        send("gemsIncomes", gems->Amount, EnumName(gems->GemsIncomesActions));
    }
}

}  // namespace tarvello
