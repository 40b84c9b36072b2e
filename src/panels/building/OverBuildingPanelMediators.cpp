/*
 * Decides what opens, and what the map shows, when a dwelling, entertainment or energy building is
 * selected. The mediators build on the shared panel logic: `OnShown` adds the grey, the area and
 * the listeners, and `OnHidden` takes down what the base does not know of. `AoePanelMediator` gets
 * its three views as type ids, so its subclasses differ mainly in what they pass to the
 * constructor.
 */
#include "panels/building/OverBuildingPanelMediators.h"

#include "client/input/InputSignals.h"
#include "client/sound/ISoundManager.h"
#include "mapview/MapObjectView.h"
#include "mapview/coverage/HighlightController.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

// Used only as type keys here, so declarations are enough.
class EnergyLayoutPanelView;
class EntertaimentAoeLayoutPanelView;
class UpgradePanelView;
class UpgradeWithProductsPanelView;

void DwellingPanelMediator::Show(const WindowParameter& parameter) {
    const auto dwelling = parameter.As<IDwellingHouseMapObject>();
    // Level 2 opens the ordinary panel, level 0 goes on below. A null also goes to the base, which
    // throws if the parameter holds something else and accepts an empty one.
    if (!dwelling || dwelling->Level > 0) return BuildingPanelMediator::Show(parameter);
    // This path and the popup skip the base `Show`, so `CurrentModel` and the camera stay as they
    // were.
    if (dwelling->CanBeUpgraded()) return jShowWindowSignal->Show<UpgradeWithProductsPanelView>(dwelling);
    jPopupManager->Show(PopulationLimitPopupSettings{});
}

void DwellingPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    SetGrayscaleMode(true);
    View().UpgradeButtonClick.AddListener(WhileShown(), [this] {
        Hide();
        // `CurrentModel` survives `Hide`, so it can still be passed on.
        jShowWindowSignal->Show<UpgradeWithProductsPanelView>(CurrentModel);
    });
}

AoePanelMediator::AoePanelMediator(TypeId view, TypeId layoutView, TypeId upgradeView)
    : _view(view), _layoutView(layoutView), _upgradeView(upgradeView) {}

void AoePanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    SetGrayscaleMode(true);
    // Needs no counterpart in `OnHidden`: ending the grey there also disables the area mode.
    jHighlightController->EnableAoe(CurrentModel);
    jShowWindowSignal->Dispatch(_layoutView, CurrentModel);
    jSignalOnNonPlayableBuildTap->AddListener(WhileShown(), [this] { HideIfNotInBuildMode(); });
    View().UpgradeButtonClick.AddListener(WhileShown(), [this] {
        Hide();
        jShowWindowSignal->Dispatch(_upgradeView, CurrentModel);
    });
}

void AoePanelMediator::OnHidden() {
    // The layout panel is a window of its own and would stay open if it were not hidden here.
    jHideWindowSignal->Dispatch(_layoutView);
    BuildingPanelMediator::OnHidden();
}

EntertainmentPanelMediator::EntertainmentPanelMediator()
    : AoePanelMediator(TypeId::Of<EntertaimentPanelView>(), TypeId::Of<EntertaimentAoeLayoutPanelView>(),
                       TypeId::Of<UpgradeWithProductsPanelView>()) {}

EnergyPanelMediator::EnergyPanelMediator()
    : AoePanelMediator(TypeId::Of<EnergyPanelView>(), TypeId::Of<EnergyLayoutPanelView>(),
                       TypeId::Of<UpgradePanelView>()) {}

void EnergyPanelMediator::OnShown() {
    AoePanelMediator::OnShown();
    // The base closes on taps on the ground; this adds taps on other objects.
    jSignalOnMapObjectViewTap->AddListener(WhileShown(), this, &EnergyPanelMediator::OnTapView);
    jSoundManager->Play(SfxSoundTypes::TurbineFactory, SoundChannel::SoundFX);
}

void EnergyPanelMediator::OnHidden() {
    // Stopped by name but started by enumerator, so a change of sound has to be made in both
    // places.
    jSoundManager->Stop("turbine_factory", SoundChannel::SoundFX);
    AoePanelMediator::OnHidden();
}

void EnergyPanelMediator::OnTapView(MapObjectView& view) {
    // A tap on another power plant does not close the panel here, nor does one on the same plant.
    if (view.MapObjectModel()->MapObjectType() != MapObjectintTypes::PowerPlant) Hide();
}

}  // namespace tarvello
