/*
 * Keeps one bubble over a production building for each product that has finished slots, and ships
 * a slot when its bubble is tapped. ShowFinishedSlot files a slot under its product and makes the
 * bubble at first need. A tap runs through the checks of OnProduceSlotClick to ShipProduct, and
 * OnSlotShipped takes the slot off and returns an emptied bubble to the pool. Visibility hangs on
 * the filter, build mode and the grey city, whose listeners all end in UpdateVisibility.
 */
#include "mapview/bubbles/ReadyProductsComponent.h"

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationMLS.h"
#include "client/sound/ISoundManager.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/ProductFlights.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/WorldHints.h"
#include "model/construction/IConstructionController.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/production/ProductionSignals.h"
#include "model/products/IProductsData.h"
#include "platform/reactive/Random.h"

namespace tarvello {

namespace {

/// A spiral, so that bubbles do not cover each other.
constexpr Vec2 ProductItemsPositions[] = {
    {0, 0},     {0.6, 0.4},  {0.9, -0.8}, {-0.2, -0.9}, {-1.2, -0.1}, {-1.4, 0.9}, {-0.7, 1.3}, {0.2, 1.5},  {1.2, 1},
    {1.9, 0.1}, {2.3, -0.7}, {2.5, -1.4}, {2.3, -1.9},  {1.6, -2.1},  {1, -2.3},   {0.1, -2.1}, {-0.6, -1.4}};

// The indices 0 to 16 have fixed places. From 17 on the place is random, within 1.2 of the middle
// on both axes, and may overlap another.
Vec2 OffsetOfBubble(size_t index) {
    if (index < std::size(ProductItemsPositions)) return ProductItemsPositions[index];
    return {Random::Range(-1.2f, 1.2f), Random::Range(-1.2f, 1.2f)};
}

}  // namespace

void ReadyProductsComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    // A filter that was set during an earlier binding must not carry over to this one.
    _isProducePanelAllowToShow = true;
    _readyProductsPool.SetInstanceProvider(PrefabInstanceProvider<ReadyProductView>(
        jWorldSpaceCanvas->ReadyProductViewPrefab()->Require<ReadyProductView>(),
        jWorldSpaceCanvas->ReadyProductsParent()));

    const auto building = view.ModelAs<IProductionBuilding>();
    building->OnConfirmFinishProduction.AddListener(WhileBound(), this, &ReadyProductsComponent::ShowFinishedSlot);
    building->OnSlotShipped.AddListener(WhileBound(), this, &ReadyProductsComponent::OnSlotShipped);
    jSignalOnConstructControllerChangeState->AddListener(WhileBound(), [this] { UpdateVisibility(); });
    jApplyFilterToReadyProducts->AddListener(WhileBound(), [this](Id_IMapObject mapId, bool forbidsIcons) {
        // The signal names one building, and the components of the others ignore it.
        if (mapId != TargetModel->MapID) return;
        _isProducePanelAllowToShow = !forbidsIcons;
        UpdateVisibility();
    });
    jGameCameraModel->GrayscaleActiveProperty.Subscribe(WhileBound(), [this](bool isGrey) {
        jShaderGlobals->SetFloat("_GrayscaleMode", isGrey ? 1 : 0);
        UpdateVisibility();
    });

    // Slots that were finished before the listeners were added get their bubbles here. Those still
    // producing come later through OnConfirmFinishProduction.
    for (const ProduceSlotPtr& slot : building->CurrentProduceSlots) {
        // The model relies on this for the slots that it has loaded.
        slot->IsFinishedProduceConfirm = slot->CurrentProducingTime() <= 0;
        if (slot->IsFinishedProduce()) ShowFinishedSlot(slot, slot->ItemDataIsProducing);
    }
}

void ReadyProductsComponent::DisposeComponent() {
    _readyViews.clear();
    _readyProductsPool.Dispose();
    MapObjectViewComponent::DisposeComponent();
}

void ReadyProductsComponent::ShowFinishedSlot(ProduceSlotPtr slot, const RecipePtr& job) {
    // Without a job there is no product to file the slot under.
    if (!job) return;
    const Id_Product product = job->OutcomingProducts;
    // Three finished slots of one product and one of another make two bubbles, the first with a
    // count of 3.
    if (!_readyViews.Contains(product)) _readyViews.Set(product, AddBubble(product));
    _readyViews.At(product)->AddProduceSlot(std::move(slot));
    // A new bubble must take on the present state too, as its button may still be hidden from an
    // earlier use.
    UpdateVisibility();
}

Ref<ReadyProductView> ReadyProductsComponent::AddBubble(Id_Product product) {
    const Ref<ReadyProductView> bubble = _readyProductsPool.Pop();
    // The new bubble isn't in the map yet, so the size is its index: 0 for the first, 1 for the
    // second.
    bubble->Init(*Target, jProductTextureContainer->GetProductSprite(product), {OffsetOfBubble(_readyViews.size()), 0});
    bubble->OnProduceSlotClick.AddListener(
        bubble->Lease(), [this, bubble](const ProduceSlotPtr& slot) { OnProduceSlotClick(*bubble, slot); });
    return bubble;
}

void ReadyProductsComponent::OnSlotShipped(const ProduceSlotPtr& slot, const RecipePtr& job) {
    // A missing job and a product without a bubble both end in null, and there is nothing to take
    // off.
    const Ref<ReadyProductView> bubble = job ? _readyViews.ValueOr(job->OutcomingProducts) : nullptr;
    if (!bubble) return;

    bubble->RemoveProduceSlot(slot);
    if (!bubble->IsEmpty()) return;
    // The entry goes along with the bubble. If it stayed, the next finished slot would be added to
    // a view that lies in the pool.
    _readyViews.Remove(job->OutcomingProducts);
    _readyProductsPool.Push(bubble);
}

void ReadyProductsComponent::OnProduceSlotClick(const ReadyProductView& bubble, const ProduceSlotPtr& slot) {
    // A second tap while the first awaits its response would fly the same goods again.
    if (slot->IsWaitingResponse || slot->IsEmpty()) return;

    // The whole amount has to fit. Otherwise the slot stays finished, and its bubble remains for
    // another try.
    if (!jPlayerProfile->PlayerResources().IsCanPlaceToWarehouse(slot->ItemDataIsProducing->Amount)) {
        const auto hint = jWorldSpaceCanvas->GetHintOverOject();
        if (hint) hint->Init(*Target, LocalizationMLS::GetText("BUILDING_HINT_WAREHOUSE_FULL"));
        return;
    }

    // The flight reads the job and the bubble's position, so it comes before ShipProduct. Shipping
    // can lead to OnSlotShipped, which may send this bubble back to the pool.
    jProductFlights->FlyCollected(*slot->ItemDataIsProducing, bubble.GetNode().Position());
    jSoundManager->Play(SfxSoundTypes::FlyGoods, SoundChannel::SoundFX);
    Target->ModelAs<IProductionBuilding>()->ShipProduct(slot);
}

// Works out the state afresh from its three sources, so a listener only has to call it after a
// change, in whatever order the changes come.
void ReadyProductsComponent::UpdateVisibility() {
    // In a grey city, they would cover the one building that stands out.
    const bool isVisible = _isProducePanelAllowToShow && !jConstructionController->IsBuildModeEnabled() &&
                           !jGameCameraModel->GrayscaleActive();
    for (const auto& [product, bubble] : _readyViews) bubble->SwitchVisibleState(isVisible);
}

}  // namespace tarvello
