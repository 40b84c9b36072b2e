/*
 * Sets the frame rate, keeps the screen awake and opens the loader. It then ends at once if the
 * stored agreement flag is above zero, or else stays retained until the popup's callback has saved
 * the flag.
 */
#include "app/startup/ApplicationInitCommand.h"

#include "core/game/ApplicationSignals.h"
#include "platform/engine/Application.h"
#include "platform/storage/Preferences.h"
#include "social/popups/AgreementPopupView.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class LoaderPanelView;

void ApplicationInitCommand::Execute() {
    jApplication->TargetFrameRate = 60;
    jApplication->ScreenMaySleep = false;
    jShowWindowSignal->Show<LoaderPanelView>();
    if (jPreferences->GetInt(UserAgreementFlagKey) > 0) return;

    jSignalGameInitialized->Dispatch();
    // Without this the command would end with Execute, before the popup is answered.
    Retain();
    jPopupManager->Show(AgreementPopupSettings{}, {this, &ApplicationInitCommand::OnAgreed}, {});
}

void ApplicationInitCommand::OnAgreed() {
    jPreferences->SetInt(UserAgreementFlagKey, 1);
    jPreferences->Save();
    Release();
}

}  // namespace tarvello
