/*
 * Draws the loading screen: clouds, with the logo, hint and bar that belong to them. The clouds
 * close first, and the end of their effect switches the other parts on and sends
 * PreloaderCloudShowEnded. The way out takes those parts off before the clouds open. At the very
 * first launch the clouds skip their animation but still finish as an effect, so the same path
 * serves both cases.
 */
#include "ui/loader/LoaderPanelView.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"

namespace tarvello {

REGISTER_COMPONENTS(LoaderPanelView, PreloaderCloudAnimation);

void PreloaderCloudAnimation::Play() {
    // The exchange clears the flag, so only the first call gets past this line.
    if (!std::exchange(_isFirstLaunch, false)) return BaseSpecialEffect::Play();
    Initialize();
    // Set by hand, because the base Play is skipped. The effect then counts as running when Stop
    // ends it.
    _isPlaying = true;
    Stop();
}

void LoaderPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("FillImage", _fillImage)("Percent", _percent)("LocalizeHint", _localizeHint);
    fields("PreloaderHolder", _preloaderHolder)("LogoImage", _logoImage)("BackgroundImage", _backgroundImage);
    fields("CloudAnimation", _cloudAnimation);
    fields("LoadingAssetsPanel", _loadingAssetsPanel)("LoadedAssetsText", _loadedAssetsText);
}

void LoaderPanelView::Hide() {
    UIPanelView::Hide();
    SetActiveUi(false);
    // Keeps the next opening from starting with a full bar.
    UpdateProgressbar(0);
}

void LoaderPanelView::StartCurrentCloudAnimation(bool isReload) {
    // Comes before Play, because the first launch ends the effect within that call.
    _cloudAnimation->EffectStopped.AddOnce(this, &LoaderPanelView::OnBeginCloudAnimationFinish);
    if (isReload) {
        // The last sibling is drawn on top, so the clouds cover the rest of the panel at a reload;
        // the first is drawn behind it.
        _cloudAnimation->GetNode().SetAsLastSibling();
    } else {
        SetActiveUi(false);
        _cloudAnimation->GetNode().SetAsFirstSibling();
    }
    _cloudAnimation->Play();
}

void LoaderPanelView::OnBeginCloudAnimationFinish() {
    // The parts are switched on before the signal, so its listeners find the screen complete.
    SetActiveUi(true);
    PreloaderCloudShowEnded.Dispatch();
}

void LoaderPanelView::PlayReverseCloudAnimation() {
    SetActiveUi(false);
    _cloudAnimation->PlayReverse();
}

void LoaderPanelView::UpdateProgressbar(float percent) {
    _fillImage->SetFillAmount(percent);
    // The fill takes the exact share, the label a whole number: 0.346 reads as 35%.
    _percent->SetText(fmt::format("{}%", RoundToInt(percent * 100)));
}

void LoaderPanelView::SetActiveUi(bool isActive) {
    for (const Ref<Node>& part : {_backgroundImage, _logoImage, _preloaderHolder}) part->SetActive(isActive);
}

void LoaderPanelView::SetHintsText(std::string hintTextKey) {
    _localizeHint->SetTerm(std::move(hintTextKey));
}

void LoaderPanelView::SetActiveLoadingAssets(bool isVisible) {
    _loadingAssetsPanel->SetActive(isVisible);
}

void LoaderPanelView::SetLoadedAssetsText(std::string_view text) {
    _loadedAssetsText->SetText(text);
}

}  // namespace tarvello
