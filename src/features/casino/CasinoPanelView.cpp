/*
 * Runs a spin from the button to the claimed prize. `SpinRoulette` locks the buttons and starts
 * the wheel; once that is ready to stop, the server is asked for the prize, the wheel stops on it
 * and a popup shows it. `AwaitNextSpin` then frees the buttons and refreshes the panel. Between
 * spins, `_freeSpinTimeLeft` decides which buttons and which arrow title are shown.
 */
#include "features/casino/CasinoPanelView.h"

#include "client/sound/ISoundManager.h"
#include "core/game/IAdsService.h"
#include "core/utilities/UiUtilities.h"
#include "features/casino/CasinoPopups.h"
#include "features/casino/CasinoWheel.h"
#include "features/casino/ICasinoService.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductsData.h"
#include "net/IServerCommunicator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PlayerPrompts.h"

namespace tarvello {

REGISTER_COMPONENTS(CasinoPanelView);

void CasinoPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("Wheel", _wheel)("ArrowTitle", _arrowTitle)("Timer", _timer)("TimerText", _timerText);
    fields("FreeSpinButton", _freeSpinButton)("PremiumSpinButton", _premiumSpinButton);
    fields("WatchVideoAdButton", _watchVideoAdButton)("InfoButton", _infoButton);
    fields("PremiumSpinCostText", _premiumSpinCostText)("JackpotAmountText", _jackpotAmountText);
}

void CasinoPanelView::OnCreate() {
    BuildingPanelView::OnCreate();
    _freeSpinButton->OnClick.AddListener(this, [this] { SpinRoulette(true); });
    _premiumSpinButton->OnClick.AddListener(this, &CasinoPanelView::OnPremiumSpinClick);
    _infoButton->OnClick.AddListener(this, [this] { jPopupManager->Show(CasinoInfoPopupSettings{}); });
    _wheel->OnPlacePassed.AddListener(this,
                                      [this] { jSoundManager->Play(SfxSoundTypes::WheelTick, SoundChannel::SoundFX); });
}

void CasinoPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    jAdsService->VideoWatched.AddUniqueListener(this, &CasinoPanelView::OnWatchedVideoAdSuccess);
    // A wheel that is still turning keeps its spin, because `UpdateCasino` would cancel the
    // routine that leads to the prize.
    if (!_wheel->IsTurning()) AwaitNextSpin();
}

void CasinoPanelView::Hide() {
    if (!_wheel->IsTurning()) BuildingPanelView::Hide();
}

void CasinoPanelView::OnUpdate() {
    // Once the time has run out the refresh stops, and the value stays until `UpdateCasino` reads
    // the profile again.
    if (!HasFreeSpin()) UpdateTimer();
}

void CasinoPanelView::UpdateCasino() {
    // The wheel rests first, because `UpdateArrow` asks whether it is still turning.
    _wheel->Rest();
    UpdateTimer();
    UpdateItems();
}

void CasinoPanelView::UpdateTimer() {
    _freeSpinTimeLeft = jPlayerProfile->CasinoFreeSpinTimeLeft();
    _timerText->SetText(UiUtilities::GetFormattedTimeFromSeconds_H_M_S(static_cast<double>(_freeSpinTimeLeft)));
    UpdateArrow();
    UpdateButtons();
}

void CasinoPanelView::UpdateArrow() {
    // With 30 seconds left and the wheel at rest, the title announces the next spin and the timer
    // shows. With a free spin, or during a turn, the prize title takes over and the timer is
    // hidden.
    const bool isWaiting = !HasFreeSpin() && !_wheel->IsTurning();
    _arrowTitle->SetTerm(isWaiting ? "Localization/CASINO_PANEL_ARROW_NEXT_SPIN"
                                   : "Localization/CASINO_PANEL_ARROW_YOUR_PRIZE");
    _timer->SetActive(isWaiting);
}

void CasinoPanelView::UpdateItems() {
    for (const CasinoAward& award : jUserCasino->Awards()) {
        if (award.AwardType == CasinoAwardType::Jackpot)
            _jackpotAmountText->SetText(UiUtilities::GroupThousands(award.Count));
        // Null when the wheel has no place for the award. Prizes that are not products keep the
        // picture they already have.
        Image* item = _wheel->ItemOf(award.AwardType);
        if (item && award.IsProduct()) item->SetSprite(jProductTextureContainer->GetProductSprite(award.ProductId));
    }
}

void CasinoPanelView::UpdateButtons() {
    _premiumSpinCostText->SetText(std::to_string(jUserCasino->PremiumSpinCost()));
    _freeSpinButton->GetNode().SetActive(HasFreeSpin());
    _premiumSpinButton->GetNode().SetActive(!HasFreeSpin());
    _watchVideoAdButton->GetNode().SetActive(!HasFreeSpin());
}

void CasinoPanelView::LockButtons() {
    // The locks last as long as the scope, so one reset in `AwaitNextSpin` lifts all three.
    for (const Ref<Button>& button : {_freeSpinButton, _premiumSpinButton, _watchVideoAdButton})
        button->LockWhile(_whileLocked);
}

void CasinoPanelView::OnPremiumSpinClick() {
    // Read once and captured, so the amount that is checked, confirmed and paid stays the same
    // while the prompt is open.
    const int cost = jUserCasino->PremiumSpinCost();
    if (!jPlayerPrompts->CheckHardCurrency(cost, {this, &CasinoPanelView::Hide})) return;

    const auto payAndSpin = [this, cost] {
        jPlayerProfile->PlayerResources().BuyHardCurrency(cost);
        SpinRoulette(false);
    };
    jPlayerPrompts->ConfirmPayment("PAYMENT_FOR_SPIN", cost, {WhileEnabled(), payAndSpin});
}

void CasinoPanelView::OnWatchedVideoAdSuccess() {
    // Videos can be played for other rewards too, and those must not reset the casino's cooldown.
    if (jAdsService->PlayingAdType != AdTypePanel::CasinoFreeSpin) return;
    LockButtons();
    // The buttons stay locked until the answer, when `AwaitNextSpin` frees them and reads the time
    // anew.
    jServerCommunicator->ResetCasinoFreeSpinTime({this, &CasinoPanelView::AwaitNextSpin});
}

void CasinoPanelView::SpinRoulette(bool isFreeSpin) {
    // Kept in a field, because the popup's callback needs it later to choose between the two
    // signals.
    _isFreeSpin = isFreeSpin;
    LockButtons();
    // Called when the wheel has been at speed for long enough. It goes on turning until the answer
    // arrives, however long that takes.
    const auto askForPrize = [this] {
        jServerCommunicator->SpinCasinoRoulette({this, &CasinoPanelView::StopSpinning});
    };
    _wheel->StartSpinning({this, askForPrize});
    // Comes after the start, so that the wheel already counts as turning and the timer gives way
    // to the prize title.
    UpdateArrow();
}

// A type without a place stops the wheel at angle 0, and one without an award makes `ShowPrize`
// skip the popup.
void CasinoPanelView::StopSpinning(int prizeType) {
    const auto type = static_cast<CasinoAwardType>(prizeType);
    _wheel->StopSpinning(type, {this, [this, type] { ShowPrize(type); }});
}

void CasinoPanelView::ShowPrize(CasinoAwardType type) {
    const std::optional<CasinoAward> award = jUserCasino->GetAward(type);
    // There is nothing to claim or to signal, but the buttons must still be freed.
    if (!award) return AwaitNextSpin();

    jSoundManager->Play(SfxSoundTypes::CompletedQuest, SoundChannel::SoundFX);
    // Copies the prize, since `award` ends with this call while the popup stays open.
    const auto finishSpin = [this, prize = *award] {
        _isFreeSpin ? jSignalOnFreeSpinCompleted->Dispatch(prize) : jSignalOnCasinoPremiumSpin->Dispatch(prize);
        AwaitNextSpin();
    };
    jPopupManager->Show(CasinoRewardPopupSettings{*award}, {this, finishSpin});
}

void CasinoPanelView::AwaitNextSpin() {
    _whileLocked.Reset();
    UpdateCasino();
}

}  // namespace tarvello
