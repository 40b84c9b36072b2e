#pragma once

#include "ui/popups/PopupView.h"

namespace tarvello {

class Application;
class IDebug;

struct ExitGamePopupSettings : BasePopupSettings {
    ExitGamePopupSettings();
};

/// Shows its template as it is, whatever the settings say.
class GameExitPopupView final : public PopupView {
public:
    void Initialize(PopupSettingsPtr) override {}
};

/// A question whether to quit, which is shown and hidden only with its node.
class CloseGamePanelView final : public UIPanelView {
public:
    void Show() override {}
    void Hide() override {}

    void OnOkButtonClick();
    void OnCancelButtonClick() { Hide(); }

private:
    Inject<IDebug> jDebug{this};
    Inject<Application> jApplication{this};
};

class AskForHelpFailView final : public UIPanelView {};

}  // namespace tarvello
