/*
 * Polls the server for the gifts that citizens offer and keeps them in step with the buildings
 * that show them. A timer asks every PollSeconds, and an answer adds the gifts not yet known to
 * AvailableGifts and to their buildings. A claim takes the gift off both at once and leaves a copy
 * in _claimed until the server has answered. GiftsUpdates is dispatched after an answer to either
 * request.
 */
#include "social/gifts/CityGiftsService.h"

#include "core/time/ITimerManager.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/services/ICityStatusEffectService.h"
#include "net/IServerCommunicator.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

constexpr float PollSeconds = 10;

}  // namespace

void CityGiftsService::Init() {
    jCityStatusEffectService->StatusEffectsChanged.AddListener(_untilDisposed, this,
                                                               &CityGiftsService::OnStatusEffectsChanged);
    SetUpdateGiftsTimer();
}

void CityGiftsService::SetUpdateGiftsTimer() {
    // The old timer has to go first: _updateGiftsTimer holds only one, so a second would leave the
    // first polling with no handle to cancel it by.
    CancelAndReset(_updateGiftsTimer);
    _updateGiftsTimer = jTimerManager->StartRealTimer(ITimer::Forever, {},
                                                      {_untilDisposed, [this] { LoadAvailableGifts(); }}, PollSeconds);
}

void CityGiftsService::OnStatusEffectsChanged() {
    const auto bringsGifts = [this](const CityStatusEffect& effect) {
        const CityStatusEffectSettings* settings = jCityStatusEffectService->GetStatusEffectSettings(effect.EffectId);
        return settings && settings->EffectType == StatusEffect::CitizenGift;
    };
    if (std::ranges::any_of(jCityStatusEffectService->ActiveStatusEffects(), bringsGifts)) SetUpdateGiftsTimer();
}

void CityGiftsService::LoadAvailableGifts(Callback<> loaded) {
    loaded();
    jServerCommunicator->LoadAvailableCitizensGifts({_untilDisposed, this, &CityGiftsService::OnAvailableGiftsLoaded});
}

void CityGiftsService::OnAvailableGiftsLoaded(const std::vector<CitizenGift>& gifts) {
    for (const CitizenGift& gift : gifts) {
        // A gift that equals one in either list is skipped, so two polls that both list it still
        // give one entry.
        if (std::ranges::count(AvailableGifts, gift) + std::ranges::count(_claimed, gift) == 0) AddGiftToBuilding(gift);
    }
    GiftsUpdates.Dispatch();
}

void CityGiftsService::AddGiftToBuilding(const CitizenGift& gift) {
    if (IsBuildingContainsGift(gift.BuildingId)) {
        return Log::Warning("You can't add more than ony CitizenGift per one building.");
    }
    const auto building = jGameManager->FindMapObjectById<IMapBuilding>(gift.BuildingId);
    if (!building) return Log::Warning("There is no building {} for gift {}.", gift.BuildingId.ToString(), gift.Id);

    // Reached only with a building to show the gift. A gift without one is not recorded, so a
    // later answer that lists it is tried again.
    AvailableGifts.push_back(gift);
    building->SetCitizenGift(std::make_shared<CitizenGift>(gift));
}

// An answer that was on its way still lists the gift.
void CityGiftsService::ClaimGift(Id_IMapObject building, Callback<> claimed) {
    // The pointer leads into AvailableGifts, from which the next line erases the gift, so the copy
    // has to be made first.
    if (const CitizenGift* gift = IsBuildingContainsGift(building)) _claimed.push_back(*gift);
    RemoveGiftFromBuilding(building);
    const auto onClaimed = [=, this] {
        std::erase_if(_claimed, [&](const CitizenGift& gift) { return gift.BuildingId == building; });
        GiftsUpdates.Dispatch();
        claimed();
    };
    jServerCommunicator->ClaimCitizenGift(building, {_untilDisposed, onClaimed});
}

void CityGiftsService::RemoveGiftFromBuilding(Id_IMapObject id) {
    if (std::erase_if(AvailableGifts, [id](const CitizenGift& gift) { return gift.BuildingId == id; }) == 0) {
        return Log::Warning("Can't remove gift from building [{}]. It not contains in building with gifts list.",
                            id.ToString());
    }
    if (const auto building = jGameManager->FindMapObjectById<IMapBuilding>(id)) building->SetCitizenGift(nullptr);
}

}  // namespace tarvello
