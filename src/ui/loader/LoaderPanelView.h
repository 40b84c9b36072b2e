#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class HorizontalProgressBar;
class Label;

/// The clouds that cover the screen. The first time, they are simply there.
class PreloaderCloudAnimation final : public BaseSpecialEffect {
public:
    void Initialize() override { ForEachSubEffect(&BaseSpecialEffect::Initialize); }
    void Play() override;

private:
    bool _isFirstLaunch = true;
};

/// Covers the screen while the game loads.
class LoaderPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Hide() override;

    /// Closes the clouds: at a reload over the game, at the start behind the logo and the bar.
    void StartCurrentCloudAnimation(bool isReload);
    void PlayReverseCloudAnimation();

    void UpdateProgressbar(float percent);
    void SetActiveUi(bool isActive);
    void SetHintsText(std::string hintTextKey);
    void SetActiveLoadingAssets(bool isVisible);
    void SetLoadedAssetsText(std::string_view text);

    Signal<> PreloaderCloudShowEnded;

private:
    void OnBeginCloudAnimationFinish();

    Ref<HorizontalProgressBar> _fillImage;
    Ref<Label> _percent;
    Ref<Label> _localizeHint;
    Ref<Node> _preloaderHolder;
    Ref<Node> _logoImage;
    Ref<Node> _backgroundImage;
    Ref<PreloaderCloudAnimation> _cloudAnimation;
    Ref<Node> _loadingAssetsPanel;
    Ref<Label> _loadedAssetsText;
};

}  // namespace tarvello
