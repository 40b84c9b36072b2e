/*
 * Borrows effects from the world-space canvas and plays them over the building as it is started,
 * finished, upgraded, satisfied or on fire. An effect still held is aimed and played again instead
 * of a second one being taken. Events of the model drive the building effects, while other code
 * calls the public methods for the rest. Disposal stops the lasting effects but only lets go of
 * the short ones.
 */
#include "mapview/effects/MapObjectsVFXComponent.h"

#include "mapview/MapObjectView.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/effects/ParticleSpecialEffect.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "model/buildings/IMapBuilding.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IUserLevelsData.h"
#include "model/player/PlayerSignals.h"

namespace tarvello {

namespace {

void Stop(const auto& effect) {
    if (effect) effect->Stop();
}

}  // namespace

void MapObjectsVFXComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    TargetModel->EventOnMapObjectBuildFinished.AddListener(WhileBound(), [this] { OnMapObjectBuildingFinished(); });
    // The finish listener above must come before this exit, since roads still show the effect of a
    // skipped build.
    if (IsRoad()) return;  // A town has thousands, and nothing else happens to them.

    TargetModel->EventOnMapObjectBuildStarted.AddListener(WhileBound(), [this] { OnMapObjectBuildingStarted(); });
    OnSelectionChange([this](bool isSelected) {
        if (_satisfaction) _satisfaction->SetHeld(isSelected);
    });
    jUserLevelUpSignal->AddListener(WhileBound(), [this] {
        // Brings back a satisfied indicator that has since ended. The flag is set only when an
        // indicator is really shown, so one refused for a low level does not come back here.
        if (_lookedSatisfied && !_satisfaction) ShowSatisfactionIndicator(true);
    });
}

void MapObjectsVFXComponent::DisposeComponent() {
    Stop(_highlight);
    Stop(_fire);
    Stop(_satisfaction);

    // These end by themselves. An upgrade disposes the view in the very call that starts its effect.
    _build = _speedUp = _upgrade = {};
    // Otherwise a view bound to another building could show the satisfaction of the last one at
    // the next level up.
    _lookedSatisfied = false;
    MapObjectViewComponent::DisposeComponent();
}

void MapObjectsVFXComponent::Show(Effect& held, auto take) {
    // The canvas method is passed as a member pointer and called only when nothing is held. If it
    // yields nothing, the effect is left out.
    if (!held) held = Ref<ParticleSpecialEffect>{std::invoke(take, *jWorldSpaceCanvas)};
    if (!held) return;
    held->SetTarget(*Target);
    held->Play();
}

bool MapObjectsVFXComponent::IsRoad() const {
    return TargetModel->MapObjectType() == MapObjectintTypes::Road;
}

void MapObjectsVFXComponent::OnMapObjectBuildingStarted() {
    // The indicator belongs over finished buildings only, so it goes as soon as work starts.
    Stop(_satisfaction);
    Show(_build, &IWorldSpaceCanvas::GetBuildEffect);
}

void MapObjectsVFXComponent::OnMapObjectBuildingFinished() {
    if (!IsRoad()) Target->Punch(0.8f, 0.6f);
    // Reads and clears the flag in one step, so that a skipped build gets the speed-up effect once
    // and the next ordinary finish gets the upgrade effect. A road that was not skipped shows
    // nothing.
    if (std::exchange(TargetModel->IsSkipped, false)) return Show(_speedUp, &IWorldSpaceCanvas::GetSpeedFxItem);
    if (!IsRoad()) ShowUpgradeEffect();
}

void MapObjectsVFXComponent::ShowUpgradeEffect() {
    Show(_upgrade, &IWorldSpaceCanvas::GetUpgradeFxItem);
}

void MapObjectsVFXComponent::ShowSatisfactionIndicator(bool isSatisfied) {
    if (!TargetModel->IsConstructed()) return;
    // The opening level itself counts: if it is 5, level 4 shows nothing and level 5 does.
    if (jPlayerProfile->CurrentLevelData().CurrentLevel < jUserLevelsData->LevelToOpenHappiness) return;

    if (!_satisfaction) _satisfaction = jWorldSpaceCanvas->GetSatisfactionChangeItem();
    // The mood is set before the effect is aimed and played, also on one that is reused.
    _satisfaction->IsSatisfied = _lookedSatisfied = isSatisfied;
    _satisfaction->SetTarget(*Target);
    _satisfaction->Play();
}

void MapObjectsVFXComponent::ShowHighlightEffect() {
    Show(_highlight, &IWorldSpaceCanvas::GetHighlightFxItem);
}

void MapObjectsVFXComponent::HideHighlightEffect() {
    Stop(_highlight);
}

void MapObjectsVFXComponent::ShowFireEffect() {
    Show(_fire, &IWorldSpaceCanvas::GetFireFxItem);
}

void MapObjectsVFXComponent::HideFireEffect() {
    Stop(_fire);
}

}  // namespace tarvello
