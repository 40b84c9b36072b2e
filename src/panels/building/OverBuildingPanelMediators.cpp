#include "panels/building/OverBuildingPanelMediators.h"

#include "client/input/InputSignals.h"
#include "client/sound/ISoundManager.h"
#include "mapview/MapObjectView.h"
#include "mapview/coverage/HighlightController.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

void DwellingPanelMediator::Show(const WindowParameter& parameter) {
    const auto dwelling = parameter.As<IDwellingHouseMapObject>();
    if (!dwelling || dwelling->Level > 0) return BuildingPanelMediator::Show(parameter);
    if (dwelling->CanBeUpgraded()) return jShowWindowSignal->Show<UpgradeWithProductsPanelView>(dwelling);
    jPopupManager->Show(PopulationLimitPopupSettings{});
}

void DwellingPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    SetGrayscaleMode(true);
    View().UpgradeButtonClick.AddListener(WhileShown(), [this] {
        Hide();
        jShowWindowSignal->Show<UpgradeWithProductsPanelView>(CurrentModel);
    });
}

template <class TView, class TLayoutView, class TUpgradeView>
void AoePanelMediator<TView, TLayoutView, TUpgradeView>::OnShown() {
    BuildingPanelMediatorBase::OnShown();
    this->SetGrayscaleMode(true);
    this->jHighlightController->EnableAoe(this->CurrentModel);
    this->jShowWindowSignal->Dispatch(TypeId::Of<TLayoutView>(), this->CurrentModel);
    jSignalOnNonPlayableBuildTap->AddListener(this->WhileShown(), [this] { this->HideIfNotInBuildMode(); });
    this->View().UpgradeButtonClick.AddListener(this->WhileShown(), [this] {
        this->Hide();
        this->jShowWindowSignal->Dispatch(TypeId::Of<TUpgradeView>(), this->CurrentModel);
    });
}

template <class TView, class TLayoutView, class TUpgradeView>
void AoePanelMediator<TView, TLayoutView, TUpgradeView>::OnHidden() {
    this->jHideWindowSignal->Dispatch(TypeId::Of<TLayoutView>());
    BuildingPanelMediatorBase::OnHidden();
}

template class AoePanelMediator<EntertaimentPanelView, EntertaimentAoeLayoutPanelView, UpgradeWithProductsPanelView>;
template class AoePanelMediator<EnergyPanelView, EnergyLayoutPanelView, UpgradePanelView>;

void EnergyPanelMediator::OnShown() {
    AoePanelMediator::OnShown();
    jSignalOnMapObjectViewTap->AddListener(WhileShown(), this, &EnergyPanelMediator::OnTapView);
    jSoundManager->Play(SfxSoundTypes::TurbineFactory, SoundChannel::SoundFX);
}

void EnergyPanelMediator::OnHidden() {
    jSoundManager->Stop("turbine_factory", SoundChannel::SoundFX);
    AoePanelMediator::OnHidden();
}

void EnergyPanelMediator::OnTapView(MapObjectView& view) {
    if (view.MapObjectModel()->MapObjectType() != MapObjectintTypes::PowerPlant) Hide();
}

}  // namespace tarvello
