/*
 * Ties a button to the state of the ads service: it can be pressed while videos are loaded, and a
 * press shows one or explains that the limit is reached. The signals lead to `Refresh`, which asks
 * the service anew, whatever the signal said.
 */
#include "social/ads/RewardedAdButtonView.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/IAdsService.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

REGISTER_COMPONENTS(RewardedAdButtonView);

void RewardedAdButtonView::Describe(Fields& fields) {
    fields("AdTypePanel", _adTypePanel);
}

void RewardedAdButtonView::OnEnable() {
    if (!IsRegisteredWithContext()) return;
    GetNode().Require<Button>().OnClick.AddListener(WhileEnabled(), this, &RewardedAdButtonView::OnClick);
    for (Signal<>* news : {&jAdsService->VideoWatched, &jAdsService->VideoLoaded, &jAdsService->VideoSkipped}) {
        news->AddListener(WhileEnabled(), this, &RewardedAdButtonView::Refresh);
    }
    // The state may have changed while the view was off and heard no signals.
    Refresh();
}

void RewardedAdButtonView::Refresh() {
    const bool isLoaded = jAdsService->IsVideoLoaded();
    GetNode().Require<Button>().SetInteractable(isLoaded);
    // A watched or skipped video leads here too, so the next load starts as soon as one is used
    // up.
    if (!isLoaded) jAdsService->LoadVideo();
}

void RewardedAdButtonView::OnClick() {
    if (jAdsService->HasAvailableAdsByPanelType(_adTypePanel)) return jAdsService->ShowVideo(_adTypePanel);
    jPopupManager->Show(
        InfoPopupSettings{LocalizationUtils::LocalizeL2("UICommon/ADS_LIMIT_TITLE"), "UICommon/ADS_LIMIT_DESCRIPTION"});
}

}  // namespace tarvello
