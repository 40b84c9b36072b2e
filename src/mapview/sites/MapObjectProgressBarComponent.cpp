/*
 * Keeps at most one progress bar over a building while it is constructed or upgraded. The model's
 * events add and remove the bar, which is borrowed from the world canvas and must be handed back
 * to it. Taps and opened windows only switch its skip button. Listeners last while the component
 * is bound, and a missing bar is tolerated throughout.
 */
#include "mapview/sites/MapObjectProgressBarComponent.h"

#include "client/input/InputSignals.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "model/buildings/IMapBuilding.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

void MapObjectProgressBarComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    // Leaves before any listener is added, so a road never gets a bar.
    if (TargetModel->MapObjectType() == MapObjectintTypes::Road) return;

    TargetModel->EventOnMapObjectBuildStarted.AddListener(WhileBound(), [this] {
        if (TargetModel->CurrentConstructTime() > 0) AddProgressBar();
    });
    TargetModel->EventOnMapObjectBuildFinished.AddListener(WhileBound(), [this] { RemoveProgressBar(); });
    TargetModel->EventOnMapObjectBuildMoved.AddListener(WhileBound(),
                                                        [this] { jWorldSpaceCanvas->OrderProgressBars(); });

    // Every bound component hears each tap and compares the view with its own, so one tap switches
    // the button on here and off everywhere else.
    jSignalOnMapObjectViewTap->AddListener(WhileBound(),
                                           [this](MapObjectView& tapped) { SetActiveSkipButton(&tapped == Target); });
    jSignalOnGroundTap->AddListener(WhileBound(), [this] { SetActiveSkipButton(false); });
    jWindowOpenedSignal->AddListener(WhileBound(), [this] { SetActiveSkipButton(false); });

    // The start event may have passed before this view was bound, so a construction or upgrade
    // under way gets its bar now.
    if (TargetModel->CurrentConstructTime() > 0 || TargetModel->IsUpgradingNow()) AddProgressBar();
}

void MapObjectProgressBarComponent::DisposeComponent() {
    RemoveProgressBar();
    MapObjectViewComponent::DisposeComponent();
}

void MapObjectProgressBarComponent::AddProgressBar() {
    // A second start would otherwise lose the first bar without returning it to the canvas.
    RemoveProgressBar();
    _constructionProgressBar = jWorldSpaceCanvas->GetConstractionProgressBar();
    _constructionProgressBar->StartTiming(*Target);
    _constructionProgressBar->Show();
    _constructionProgressBar->TurnSpeedUpButton(false);
    // The canvas orders its bars again after each addition, as it does when a building moves.
    jWorldSpaceCanvas->OrderProgressBars();
}

void MapObjectProgressBarComponent::RemoveProgressBar() {
    // Cleared first, so calling this without a bar, as DisposeComponent may, does nothing.
    if (const auto bar = std::exchange(_constructionProgressBar, nullptr)) {
        jWorldSpaceCanvas->RemoveConstractionProgressBar(*bar);
    }
}

void MapObjectProgressBarComponent::SetActiveSkipButton(bool isActive) {
    if (!_constructionProgressBar) return;
    if (isActive) return _constructionProgressBar->TrySetActiveSkipButton();
    _constructionProgressBar->TurnSpeedUpButton(false);
}

}  // namespace tarvello
