#pragma once

#include "ui/framework/UIPanelView.h"
#include "ui/settings/LanguageItemView.h"

namespace tarvello {

class ItemContainer;
class Label;
class LoadingIconView;
class SettingsPanelContext;
class SettingsToggleChange;
struct ShowWindowSignal;
struct SignalGameAuthorize;
struct SignalSocialAuthorize;

/// The city's name, the three switches, the languages, the social login and the links.
class SettingsPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    void UpdatePanel();
    void SetSocialButtonState(bool isLogged);
    void SetVisibleLanguagePanleObject(bool visible);

    Button& RenameCityButton() const { return *_renameCityButton; }
    ItemContainer& LanguagesContainer() const { return *_langagesContainer; }
    const std::vector<LanguageSpriteData>& LanguageSprites() const { return _langaugeSprites; }

    // For buttons that its template leaves out.
    void OnSocialGameButtonClick();
    void OnFriendsButtonClick() { Hide(); }

    Signal<> HelpButtonClick;

    /// A listener may write its own text on the social button, which is logged in or not.
    Signal<Label&, bool> SocialButtonTextRequest;

private:
    void OnCreate() override;
    void OnSocialNetworkButtonClick();

    Inject<SettingsPanelContext> jSettingsPanelContext{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalGameAuthorize> jSignalGameAuthorize{this};
    Inject<SignalSocialAuthorize> jSignalSocialAuthorize{this};

    Ref<Label> _cityNameText;
    Ref<Label> _buildDataText;
    Ref<Button> _renameCityButton;
    Ref<Button> _helpButton;
    Ref<Button> _creditsButton;
    Ref<Button> _sendUserReportButton;
    Ref<Button> _socialButton;
    Ref<Label> _socialButtonEnabled;
    Ref<Label> _socialButtonDisabled;
    Ref<LoadingIconView> _fbLoadingImage;
    Ref<SettingsToggleChange> _musicToggle;
    Ref<SettingsToggleChange> _effectsToggle;
    Ref<SettingsToggleChange> _pushToggle;
    Ref<Node> _languagePanleObject;
    Ref<ItemContainer> _langagesContainer;
    std::vector<LanguageSpriteData> _langaugeSprites;
};

}  // namespace tarvello
