/*
 * Registers the exit views, fills in the texts of the quit popup and quits the application when
 * the player confirms.
 */
#include "ui/exit/ExitViews.h"

#include "client/localization/LocalizationMLS.h"
#include "core/logging/IDebug.h"
#include "platform/engine/Application.h"

namespace tarvello {

REGISTER_COMPONENTS(GameExitPopupView, CloseGamePanelView, AskForHelpFailView);

// The texts are looked up while the settings are built, so they are in the language of that
// moment.
ExitGamePopupSettings::ExitGamePopupSettings() : BasePopupSettings(TypeId::Of<GameExitPopupView>()) {
    Title = LocalizationMLS::GetText("QUITGAMEPOPUP_LABEL_QUIT_GAME");
    Message = LocalizationMLS::GetText("QUITGAMEPOPUP_MSG_REALLY_WANT_QUIT");
    CancelButtonText = LocalizationMLS::GetText("SHARED_BTN_CANCEL");
}

void CloseGamePanelView::OnOkButtonClick() {
    jDebug->Log("Game Close");
    jApplication->Quit();
}

}  // namespace tarvello
