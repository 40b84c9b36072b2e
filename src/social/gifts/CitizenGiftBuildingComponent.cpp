/*
 * Puts a marker over a building that has a gift, and pays the gift out after the player has
 * claimed it. `OnGiftsUpdated` raises the marker, `Claim` remembers the gift, starts the hiding
 * and sends the claim, and `ReleaseMarker` credits the gift and returns the marker to its pool.
 * `_activeGiftAttention` and `_claimedGift` carry the state between these steps.
 */
#include "social/gifts/CitizenGiftBuildingComponent.h"

#include "core/game/IKivoAnalytics.h"
#include "mapview/bubbles/ProductFlights.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "model/buildings/IMapBuilding.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "social/gifts/CitizenGiftAttentionView.h"
#include "social/gifts/ICityGiftsService.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

void CitizenGiftBuildingComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    jCityGiftService->GiftsUpdates.AddListener(WhileBound(), this, &CitizenGiftBuildingComponent::OnGiftsUpdated);
}

void CitizenGiftBuildingComponent::DisposeComponent() {
    // Also pays a gift that was claimed but whose marker had not finished hiding.
    ReleaseMarker();
    MapObjectViewComponent::DisposeComponent();
}

void CitizenGiftBuildingComponent::OnGiftsUpdated() {
    const CitizenGift* gift = jCityGiftService->IsBuildingContainsGift(TargetModel->MapID);
    // One marker at a time stands over the building, however many updates arrive.
    if (!gift || _activeGiftAttention || !TargetModel->IsFunctional()) return;

    CitizenGiftAttentionView& marker = *(_activeGiftAttention = jWorldSpaceCanvas->PopCitizenGiftAttention());
    marker.Init(*Target);
    marker.SetRewardIconSprite(jIconProvider->GetSprite(gift->Reward));
    // Keeps a copy, so the claim is for the gift that the marker shows even if the service's list
    // has changed since.
    marker.ClaimClicked().AddOnce(marker.Lease(), [this, offered = *gift] { Claim(offered); });
    marker.Show({marker.Lease(), [&marker] { marker.SetInteractable(true); }});
}

void CitizenGiftBuildingComponent::Claim(const CitizenGift& gift) {
    // Set before the hiding starts, because `ReleaseMarker` credits a gift only if it finds one
    // here.
    _claimedGift = gift;
    _activeGiftAttention->SetInteractable(false);
    _activeGiftAttention->Hide({WhileBound(), this, &CitizenGiftBuildingComponent::ReleaseMarker});
    // The answer is used for analytics; the credit follows the release of the marker.
    jCityGiftService->ClaimGift(gift.BuildingId, {this, [this, id = gift.Id] { jKivoAnalytics->FoodSupplyGift(id); }});
}

void CitizenGiftBuildingComponent::ReleaseMarker() {
    // Both fields are emptied as they are read, so a second call does nothing and the gift is not
    // credited twice.
    const Ref<CitizenGiftAttentionView> marker = std::exchange(_activeGiftAttention, nullptr);
    if (!marker) return;

    // Comes before `Dispose`, while the marker still stands where the rewards fly from.
    if (const auto gift = std::exchange(_claimedGift, std::nullopt)) Credit(*gift, marker->GetNode().Position());
    marker->Dispose();
    jWorldSpaceCanvas->PushCitizenGiftAttention(*marker);
}

void CitizenGiftBuildingComponent::Credit(const CitizenGift& gift, Vec3 from) const {
    IPlayerResources& resources = jPlayerProfile->PlayerResources();
    const auto pay = [&](int amount, FlyDestinationType counter, CurencyType currency, auto add) {
        // For 50 coins and 0 gold there is one flight, one payment and one analytics entry; the
        // zero amount is skipped.
        if (amount <= 0) return;
        jAddRewardItemsSignal->Dispatch({counter, from, amount});
        (resources.*add)(amount);
        jKivoAnalytics->OnPlayerCurrenciesIncrease(currency, amount, AwardSourcePlace::FoodSupplyReward,
                                                   std::to_string(gift.Id));
    };

    const IAwardItem& reward = gift.Reward;
    pay(reward.Coins, FlyDestinationType::SoftCoins, CurencyType::Coins, &IPlayerResources::AddSoftCurrency);
    pay(reward.KivoBucks, FlyDestinationType::PremiumCoins, CurencyType::Bucks, &IPlayerResources::AddHardCurrency);
    pay(reward.GoldBars, FlyDestinationType::GoldCurrency, CurencyType::Gold, &IPlayerResources::AddGoldCurrency);
    if (!reward.Product) return;
    jProductFlights->FlyProduct(reward.Product->ProductId, reward.Product->Count, from);
    resources.AddProduct(reward.Product->ProductId, reward.Product->Count);
}

}  // namespace tarvello
