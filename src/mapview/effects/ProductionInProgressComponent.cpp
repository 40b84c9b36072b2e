/*
 * Keeps a work or downtime effect over a production building in line with the state of the game.
 * The listeners carry no state of their own: nearly all of them ask WantedSign afresh, and Show
 * then starts or stops the two borrowed effects to match. Because the answer is worked out anew
 * each time, the order in which the signals arrive does not matter.
 */
#include "mapview/effects/ProductionInProgressComponent.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/effects/ParticleSpecialEffect.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "model/construction/IConstructionController.h"
#include "model/production/IProductionBuilding.h"
#include "model/production/ProductionSignals.h"

namespace tarvello {

void ProductionInProgressComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    const auto building = view.ModelAs<IProductionBuilding>();
    const auto update = [this] { Show(WantedSign()); };

    // This one skips WantedSign, which asks about an upgrade but has no test for a first
    // construction.
    building->EventOnMapObjectBuildStarted.AddListener(WhileBound(), [this] { Show(Sign::None); });
    building->EventOnMapObjectBuildFinished.AddListener(WhileBound(), update);
    building->StartedProduction.AddListener(WhileBound(), update);
    building->OnConfirmFinishProduction.AddListener(WhileBound(), update);
    jSignalOnConstructControllerChangeState->AddListener(WhileBound(), update);
    jOnProductProduceAndCollectSignal->AddListener(WhileBound(),
                                                   [this, update](const MapObjectPtr& source, auto, auto) {
                                                       // The signal also reports other map objects, so only
                                                       // the one shown by this view leads to an update.
                                                       if (source == TargetModel) update();
                                                   });
    view.GetCachedComponent<BuildingAttentionComponent>()->SignalOnAttentionViewStateChanged.AddListener(WhileBound(),
                                                                                                         update);
    jGameCameraModel->GrayscaleActiveProperty.Subscribe(WhileBound(), update);
}

void ProductionInProgressComponent::DisposeComponent() {
    // Show(None) takes nothing new from the canvas; it only stops what is still held.
    Show(Sign::None);
    MapObjectViewComponent::DisposeComponent();
}

ProductionInProgressComponent::Sign ProductionInProgressComponent::WantedSign() const {
    const auto building = Target->ModelAs<IProductionBuilding>();
    const bool isBusy = jConstructionController->IsBuildModeEnabled() || jGameCameraModel->GrayscaleActive();
    const bool hasBubble =
        building->HasProductsToCollect() || Target->GetCachedComponent<BuildingAttentionComponent>()->IsShown();
    // Reasons to stay hidden come before the state of production: a building that is producing but
    // has products to collect gives None, not Work.
    if (isBusy || hasBubble || building->IsUpgradingNow()) return Sign::None;
    return building->IsProduced() ? Sign::Work : Sign::Downtime;
}

void ProductionInProgressComponent::Show(Sign sign) {
    const auto keep = [this](auto& effect, bool isWanted, auto take) {
        // An effect that is already as wanted is left alone, so repeated updates do not restart
        // it. Going from Downtime to Work, the first call takes and plays the work effect and the
        // second stops the other.
        if (static_cast<bool>(effect) == isWanted) return;
        if (!isWanted) return effect->Stop();

        effect = std::invoke(take, *jWorldSpaceCanvas);
        // The target comes before Play, so that the effect is in its place when it starts.
        effect->SetTarget(*Target);
        effect->Play();
    };
    keep(_workInProgressEffect, sign == Sign::Work, &IWorldSpaceCanvas::GetWorkInProgressItem);
    keep(_downtimeEffect, sign == Sign::Downtime, &IWorldSpaceCanvas::GetDowntimeItem);
}

}  // namespace tarvello
