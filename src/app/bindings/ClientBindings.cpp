/*
 * Binds the parts that deal with the player's device: resources, sound, input, language and the
 * debug console. Two choices are made here while binding, the resources policy from the build
 * settings and the input controller from the client settings. Both settings must therefore be
 * ready before these groups run, and a change to either later does not alter the choice.
 */
#include <stdexcept>

#include "app/bindings/Bindings.h"
#include "client/ClientSettings.h"
#include "client/console/DebugConsoleCommands.h"
#include "client/input/InputController.h"
#include "client/input/InputSignals.h"
#include "client/input/MouseInputController.h"
#include "client/input/TouchInputController.h"
#include "client/localization/MLSLanguage.h"
#include "client/resources/AssetBundleManager.h"
#include "client/resources/AssetBundleResourcesPolicy.h"
#include "client/resources/BundleErrors.h"
#include "client/resources/LocalResourcesPolicy.h"
#include "client/resources/ResourceLoadHelper.h"
#include "client/resources/ResourceSignals.h"
#include "client/resources/ResourcesManager.h"
#include "client/sound/PlaylistPlayer.h"
#include "client/sound/SoundManager.h"
#include "client/sound/SoundSettings.h"
#include "core/game/IBuildSettings.h"
#include "core/values/ModelIds.h"
#include "mapview/maps/InputLayerChecker.h"

namespace tarvello {

namespace {

// Turns the policy in the build settings into the one IResourcesPolicy of the context. Each case
// returns straight after its bind, so only a value outside the three reaches the throw.
void BindResourcesPolicy(Injector& binder, ResourcesPolicyType policy) {
    using enum ResourcesPolicyType;
    switch (policy) {
        case LocalResources: return binder.BindShared<IResourcesPolicy, LocalResourcesPolicy>();
        case LocalAssetBundles: return binder.BindShared<IResourcesPolicy, LocalAssetBundleResourcesPolicy>();
        case RemoteAssetBundles: return binder.BindShared<IResourcesPolicy, RemoteAssetBundleResourcesPolicy>();
    }
    // Stops at once on an unknown value; otherwise IResourcesPolicy would stay unbound and the
    // trouble would show far from its cause.
    throw std::out_of_range("There is no resources policy " + EnumName(policy));
}

}  // namespace

void BindResources(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IResourcesManager, ResourcesManager>();
    binder.BindShared<IAssetBundleManager, AssetBundleManager>();
    binder.BindShared<BundleErrors>();
    // Fresh, so each user has its own helper, while the managers and the record of bundle errors
    // are shared.
    binder.BindFresh<ResourceLoadHelper>();
    // Read from the context and not from the injector, so the root must have set BuildSettings
    // before starting the context.
    BindResourcesPolicy(binder, context.BuildSettings->ResourcesPolicy);
    binder.BindSignals<BundlesLoadingFinishedSignal, BundlesLoadingStartedSignal, BundleLoadedSignal,
                       GameResourcesLoadedSignal>();
}

void BindSound(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindFilledValue<SoundSettings>(context.Settings<SoundSettings>("SoundSettings"));
    binder.BindShared<ISoundManager, SoundManager>();
    binder.BindFresh<PlaylistPlayer>();
}

void InputControllersBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    // This request comes while the mapping is still going on, which is why SettingsBinds has to be
    // earlier. Any value but Touch gives the mouse controller.
    if (binder.Get<ClientSettings>().InputController == InputControllerType::Touch) {
        binder.BindShared<IInputController, TouchInputController>();
    } else {
        binder.BindShared<IInputController, MouseInputController>();
    }
    // The checker is taken from the scene, so the game scene must hold one: binding a missing
    // object is an error.
    binder.BindValue<InputLayerChecker>(context.SceneObject<InputLayerChecker>());
    binder.BindSignals<SignalOnBeginTouch, SignalOnSwipeEnd, SignalOnReleaseTouch, SignalOnMapObjectViewTap,
                       SignalOnLongTapMapObjectView, SignalOnGroundTap, SignalOnTerrainTap, SignalOnLockedSubSectorTap,
                       SignalOnNonPlayableBuildTap, SignalOnUiTap, SignalCameraSwipe, SignalOnManualSwipe,
                       SignalOnSwipe, BuildingDragBegin, SignalDragObject, MapObjectMovedSignal, SignalOnManualZoom,
                       SignalOnPinch, SignalOnPinchEnd, SignalSimulateLongTap, SignalOnMapMovedUnderTouch,
                       OnItemDragStartedSignal, OnItemDragEndedSignal, SignalOnInputEnable>();
}

void LocalizationBinds(Injector& binder) {
    // Bound to itself, so despite its name this must be a type the injector can construct.
    binder.BindFresh<ILanguageData>();
    binder.BindFresh<LanguageObject>();
}

void DebugBinds(Injector& binder) {
    binder.BindShared<DebugConsoleCommands>();
}

}  // namespace tarvello
