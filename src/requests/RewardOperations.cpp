/*
 * Sends the requests that give a player something: coin packages, video rewards, daily bonuses and
 * citizens' gifts. Award lists pass through a wrapper that runs InitServerData before the caller
 * sees them. The video methods allow for a missing list and then stay silent, while the daily
 * bonus takes its list by reference.
 */
#include "core/logging/IDebug.h"
#include "core/time/DateTimeUtils.h"
#include "model/quests/IAwardAction.h"
#include "platform/values/Format.h"
#include "platform/values/Hashes.h"
#include "requests/ServerCommunicator.h"
#include "social/gifts/CitizenGift.h"

namespace tarvello {

namespace {

// Puts InitServerData in front of the callback, so callers never see a list without that step. The
// new callback keeps the owner of the old one.
Callback<const AwardList&> Prepared(const Callback<const AwardList&>& callback) {
    return {callback.GetOwner(), [callback](const AwardList& awards) {
                InitServerData(awards);
                callback(awards);
            }};
}

// With no list the callback is not called at all, whereas NoneAsEmpty for quests calls it with an
// empty list. Callers must not wait for it.
Callback<const AwardList*> PreparedIfAny(const Callback<const AwardList&>& callback) {
    return {callback.GetOwner(), [prepared = Prepared(callback)](const AwardList* awards) {
                if (awards) prepared(*awards);
            }};
}

}  // namespace

void ServerCommunicator::PurchaseSoftCurrencyBundle(const std::string& bundleId, Callback<> callback) {
    // The bundle id is text, so it is escaped where it becomes part of the path, while the field
    // takes it unchanged.
    Put("/v1/user/coin-package/{}", EscapeUrl(bundleId))
        .Field("id", bundleId)
        .Field("type", 1)
        .Logged()
        .Ignore(callback);
}

void ServerCommunicator::GetRewardInfoForVideo(Answer<AwardList> callback) {
    Get("/v1/gift/reward-video").SyncOrNone(PreparedIfAny(callback));
}

void ServerCommunicator::GetRewardItemForVideo(Answer<AwardList> callback) {
    jDebug->Log("Get win item For Video request: /v1/gift/reward-video/1");
    Put("/v1/gift/reward-video/1")
        .Field("param", 1)
        .Logged("Get win Item For Video responce: ")
        .SyncOrNone(PreparedIfAny(callback));
}

void ServerCommunicator::ClimeRewardForVideo(const std::string& secretKey, Answer<AwardList> callback) {
    // The time is read once and used in both the claim and the "time" field, since a second
    // reading could fall in the next second and the two would differ.
    const std::string time = ToText(DateTimeUtils::TotalSeconds(DateTimeUtils::UtcNow()));
    // The doubled braces are how fmt writes single ones. The text is hashed as it stands, so a
    // change to its spacing or key order changes the hash.
    const std::string claim = fmt::format(R"({{"access-token":"{}","time":{}}})", AccessToken, time);
    // The hash is taken in two rounds: the MD5 hex text of the claim is joined with the key, key
    // last, and hashed again.
    Post("/v1/gift/reward-video")
        .Field("time", time)
        .Field("hash", Md5Hex(Md5Hex(claim) + secretKey))
        .SyncOrNone(PreparedIfAny(callback));
}

void ServerCommunicator::ClaimProductForVideo(Id_Product product, Callback<> callback) {
    Get("/v1/gift/reward-video/extra/0").Field("product_id", product).Ignore(callback);
}

void ServerCommunicator::CollectDailyBonus(int day, Answer<AwardList> callback) {
    // Uses Sync with Prepared and not the "OrNone" pair, so there is no branch for a missing list.
    Put("/v1/quest/daily-bonus/{}", day).Field("day", day).Sync(Prepared(callback));
}

void ServerCommunicator::LoadAvailableCitizensGifts(ListAnswer<CitizenGift> callback) {
    Get("/v1/user/gift").Async(callback);
}

void ServerCommunicator::ClaimCitizenGift(Id_IMapObject building, Callback<> callback) {
    Put("/v1/user/gift/{}", building).Ignore(callback);
}

}  // namespace tarvello
